import { type ComponentChild, render as draw } from 'preact';
import { act } from 'preact/test-utils';
import { onTestFinished } from 'vitest';
import { utils } from 'vitest/browser';

/** Draws a view until the test ends. What is found by text or role may also stand in what the view has opened. */
export function render(view: ComponentChild) {
  const container = document.body.appendChild(document.createElement('div'));
  const rerender = (next: ComponentChild) => void act(() => draw(next, container));
  const unmount = () => rerender(null);
  onTestFinished(() => {
    unmount();
    container.remove();
  });
  rerender(view);
  return { ...utils.getElementLocatorSelectors(document.body), container, rerender, unmount };
}

import type { KeyboardEvent, MouseEvent, PointerEvent } from 'preact/compat';
import { listen } from '@/toolkit/listen';
import { rememberAsker } from '@/toolkit/page_container';

type Press = (event: MouseEvent<HTMLElement>) => unknown;

/** The touches that the innermost control has answered already. */
const answered = new WeakSet<Event>();

/**
 * Lets a control be pressed by finger, mouse and keyboard:
 *
 *     <button type="button" className={style.key} {...usePress(add)}>
 *
 * While it is held it has `data-pressed`, from the first frame on and without a redraw: `.key[data-pressed]`.
 * Of controls inside each other only the innermost is pressed. Without an action it takes no part at all.
 * An element that is no button needs a role and `tabIndex={0}` beside it.
 */
export function usePress(onPress: Press | null | undefined | false) {
  if (!onPress) return {};
  return {
    onPointerDown: touch,
    onKeyDown: pressKey,
    onClick(event: MouseEvent<HTMLElement>) {
      event.stopPropagation();
      // A scan gun types Enter after each code: it would press the button that was tapped last.
      const { currentTarget } = event;
      if (event.detail > 0) currentTarget.blur();
      const answer = onPress(event);
      if (answer instanceof Promise) void rememberAsker(answer, () => currentTarget);
    },
  };
}

function touch(event: PointerEvent<HTMLElement>) {
  if (event.button !== 0 || answered.has(event)) return;
  answered.add(event);
  hold(event.currentTarget);
}

function pressKey(event: KeyboardEvent<HTMLElement>) {
  const { currentTarget, key, repeat } = event;
  if (event.target !== currentTarget || !['Enter', ' '].includes(key)) return;
  const isButton = currentTarget instanceof HTMLButtonElement;
  // A key that is held down would press a button again and again, and scroll the page under another element.
  if (repeat || !isButton) event.preventDefault();
  if (repeat) return;
  hold(currentTarget);
  if (!isButton) currentTarget.click();
}

/** Only a control that is held listens for its end: a page has hundreds of them. */
function hold(element: HTMLElement) {
  element.setAttribute('data-pressed', '');
  const release = () => {
    stop();
    // A quick tap ends before the next frame: two frames later it has been seen.
    requestAnimationFrame(() => requestAnimationFrame(() => element.removeAttribute('data-pressed')));
  };
  const stop = listen(element, {
    pointerup: release,
    pointercancel: release,
    pointerleave: release,
    focusout: release,
    keyup: release,
  });
}

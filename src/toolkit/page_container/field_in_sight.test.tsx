/*
 * Sets the height of the soft keyboard by hand and checks in a real browser that the focused field
 * stays in view and that a tap still lands. The pages are drawn in the outermost Layers, which
 * switches on the listeners that scroll and hold them.
 */
import type { CSSProperties } from 'preact/compat';
import { afterEach, expect, it, vi } from 'vitest';
import { cdp } from 'vitest/browser';
import { render } from '@/toolkit/render_for_test';
import { softKeyboard } from '@/toolkit/soft_keyboard';
import { appLayers, Layers } from './index';

// The keyboard is shared state: a height left over would lift the page of the next test.
afterEach(() => softKeyboard.setHeight(0));

const fill: CSSProperties = { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 };
const atTheEnd = (
  <>
    <div style={{ height: 1500 }} />
    <input aria-label="Remark" />
  </>
);

it.each([
  [
    'at the foot of a page that does not scroll',
    <input key="" aria-label="Remark" style={{ position: 'absolute', bottom: 0 }} />,
  ],
  [
    'in a list that reaches below the keyboard',
    <div key="" style={{ ...fill, overflow: 'auto' }}>
      {atTheEnd}
    </div>,
  ],
  [
    'in a list that makes room',
    <div key="" style={{ ...fill, bottom: 'var(--keyboard)', overflow: 'auto' }}>
      {atTheEnd}
    </div>,
  ],
])('a field %s stays above the soft keyboard', async (_where, content) => {
  const page = render(
    <Layers stack={appLayers}>
      <input aria-label="Name" style={{ position: 'absolute', top: 0, zIndex: 1 }} />
      {content}
    </Layers>,
  );
  const box = (name: string) => page.getByLabelText(name).element().getBoundingClientRect();
  await page.getByLabelText('Remark').click();
  const before = box('Remark').top;
  softKeyboard.setHeight(300);
  // Polls, since the scrolling waits for an animation frame after the keyboard's change.
  await expect.poll(() => box('Remark').bottom).toBeLessThanOrEqual(innerHeight - 300);
  expect(box('Remark').top).toBeGreaterThan(0);
  // The keyboard is still up, and `focusin` scrolls at once, so the next check needs no wait.
  (page.getByLabelText('Name').element() as HTMLElement).focus();
  expect(box('Name').top).toBe(0);
  softKeyboard.setHeight(0);
  expect(box('Name').top).toBe(0);
  // Had the field stood clear of the keyboard from the start, the checks above would prove
  // nothing.
  expect(before).toBeGreaterThan(innerHeight - 300);
});

it('a tap that ends a word in the middle of its composition hits what it was meant for', async () => {
  const tapped = vi.fn();
  const page = render(
    <Layers stack={appLayers}>
      <div style={{ ...fill, overflow: 'auto' }}>
        <input aria-label="Name" />
        <div style={{ height: 1500 }} />
        <button type="button" onClick={tapped}>
          Birthday
        </button>
      </div>
    </Layers>,
  );
  await page.getByLabelText('Name').click();
  // Leaves the word uncommitted, so that the press of the coming tap is what ends it.
  await cdp().send('Input.imeSetComposition', { text: 'xiao', selectionStart: 4, selectionEnd: 4 });
  await page.getByRole('button').click();
  expect(tapped).toHaveBeenCalledOnce();
  await expect.element(page.getByLabelText('Name')).toHaveValue('xiao');
});

/*
 * Copies a new text by a real tap in the browser and pastes it into a field, so the toast is
 * checked against what the clipboard really holds. The cases take away first `navigator.clipboard`
 * and then `execCommand` as well.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { appLayers, Layers } from '@/toolkit/page_container';
import { render } from '@/toolkit/render_for_test';
import { copyText } from './copy_text';

afterEach(() => {
  vi.restoreAllMocks();
  appLayers.closeAll();
});

const refusing = { writeText: () => Promise.reject(new Error('not allowed')) };

it.each([
  ['the clipboard of the web view', undefined, true],
  ['a web view without one', null, true],
  ['one that refuses it', refusing, true],
  ['one that refuses both ways', refusing, false],
])('copies with %s, and says whether it is there', async (_which, clipboard, works) => {
  // Undefined leaves the browser's own clipboard in place, while null replaces it.
  if (clipboard !== undefined) {
    vi.spyOn(navigator, 'clipboard', 'get').mockReturnValue(clipboard as unknown as Clipboard);
  }
  if (!works) vi.spyOn(document, 'execCommand').mockReturnValue(false);
  // A new text each time: what an earlier case left on the clipboard cannot pass for this one, and
  // pasting it must not match when both ways fail.
  const number = `CK${Math.random()}`;
  const page = render(
    <Layers stack={appLayers}>
      <button type="button" onClick={(event) => copyText(event.currentTarget, number)}>
        复制
      </button>
      <input aria-label="Field" />
    </Layers>,
  );
  await page.getByRole('button').click();
  await expect.element(page.getByText(works ? '已经复制到粘贴板' : '复制失败，请重试')).toBeVisible();
  await page.getByLabelText('Field').click();
  await userEvent.keyboard('{Control>}v{/Control}');
  expect((page.getByLabelText('Field').element() as HTMLInputElement).value === number).toBe(works);
});

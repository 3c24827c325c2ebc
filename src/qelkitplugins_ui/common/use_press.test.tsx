/*
 * Checks usePress in a browser on a control inside another control: which of the two is pressed,
 * how long the pressed look lasts and where the focus stays. Every test draws the same row afresh
 * with its own mocks, so call counts add up within a test only.
 */
import { expect, it, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from '@/toolkit/render_for_test';
import { usePress } from './use_press';

/**
 * Either action may be left out: usePress then returns no handlers for that element.
 */
function Row({ onRow, onMark }: { onRow?: () => void; onMark?: () => void }) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a button cannot hold another
    <div role="button" tabIndex={0} aria-label="Row" {...usePress(onRow)}>
      Text
      <button type="button" {...usePress(onMark)}>
        Mark
      </button>
    </div>
  );
}

it('answers finger, mouse and keyboard, the innermost control alone', async () => {
  const onRow = vi.fn();
  const onMark = vi.fn();
  const page = render(<Row onRow={onRow} onMark={onMark} />);
  await page.getByText('Mark').click();
  expect([onRow.mock.calls.length, onMark.mock.calls.length]).toEqual([0, 1]);
  await page.getByText('Text').click();
  // Tab goes on from the tapped text to the inner button. Enter and space press it once each, so
  // onMark goes from 1 to 3; the row ignores keys whose target is not itself.
  await userEvent.keyboard('{Tab}{Enter}{ }');
  expect([onRow.mock.calls.length, onMark.mock.calls.length]).toEqual([1, 3]);
  // Back on the row, which is no native button, pressKey has to make the click for both keys.
  await userEvent.keyboard('{Shift>}{Tab}{/Shift}{Enter}{ }');
  expect([onRow.mock.calls.length, onMark.mock.calls.length]).toEqual([3, 3]);
});

it('shows the press at once, for a frame at least, and ends it when the finger scrolls', async () => {
  const page = render(<Row onRow={vi.fn()} onMark={vi.fn()} />);
  const row = page.getByLabelText('Row').element();
  const mark = page.getByText('Mark').element();
  // It bubbles, so the row gets the same event and has to find it answered already.
  const touch = (type: string) => mark.dispatchEvent(new PointerEvent(type, { bubbles: true, button: 0 }));
  touch('pointerdown');
  expect([row, mark].map((element) => element.hasAttribute('data-pressed'))).toEqual([false, true]);
  touch('pointercancel');
  // The release waits two frames before it removes the attribute, so it is still there right after
  // the cancel.
  expect(mark.hasAttribute('data-pressed')).toBe(true);
  await expect.element(page.getByText('Mark')).not.toHaveAttribute('data-pressed');
});

it('leaves a press that it has no action for to the control around it', async () => {
  const onRow = vi.fn();
  const page = render(<Row onRow={onRow} />);
  await page.getByText('Mark').click();
  expect(onRow).toHaveBeenCalledOnce();
});

it('keeps no focus after a tap: the Enter that a scan gun types must not press it again', async () => {
  const onMark = vi.fn();
  const page = render(<Row onMark={onMark} />);
  await page.getByText('Mark').click();
  // The tap has blurred the button, so this Enter no longer reaches it.
  await userEvent.keyboard('{Enter}');
  expect(onMark).toHaveBeenCalledOnce();
});

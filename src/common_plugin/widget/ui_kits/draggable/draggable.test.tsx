/*
 * Tests sorting through a real browser, once with the pointer and once with the keyboard. Both
 * tests draw the same three buttons with fixed keys, so a report does not change the order on the
 * page. What counts is the arguments that `onChanged` receives.
 */
import { expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from '@/toolkit/render_for_test';
import { DraggableContainer } from './draggable_container';
import { DraggableItem } from './draggable_item';

const keys = ['现金', '微信', '储值卡'];
const button = (name: string) => page.getByRole('button', { name });

const payments = (onChanged?: (keys: string[], from: number, to: number) => void) => (
  <DraggableContainer keys={keys} onChanged={onChanged} liftsAtOnce>
    {keys.map((key) => (
      <DraggableItem
        key={key}
        id={key}
        handle={(lift) => (
          <button type="button" style={{ height: 48 }} {...lift}>
            {key}
          </button>
        )}
      />
    ))}
  </DraggableContainer>
);

it('lifts an item by the first movement, and tells both places', async () => {
  const onChanged = vi.fn();
  render(payments(onChanged));
  await button('现金').dropTo(button('储值卡'), { steps: 5 });
  // One call only: the first key has gone behind the other two, taken from index 0 and put to
  // index 2.
  await expect.poll(() => onChanged.mock.calls).toEqual([[['微信', '储值卡', '现金'], 0, 2]]);
});

it('lifts nothing while the order may not change', async () => {
  const onChanged = vi.fn();
  // Without `onChanged` the container disables its sorting, so the first press of the space bar
  // must do nothing.
  const screen = render(payments());
  (button('现金').element() as HTMLElement).focus();
  await userEvent.keyboard(' ');
  screen.rerender(payments(onChanged));
  // Had it been lifted, this would put it back.
  await userEvent.keyboard(' ');
  // Hearing the first position shows that the second press lifted the item. Waiting for each
  // announcement also keeps the next key from arriving before the move is done.
  await expect.element(screen.getByText('在第 1 个位置')).toBeInTheDocument();
  await userEvent.keyboard('{ArrowDown}');
  await expect.element(screen.getByText('在第 2 个位置')).toBeInTheDocument();
  await userEvent.keyboard(' ');
  await expect.poll(() => onChanged.mock.calls).toEqual([[['微信', '现金', '储值卡'], 0, 1]]);
});

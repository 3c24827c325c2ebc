/*
 * Opens the keypad three times beside the same figure: the second opening pushes out the first and
 * is confirmed, the third is cancelled.
 */
import { expect, it } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { appLayers, Layers } from '@/toolkit/page_container';
import { render } from '@/toolkit/render_for_test';
import { StockKeyboardOverlay } from './stock_keyboard_overlay';

const key = (name: string) => page.getByRole('button', { name, exact: true });

it('takes a stock beside its figure, until it is confirmed or left', async () => {
  render(
    <>
      <p>12.5</p>
      <Layers stack={appLayers} />
    </>,
  );
  const cell = page.getByText('12.5').element();
  const first = StockKeyboardOverlay.show(cell, { precision: 0 });
  await expect.element(key('.')).not.toBeInTheDocument();
  const second = StockKeyboardOverlay.show(cell, { precision: 3 });
  // Opening the second keypad closed the first without a value, which its caller gets as null.
  expect(await first).toBeNull();

  // From "0" the text becomes "3", "300", "30" and "30."; a click elsewhere leaves it open, and
  // confirming cuts the bare point.
  for (const name of ['3', '00', '删除', '.']) await key(name).click();
  await userEvent.click(document.body, { position: { x: 600, y: 500 } });
  await expect.element(page.getByRole('status')).toHaveTextContent('30.');
  await key('确定').click();
  expect(await second).toBe('30');

  const third = StockKeyboardOverlay.show(cell, { precision: 3 });
  await key('删除').click();
  await expect.element(key('确定')).toBeDisabled();
  await key('取消').click();
  expect(await third).toBeNull();
});

/*
 * Checks what cells and a radio tell their owner when tapped. The owner here never passes a new
 * value back, so each callback shows the value asked for, not one that was taken over.
 */
import { expect, it, vi } from 'vitest';
import { render } from '@/toolkit/render_for_test';
import { KQRadio } from '../radio/kq_radio';
import { KQCheckCell } from './kq_check_cell';
import { KQSwitchCell } from './kq_switch_cell';

it('a check cell and a radio ask for the opposite, once a tap', async () => {
  const onChanged = vi.fn();
  const page = render(
    <>
      <KQCheckCell style="leftCheckBox" title="全部商品" isSelected={false} onChanged={onChanged} />
      <KQRadio value label="按门店" onChanged={onChanged} />
    </>,
  );
  await page.getByRole('checkbox', { name: '全部商品' }).click({ position: { x: 28, y: 22 } });
  await page.getByRole('radio', { name: '按门店' }).click();
  // The cell was false and asks for true; the radio was true and asks for false.
  expect(onChanged.mock.calls).toEqual([[true], [false]]);
});

it('a tap on the row of a switch cell leaves the switch alone', async () => {
  const onTap = vi.fn();
  const onChanged = vi.fn();
  const cell = { title: '库存校验', value: false, onTap, onChanged };
  const page = render(<KQSwitchCell {...cell} />);
  const row = page.getByRole('button');
  // The corner of the row's own button; the switch lies beside that button, not inside it.
  await row.click({ position: { x: 2, y: 2 } });
  expect([onTap.mock.calls.length, onChanged.mock.calls.length]).toEqual([1, 0]);
  await page.getByRole('switch').click();
  expect(onChanged).toHaveBeenCalledExactlyOnceWith(true);
  page.rerender(<KQSwitchCell {...cell} disabled />);
  // Forced, since a plain click would wait for the row to be enabled; the count stays at one.
  await row.click({ force: true });
  expect(onTap).toHaveBeenCalledOnce();
});

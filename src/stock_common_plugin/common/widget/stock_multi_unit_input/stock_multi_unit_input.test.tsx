/*
 * Renders the quantity page in a browser, taps its on-screen keys and checks the fields, the
 * messages and what reaches `onConfirm`. Every test starts with `show`, which gives the spy and a
 * way to confirm; `press` then writes into whichever field was focused last.
 */
import { expect, it, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { appLayers, Layers } from '@/toolkit/page_container';
import { render } from '@/toolkit/render_for_test';
import { GoodsUnit, GoodsUnitType } from '../../../feature/multi_unit/model/goods_unit';
import { StockMultiUnitInput } from './stock_multi_unit_input';

/**
 * Rules are in thousandths: a 箱 holds 24 瓶.
 */
const units = [
  new GoodsUnit({ name: '瓶', conversionRule: 1000, unitType: GoodsUnitType.stock }),
  new GoodsUnit({ name: '箱', conversionRule: 24_000, unitType: GoodsUnitType.order }),
];
const field = (name: string) => page.getByRole('textbox', { name });
/**
 * Taps one key after another, since each acts on the text and caret that the one before left. `<`
 * means 删除.
 */
const press = async (keys: string) => {
  for (const key of keys) {
    await page.getByRole('button', { name: key === '<' ? '删除' : key, exact: true }).click();
  }
};

function show() {
  const onConfirm = vi.fn();
  render(
    <Layers stack={appLayers}>
      <StockMultiUnitInput title="盘点数量" units={units} maxValue="20000" onConfirm={onConfirm} />
    </Layers>,
  );
  return { onConfirm, confirm: () => page.getByRole('button', { name: '确定' }).click() };
}

it('adds up what is entered in each unit, and takes no scan', async () => {
  const { onConfirm, confirm } = show();
  await press('5');
  await field('箱').click();
  await press('2');
  // `keypadOnly` drops the typed digits; the total stays 5 + 2 × 24 = 53.
  await userEvent.keyboard('6901234567892{Enter}');
  await expect.element(page.getByText('53瓶')).toBeVisible();
  await press('3<');
  await confirm();
  expect(onConfirm).toHaveBeenCalledExactlyOnceWith(53);
});

it('takes nothing entered for no answer', async () => {
  const { onConfirm, confirm } = show();
  await confirm();
  expect(onConfirm).not.toHaveBeenCalled();
});

it('puts keys where the caret stands, and deletes no more than the selection', async () => {
  show();
  // The leading point is refused, as a digit must come first: 12345 remains.
  await press('.12345');
  const input = field('瓶').element() as HTMLInputElement;
  input.setSelectionRange(2, 4);
  await press('<');
  expect([input.value, input.selectionStart]).toEqual(['125', 2]);
  // Grows 125 to 1205, 120.5, 120.75 and 120.775; two more sevens are refused, then one is
  // deleted.
  await press('0.7777<');
  expect(input.value, 'three decimals at most').toBe('120.75');
  input.setSelectionRange(0, 3);
  await press('<');
  expect(input.value).toBe('.75');
});

it('says when a field, or the total, is above the maximum', async () => {
  const { onConfirm, confirm } = show();
  await press('20001');
  await expect.element(field('瓶')).toHaveValue('2000');
  await expect.element(page.getByRole('alert')).toHaveTextContent('输入数量不能超过20000');
  await field('箱').click();
  // 900 passes as a field, but 2000 + 900 × 24 = 23600 fails as the total.
  await press('900');
  await confirm();
  expect(onConfirm).not.toHaveBeenCalled();
});

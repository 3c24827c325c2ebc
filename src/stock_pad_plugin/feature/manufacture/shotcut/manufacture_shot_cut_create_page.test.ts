/*
 * Runs the manufacture page against the demo host, from loading a product to the stock it leaves
 * behind. Each confirm gets one step further: no amount, no date, a lost reply, then success. The
 * toasts, in their order, prove these steps.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { goods, nameOf } from '@/counter/shop/stock/goods';
import { stockOf } from '@/counter/shop/stock/stock_of';
import { startPage } from '@/toolkit/page_store';
import { ManufactureShotCutCreatePage } from './manufacture_shot_cut_create_page';
import { ManufactureCreateAction } from './manufacture_shot_cut_create_state';

const CREATE = 'korvex.retail.stock.create.manufactureorder/1.0.1';
/**
 * A function, so that the goods are looked up after demoHost has run; a missing cake fails the
 * test at once.
 */
const cake = () => goods.rows.find((good) => nameOf(good) === '水果蛋糕 6 寸') ?? expect.fail('no cake');

it('asks for quantity and date, and makes one cake by the chosen recipe, also when the reply gets lost', async () => {
  const counter = demoHost();
  const { id, skuNo } = cake();
  const page = startPage(ManufactureShotCutCreatePage, { skuNo });
  const confirm = () => page.dispatch(ManufactureCreateAction.confirm());
  // The page loads its product by itself. Until that is done, updateProduct would only show a
  // toast and change nothing.
  await vi.waitFor(() => expect(page.state.product?.stockBomsList).toHaveLength(2));
  await confirm();
  page.dispatch(
    ManufactureCreateAction.updateProduct((now) => {
      // Amounts are in thousandths, so 1000 is one cake.
      now.appManufactureAmount = 1000;
      now.appProductBom = now.stockBomsList[1] ?? null;
    }),
  );
  await confirm();
  page.dispatch(ManufactureCreateAction.updateProduct((now) => now.updateProduceDate(new Date())));
  // The reply to the next create request gets lost, so the third confirm ends in the network toast
  // and the fourth is the second try.
  await counter.lose(CREATE);
  await confirm();
  await confirm();
  expect(await counter.toasts()).toEqual([
    '加工数量不能为0',
    '请选择生产日期',
    expect.stringContaining('网络'),
    '加工完成',
  ]);
  // In thousandths again: 3000 is three cakes, counted after both tries.
  expect([stockOf(41001, id), stockOf(41001, 800004)]).toEqual([3000, 8150]);
});

/*
 * Checks goods kept by lots or by serial numbers, without drawing a page. One test dispatches the
 * choice of such goods to a started editor and compares the amounts in its state; the other asks
 * the lot service for the lots of one product while the reply names a lot twice.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { applicationOf } from '@/counter/shop/stock/applications';
import { goods } from '@/counter/shop/stock/goods';
import { manufactureOrders } from '@/counter/shop/stock/manufacture_orders';
import { LotCodeService } from '@/stock_common_plugin/common/service/lot_code/lot_code_service';
import { GoodsSpuModel } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_model';
import { OrderEditAction } from './common/widget/stock_receipt/edit_main';
import { startEditor } from './common/widget/stock_receipt/edit_main/start_editor';
import { orderEditors } from './order_editors';

const MILK = 800012;
const LOTS = 'korvex.retail.stock.lotinventory.query.alllotcodes/1.0.0';

// Goods that the shop keeps by lots or by serial numbers, in orders of all kinds.

it.each([
  ['要货', () => applicationOf('YH0002').lines],
  ['加工', () => manufactureOrders.get(1).products],
] as const)('%s: a tap counts one more of them, which says nothing of their lots', async (name, linesOf) => {
  for (const kept of ['byLot', 'bySerialNo'] as const) {
    demoHost();
    const { skuId } = linesOf()[0] ?? expect.fail('The order has no lines');
    // Set before the editor starts, so that the order is opened with goods already kept this way.
    goods.get(skuId).kept = kept;
    const { page: editor, argsOf } = orderEditors[name];
    const { page } = await startEditor(editor, argsOf(name === '要货' ? 'YH0002' : 'JG0001'));
    const amounts = () => page.state.goodsList.map(({ appAmount }) => appAmount);
    const [before = 0] = amounts();
    await page.dispatch(
      OrderEditAction.onSpuSelect(GoodsSpuModel.fromJson({ isNonSpec: true, skus: [{ skuId }] })),
    );
    // 1000 is one piece. The list must still have one entry: the tap raises the line that is there
    // and adds no second one. The way of keeping is the message, to show which pass failed.
    expect(amounts(), kept).toEqual([before + 1000]);
  }
});

it('offers each lot once, with all that there is of it', async () => {
  const counter = demoHost();
  const lots = async () =>
    (await LotCodeService.queryAllLotCode(MILK)).map((lot) => [lot.lotCode, lot.stockNumStr]);
  const [first, ...others] = await lots();
  // Repeats the first lot at the end of the reply. A stock of '5' must then be offered as '10', in
  // its old place, with the other lots unchanged.
  await counter.alter(LOTS, (found) => [...found, found[0]]);
  expect(await lots()).toEqual([[first?.[0], String(2 * Number(first?.[1]))], ...others]);
});

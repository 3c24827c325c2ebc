/*
 * Follows purchase receipts from the line that a clerk fills in to the stock, cost and order that
 * result. The tests start with `shop()`, and most build their goods with `twoBoxes()`, which goes
 * through the same queries and conversions as the app. Amounts are thousandths of the unit chosen,
 * so 2000 is two boxes, while stock is in thousandths of a bottle. Between them they cover lost
 * replies, rounding between units, drafts with hidden prices, and long orders uploaded in parts.
 */
import { expect, it, onTestFinished } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { BatchQueryUtil } from '@/stock_common_plugin/common/utils/batch/batch_query_util';
import { StockDataPermissionUtils } from '@/stock_common_plugin/common/utils/stock_data_permission_utils';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import { StockServiceImpl } from '@/stock_common_plugin/feature/product/service/stock_service';
import { PurchaseNotifyOrderService } from '@/stock_common_plugin/feature/purchase/service/notify_order_service';
import { PurchaseInOrderDetailModel } from '@/stock_common_plugin/feature/purchase_in/model/purchase_in_order';
import { PurchaseInOrderGoods } from '@/stock_common_plugin/feature/purchase_in/model/purchase_in_order_goods';
import { PurchaseInOrderListRequest } from '@/stock_common_plugin/feature/purchase_in/model/purchase_in_request';
import { PurchaseInService } from '@/stock_common_plugin/feature/purchase_in/service/purchase_in_service';
import { ParaSelect, StockInfoService } from '@/stock_common_plugin/feature/stock/service/stock_info_service';
import { goods } from './goods';
import { stockOf } from './stock_of';
import { stockOrderOf, stockOrders } from './stock_orders';

const HERE = 41001;
const WATER = 800015;
const CREATE = 'korvex.retail.stock.create.syncpurchasein/1.0.0';
const UPDATE = 'korvex.retail.stock.update.syncpurchasein/1.0.0';
const UPLOAD = 'korvex.retail.stock.create.receivingitems/1.0.0';

/** The demo shop, with a clerk who may see purchase prices, or not. */
async function shop(maySeePrices = true) {
  const counter = demoHost();
  // With 0, a task is finished at the first query, so no test has to wait for it.
  await counter.set('taskQuestions', 0);
  await seePrices(counter, maySeePrices);
  // The permission is a static field of the app and outlives the demo host. Left as it is, it
  // would leak into the next test.
  onTestFinished(() => {
    StockDataPermissionUtils.hasPurchasePricePermission = false;
  });
  return counter;
}

async function seePrices(counter: ReturnType<typeof demoHost>, isAllowed: boolean) {
  // Both steps are needed: the first changes the right at the host, the second makes the app fetch
  // it into its own field.
  await counter.set('purchasePriceRight', isAllowed);
  await StockDataPermissionUtils.updatePurchasePriceDataPermission();
}

const newOrder = () =>
  new PurchaseInOrderDetailModel({ lpnId: HERE, vendorId: 52001, businessTime: Date.now() });

/** Two boxes of water, as the clerk picks and fills them in. */
async function twoBoxes() {
  const spu = await StockServiceImpl.queryGoodsSpuDetail(goods.get(WATER).spuId, [HERE]);
  const [sku] = spu.skus ?? [];
  const paras = [ParaSelect.goods, ParaSelect.inStock, ParaSelect.salePrice];
  const [info] = await StockInfoService.queryGoodsInStockInfo([WATER], { paras });
  if (!sku || !info) expect.fail('no water');
  const line = PurchaseInOrderGoods.convertFromSpuModel(spu, sku, info);
  const box = line.unitSettings?.find(({ name }) => name === '箱') ?? null;
  // The old rule has to be read before the unit is replaced, because the price is converted from
  // the one to the other: 0.95 a bottle becomes 22.8 for a box of 24.
  const before = line.appCurrentOrderUnit?.conversionRule ?? null;
  line.appCurrentOrderUnit = box;
  line.applyPurchasePriceConversion(before, box?.conversionRule ?? null);
  // Set once the unit is the box, so 2000 means two boxes and not two bottles.
  line.appAmount = 2000;
  return line;
}

it('boxes from a vendor come into stock once, also when the reply got lost', async () => {
  const counter = await shop();
  const line = await twoBoxes();
  // The price text has to survive both a copy and the way through JSON.
  const read = PurchaseInOrderGoods.fromJson(line.toJson());
  expect([line, line.copy(), read].map(({ salePriceStr }) => salePriceStr)).toEqual(['48', '48', '48']);
  const order = newOrder();
  const send = () => PurchaseInService.syncCreatePurchaseIn(order, [line], false, false);
  // The first attempt is booked although it ends in an error, and the second one must then return
  // the bill number of that same order.
  await counter.lose(CREATE);
  await expect(send()).rejects.toThrow('网络');
  const billNo = (await send()) ?? '';
  const [sent] = (await counter.sent(CREATE)) as { items: object[] }[];
  // Two boxes of 24 are 48 bottles; 0.95 a bottle makes 22.8 a box and 45.6 in all.
  expect(sent?.items).toEqual([
    expect.objectContaining({
      ...{ stock_num_str: '48', order_unit: '箱', order_unit_num_str: '2', unit_transform_times_str: '24' },
      ...{ with_tax_cost_str: '0.95', order_unit_with_tax_cost_str: '22.8', with_tax_amount_str: '45.6' },
    }),
  ]);
  // 288_000 and 48_000 once, though the order was sent twice.
  expect(stockOf(HERE, WATER)).toBe(336_000);
  const [info] = await StockInfoService.queryGoodsInStockInfo([WATER]);
  expect(info?.inSaleStockStr).toBe('336');
  const { items } = await PurchaseInService.queryPurchaseInOrders(
    PurchaseInOrderListRequest(1, { vendorId: 52001 }),
  );
  expect(items).toMatchObject([{ bizBillNo: billNo, vendorName: '绿源果业有限公司' }]);
});

it('29 bottles are 1.208 boxes, and the price of a box is offered again as it was paid', async () => {
  await shop();
  const line = await twoBoxes();
  // 1.208 boxes of 24 are 28.992 bottles, which is taken as 29. Going back, 29 / 24 is 1.2083 and
  // reads 1.208 again.
  line.appAmount = line.amountOf('1.208');
  line.appPurchasePriceActual = 1;
  const billNo = await PurchaseInService.syncCreatePurchaseIn(newOrder(), [line], false, false);
  const [saved] = await PurchaseInService.batchQueryPurchaseInItems(billNo ?? '', HERE);
  expect(saved).toMatchObject({ amountStr: '29', orderAmountStr: '1.208' });
  // A box at 1 makes about 0.041667 a bottle. Had that been rounded to cents on the way, the box
  // would come back as 0.96 (24 times 0.04).
  expect((await twoBoxes()).appPurchasePriceStr).toBe('1');
});

it('a draft sends what has changed, and keeps a cost that the clerk may not see', async () => {
  const counter = await shop();
  const line = await twoBoxes();
  const beer = new PurchaseInOrderGoods({ skuId: 800018, unit: '罐', appPurchaseAmount: 5000 });
  // The third argument makes this a draft, which gets status 6 and leaves the stock alone.
  const billNo = (await PurchaseInService.syncCreatePurchaseIn(newOrder(), [line, beer], true, false)) ?? '';

  // Does what the app does on editing: reads header and lines, changes a copy, and sends the
  // difference. It returns the items of the latest update, so each call sees just its own.
  async function edit(change: (line: PurchaseInOrderGoods) => void) {
    const header = await StockInOutOrderService.queryInOrderDetail({ bizBillNo: billNo, warehouseId: HERE });
    const order = PurchaseInOrderDetailModel.fromJson(header.toJson());
    const saved = await PurchaseInService.batchQueryPurchaseInItems(billNo, HERE);
    expect(saved[0]).toMatchObject({ appPurchaseAmount: 2000, appCurrentOrderUnit: { name: '箱' } });
    // The saved lines must stay untouched, as the update is found by comparing them with the
    // changed ones. Without copies there would be no difference to send.
    const current = saved.map((one) => one.copy());
    change(current[0] as PurchaseInOrderGoods);
    await PurchaseInService.syncUpdatePurchaseIn(order, saved, current, true, false);
    return ((await counter.sent(UPDATE)) as { items: object[] }[]).at(-1)?.items;
  }

  const dearer = await edit((water) => {
    water.appPurchasePriceActual = 24;
  });
  // 24 for a box is 1 a bottle. The beer did not change, so it is not among the items.
  expect(dearer).toEqual([
    expect.objectContaining({ sku_id: WATER, operate_type: 2, with_tax_cost_str: '1' }),
  ]);

  await seePrices(counter, false);
  const more = await edit((water) => {
    expect(water.appPurchasePriceStr).toBe('***');
    water.appAmount = 3000;
  });
  // The clerk sees asterisks for the price, so the update must leave the cost out rather than send
  // a wrong one.
  expect(more).toEqual([expect.not.objectContaining({ with_tax_cost_str: expect.anything() })]);
  // Three boxes are 72_000, and the cost of 100 is still the one from the first edit, kept because
  // none was sent. The beer line is there with nothing checked in it.
  expect(stockOrderOf(billNo)).toMatchObject({ status: 6, lines: [{ cost: 100, quantity: 72_000 }, {}] });
  expect(stockOf(HERE, WATER)).toBe(288_000);
});

it('a long purchase is received in parts, whole or not at all', async () => {
  const counter = await shop();
  // The order has 120 lines and a page holds 100, so it takes a second page to get them all.
  const lines = await BatchQueryUtil.batchQueryList(async (page, size) => {
    const { items } = await PurchaseNotifyOrderService.notifyQueryItems(page, size, 'CG0003', HERE);
    return items ?? [];
  }, 100);
  expect(lines).toHaveLength(120);
  const water = lines.find(({ skuId }) => skuId === WATER);
  if (!water) expect.fail('no water');
  // A quarter of a box, or six bottles, shows that an amount below one whole unit is kept. The
  // price is for the box: 24 times the cost of a bottle plus 10.
  expect(water).toMatchObject({
    appPurchaseAmount: 250,
    appPurchasePrice: 24 * (goods.get(WATER).cost + 10),
    appCurrentOrderUnit: { name: '箱' },
  });

  const order = newOrder();
  order.sourceOrderNo = 'CG0003';
  const submit = () => PurchaseInService.batchPurchaseInOrderSubmit(order, [], lines, false, false);
  const before = stockOrders.rows.length;
  // One bad line among 120 is enough to make the whole submission fail.
  water.appPurchaseAmount = 0;
  expect(await submit()).toMatchObject({
    success: false,
    errorItems: [{ skuId: WATER, errorMsg: '数量必须大于0' }],
  });
  // No order was added and the apples, which had a valid line, did not move.
  expect([stockOrders.rows.length, stockOf(HERE, 800001)]).toEqual([before, 42_500]);

  lines.splice(lines.indexOf(water), 1);
  expect(await submit()).toMatchObject({ success: true });
  const parts = (await counter.sent(UPLOAD)) as { items: { idempotent_no: string }[] }[];
  // Both attempts are in this list: 120 lines in parts of 50, 50 and 20, then 119 in 50, 50 and
  // 19. The parts of the failed one were uploaded too, yet they booked nothing.
  expect(parts.map(({ items }) => items.length)).toEqual([50, 50, 20, 50, 50, 19]);
  // 120 and 119 lines make 239 different numbers, so the second attempt reuses none of the first.
  expect(new Set(parts.flatMap(({ items }) => items.map((item) => item.idempotent_no))).size).toBe(239);
  // Three parts end up as a single order, and the apples rise by 6000.
  expect([stockOrders.rows.length, stockOf(HERE, 800001)]).toEqual([before + 1, 48_500]);
  // At the price of the purchase.
  expect(stockOrders.rows.at(-1)?.lines[0]).toMatchObject({ skuId: 800001, cost: 770 });
});

/*
 * Drives the purchase receipt editor against a demo host, from opening an order through scans and
 * edits to saving it. A test opens a page with a header or a saved bill number, dispatches
 * actions, and then compares the page state, the requests sent and the rows of the demo shop.
 * Replies are altered or refused on the host before the step that reads them. Amounts are in
 * thousandths, so 1000 is one unit of the line.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { goods } from '@/counter/shop/stock/goods';
import { stockOf } from '@/counter/shop/stock/stock_of';
import { stockOrderOf, stockOrders } from '@/counter/shop/stock/stock_orders';
import { MultiUnit } from '@/stock_common_plugin/feature/multi_unit/model/multi_unit';
import { PurchaseInOrderDetailModel } from '@/stock_common_plugin/feature/purchase_in/model/purchase_in_order';
import { PurchaseInOrderGoods } from '@/stock_common_plugin/feature/purchase_in/model/purchase_in_order_goods';
import { startPage } from '@/toolkit/page_store';
import { wait } from '@/toolkit/wait';
import { StockReceiptOrderEditType } from '../../common/definition/stock_receipt_order_edit_type';
import { BottomBarEffectAction } from '../../common/widget/stock_receipt/edit/bottom_bar_state';
import { OrderEditAction } from '../../common/widget/stock_receipt/edit_main';
import { startEditor } from '../../common/widget/stock_receipt/edit_main/start_editor';
import { fromLibrary } from '../../common/widget/stock_receipt/goods_select/goods_select_state';
import { StockReceiptEditAction } from '../../common/widget/stock_receipt/scan/scan_effects';
import { checkGoods, orderItemIsMatchCheck } from './check_goods';
import { createPurchaseIn } from './create_purchase_in';
import { PurchaseInConvert } from './purchase_in_convert';
import { PurchaseInDisplayPage } from './purchase_in_display_page';
import { PurchaseInEditMainPage } from './purchase_in_edit_main_page';

/**
 * SKU ids of the demo shop, which the tests also use to look up barcodes, costs and SPU ids.
 */
const [BANANAS, WATER, MILK] = [800002, 800015, 800012];
/**
 * These names must match the requests exactly, since the host is told by them which reply to
 * refuse or alter and which requests to list.
 */
const CONFIG = 'korvex.retail.stock.config/1.0.0/query';
const SETTING = 'korvex.retail.stock.scm.warehouse.config.api.query.purchase/1.0.0/setting';
const HEADER = 'korvex.retail.stock.receiving.stock.in.order/1.0.0/query';
const LINES = 'korvex.retail.stock.receiving.stock.in.item.page/1.0.0/query';
const UPDATE = 'korvex.retail.stock.update.syncpurchasein/1.0.0';
const UPLOAD = 'korvex.retail.stock.create.receivingitems/1.0.0';
const RIGHT = 'korvex.retail.supply.chain.data.invalid.auth/1.0.0';
const SPUS = 'korvex.retail.product.spus/1.0.0/search';
const STOCK = 'korvex.retail.stock.biz.stockinfo.api/1.0.0/queryitemstockinfo';
const SCAN = 'korvex.retail.stock.search.sku.item/1.0.0/search';
const BEGIN = 'korvex.retail.stock.create.receivingorder/1.0.0';

/** Of the goods that CG0001 announces, 2 kg of bananas have been received so far. */
const draft = () => stockOrders.rows.find(({ sourceOrderNo }) => sourceOrderNo === 'CG0001');

/**
 * A header with a date and a vendor already filled in. The given values are spread last and win
 * over both defaults.
 */
const header = (values: Partial<PurchaseInOrderDetailModel>) =>
  new PurchaseInOrderDetailModel({ businessTime: Date.now(), vendorId: 52001, ...values });

/**
 * For tests that need no scanner: startEditor also hands out a scan function, which is dropped
 * here.
 */
async function open(args: Record<string, unknown> = {}) {
  return (await startEditor(PurchaseInEditMainPage, args)).page;
}

/**
 * Asks what a changed header would do to the order. The values go onto a copy, and the answer is
 * returned without being dispatched, so the page stays as it was and a test can ask several times
 * in a row.
 */
const showModify = (page: Awaited<ReturnType<typeof open>>, values: Partial<PurchaseInOrderDetailModel>) =>
  PurchaseInConvert.onModifyBasic?.(page.state, Object.assign(page.state.detail.copy(), values), null);

// Each row names one request whose failure must keep the editor from opening.
it.each([
  ['the settings of the shop, so that no order misses its review', CONFIG],
  ['the right to see prices, so that none is booked unseen', RIGHT],
])('opens only with %s', async (_, api) => {
  const counter = demoHost();
  await counter.set('purchaseInCheck', true);
  await counter.refuse(api, { code: 500, message: '系统繁忙' });
  // The purchase setting fails as well, but queryIfRelated catches that and reads it as false. The
  // error that the page reports therefore comes from the request of the row.
  await counter.refuse(SETTING, { code: 500, message: '系统繁忙' });
  const page = startPage(PurchaseInEditMainPage, {});
  await vi.waitFor(() => expect(page.state.start.error?.message).toBe('系统繁忙'));
  // A second start gets through and has the review switched on, so the earlier failure was not
  // remembered as a shop without review.
  const again = await open();
  expect(again.state.shop).toMatchObject({ needCheck: true, purchaseInIfRelated: false });
});

// With draftOrderNo set, savedOrder lays the date, remark and photos of the new header over the
// saved one. The purchase order numbers are absent from this header and have to come from the
// saved order.
it('goes on with a draft under the header that was just made', async () => {
  const counter = demoHost();
  const bizBillNo = draft()?.billNo ?? '';
  const made = { bizBillNo, draftOrderNo: bizBillNo, remark: '第二车', attachmentPhotos: ['a.png'] };
  const page = await open({ orderDetail: header(made) });
  expect(page.state).toMatchObject({
    editType: StockReceiptOrderEditType.edit,
    detail: { remark: '第二车', sourceOrderNo: 'CG0001', parentOrderNo: 'CG0001' },
    goodsList: [{ appPurchaseAmount: 2000, appPurchasePrice: goods.get(BANANAS).cost + 10 }],
  });
  // Another remark leaves the lines alone, as they are counted by now.
  expect(await showModify(page, { remark: '' })).toEqual({});
  // The lines are as they were loaded, so the save carries an empty item list while the remark and
  // photos still reach the stored order.
  await page.dispatch(BottomBarEffectAction.onDraft());
  expect(stockOrderOf(bizBillNo)).toMatchObject({ remark: '第二车', photos: ['a.png'], status: 6 });
  expect(await counter.sent('korvex.retail.scm.update.outinsubmititem/1.0.0')).toMatchObject([{ items: [] }]);
});

// Walks through three changes of header: another remark changes nothing, a draft of CG0001
// switches to editing its one line of 2000, and CG0005 switches back to a new order with three
// lines.
it('takes the lines of another purchase order, or of its draft', async () => {
  const counter = demoHost();
  await counter.set('taskQuestions', 0);
  const page = await open({ orderDetail: header({ sourceOrderNo: 'CG0002', parentOrderNo: 'CG0002' }) });
  expect(page.state.goodsList).toHaveLength(12);
  expect(await showModify(page, { remark: '急' })).toEqual({});
  const { billNo } = draft() ?? {};
  // The bill number makes requestOrderGoods load the saved order; parentOrderNo alone would bring
  // what the purchase announces.
  expect(await showModify(page, { parentOrderNo: 'CG0001', bizBillNo: billNo })).toMatchObject({
    editType: StockReceiptOrderEditType.edit,
    bizBillNo: billNo,
    goodsList: [{ appPurchaseAmount: 2000 }],
  });
  const other = { sourceOrderNo: 'CG0005', parentOrderNo: 'CG0005', attachmentPhotos: ['a.png'] };
  const changes = await showModify(page, other);
  expect(changes).toMatchObject({ editType: StockReceiptOrderEditType.create, goodsList: [{}, {}, {}] });

  // showModify has left the page alone, so the header and the changes that follow from it are put
  // in together before the commit. Otherwise the goods of CG0002 would be sent.
  page.dispatch(OrderEditAction.update({ detail: header(other), ...(changes as object) }));
  await page.dispatch(BottomBarEffectAction.onCommit());
  expect(await counter.sent(BEGIN)).toMatchObject([{ attachment_photos: ['a.png'], warehouse_id: 41001 }]);
  expect(await counter.sent(UPLOAD)).toHaveLength(1);
  // The order created last is the last row of the table, which this and later tests rely on.
  expect(stockOrders.rows.at(-1)).toMatchObject({ photos: ['a.png'], status: 0 });
});

// Three pages open delivery 1 and one opens delivery 2, before anything is saved. Four commits are
// tried, and the two that would repeat delivery 1 must fail.
it('a delivery comes in once, whichever tablet receives it, and so does the next one', async () => {
  const counter = demoHost();
  await counter.set('taskQuestions', 0);
  const [apples] = goods.rows;
  const before = stockOf(41001, apples?.id ?? 0);
  const receive = (delivery: number) =>
    open({ orderDetail: header({ sourceOrderNo: 'CG0046', parentOrderNo: `CG0046-${delivery}` }) });
  // This local draft is a page and hides the function of the same name above.
  const [draft, late, first, next] = await Promise.all([1, 1, 1, 2].map(receive));
  await draft?.dispatch(BottomBarEffectAction.onDraft());
  await first?.dispatch(BottomBarEffectAction.onCommit());
  // The draft was saved first and the commit came after it, so the draft is the last row but one.
  // It is reopened under its own bill number.
  const again = await open({ bizBillNo: stockOrders.rows.at(-2)?.billNo });
  for (const page of [late, again])
    await expect(page?.dispatch(BottomBarEffectAction.onCommit())).rejects.toThrow('已入库，请刷新后重试');
  await next?.dispatch(BottomBarEffectAction.onCommit());
  // Both deliveries together bring 12 units of the first goods. A repeated delivery 1 would push
  // the stock above that.
  expect(stockOf(41001, apples?.id ?? 0)).toBe(before + 12_000);
});

// The line starts at a quarter of a box, 250. One scan adds 1000 in the unit of the line, which
// gives 1250, although the barcode is that of the water itself.
it('counts scans of what the purchase order has, a whole box at a time', async () => {
  const counter = demoHost();
  const page = await open({ orderDetail: header({ sourceOrderNo: 'CG0003', parentOrderNo: 'CG0003' }) });
  const water = () => page.state.goodsList.find(({ skuId }) => skuId === WATER);
  expect(water()).toMatchObject({ appPurchaseAmount: 250, unitName: '箱' });
  await counter.scan(goods.get(WATER).barcode);
  await vi.waitFor(() => expect(water()?.appPurchaseAmount).toBe(1250));
  // Dispatched directly instead of through the host, so that the promise is at hand and its
  // rejection can be checked.
  const other = page.dispatch(StockReceiptEditAction.onScanGunResult(goods.get(MILK).barcode));
  await expect(other).rejects.toThrow('该商品信息不存在');
  expect(page.state.goodsList).toHaveLength(120);
});

// The table is built while the file loads, so this bill number is read before the test starts its
// demo host.
it.each([
  ['a new receipt', WATER, { orderDetail: header({ sourceOrderNo: 'CG0003', parentOrderNo: 'CG0003' }) }],
  ['a saved one, whose header does not tell the delivery', BANANAS, { bizBillNo: draft()?.billNo }],
])('what was taken out of %s comes back at its price', async (_, skuId, args) => {
  const counter = demoHost();
  // Without parent_order_no, the announced goods of a saved order cannot be queried, and its line
  // has to be found among the original items.
  await counter.alter(HEADER, (found) => void delete found.parent_order_no);
  // Gives the saved line a cost of its own, so that a price taken from elsewhere would show up as
  // a difference.
  Object.assign(draft()?.lines[0] ?? {}, { cost: 123 });
  const { page, scan } = await startEditor(PurchaseInEditMainPage, args);
  const line = () => page.state.goodsList.find((one) => one.skuId === skuId);
  const { unitName, appPurchasePrice } = line() ?? expect.fail('no line');
  expect(appPurchasePrice).toBeGreaterThan(0);
  // Takes the line out of the page but leaves originalItems as loaded.
  page.dispatch(OrderEditAction.update({ goodsList: page.state.goodsList.filter((one) => one !== line()) }));
  await scan(goods.get(skuId).barcode);
  // The line returns with amount 0 and the scan adds 1000. Unit and price must equal those noted
  // before it was removed.
  expect(line()).toMatchObject({ appPurchaseAmount: 1000, unitName, appPurchasePrice });
});

// The reply marks the first line as lot goods. The flag reaches the state, yet neither the editor
// nor the display page may send the lot query.
it('asks for no lots, which nobody sees here: without them an order would not open', async () => {
  const counter = demoHost();
  await counter.alter(LINES, ({ items }) => void Object.assign(items[0], { is_lot_code_item: 1 }));
  const page = await open({ bizBillNo: draft()?.billNo });
  expect(page.state.goodsList).toMatchObject([{ isLotCodeItem: true }]);
  const list = startPage(PurchaseInDisplayPage, {});
  // Waits until the goods are there, since an earlier check could pass merely because nothing had
  // been requested yet.
  await vi.waitFor(() => expect(list.state.order.value?.goods).toBeTruthy());
  expect(await counter.sent('korvex.retail.stock.query.instocklotcode/1.0.0')).toEqual([]);
});

// A scan that waits behind a popup must be judged by the purchase order that is current when its
// turn comes, not by the one shown when the barcode was read.
it('takes no goods of the purchase order that was chosen before', async () => {
  demoHost();
  const before = header({ sourceOrderNo: 'CG0003', parentOrderNo: 'CG0003' });
  const { page, scan } = await startEditor(PurchaseInEditMainPage, { orderDetail: before });
  const water = goods.get(WATER).barcode;
  await scan(water);
  // Below the popup in which the other one is chosen.
  const detail = header({ sourceOrderNo: 'CG0005', parentOrderNo: 'CG0005' });
  // Takes a turn in the scan queue as the popup does, and changes the order after 10 ms, while the
  // next scan is already waiting.
  const popup = page.state.scans.next(async () => {
    await wait(10);
    page.dispatch(OrderEditAction.update({ detail, goodsList: [] }));
  });
  const below = scan(water);
  // The waiting scan is expected to fail. allSettled lets both finish without throwing here, and
  // the rejection is checked in the loop below.
  await Promise.allSettled([popup, below]);
  for (const scanned of [below, scan(water)]) await expect(scanned).rejects.toThrow('该商品信息不存在');
  expect(page.state.goodsList).toEqual([]);
});

// Taps the same goods twice, first with full replies and then with fields removed from both the
// goods list and the stock reply. The resulting lines must agree.
it('takes units and shelf life from the SKU where the list of goods leaves them out', async () => {
  const counter = demoHost();
  const tap = async () => {
    // A header without a purchase order, so the goods come from the library and bring their own
    // units and price.
    const page = await open({ orderDetail: header({}) });
    const { items } = await fromLibrary({ pageNo: 1, nameOrCode: '矿泉水' });
    await page.dispatch(OrderEditAction.onSpuSelect(items?.[0] ?? expect.fail()));
    const [line] = page.state.goodsList;
    if (!line) expect.fail('the tap has brought nothing');
    const { appAmount, unitName, appPurchasePrice, isShelfLifeWarning } = line;
    return {
      units: MultiUnit.appUnits(line).map(({ name }) => name),
      appAmount,
      unitName,
      appPurchasePrice,
      isShelfLifeWarning,
    };
  };
  const whole = await tap();
  // Makes sure that the full reply does have two units; otherwise two equally poor results would
  // count as equal.
  expect(whole.units).toHaveLength(2);
  await counter.alter(STOCK, ([info]) => void delete info.is_shelf_life_warning);
  await counter.alter(SPUS, ({ items }) => {
    for (const field of ['is_shelf_life_warning', 'unit_settings', 'multi_units_spu']) delete items[0][field];
  });
  expect(await tap()).toEqual(whole);
});

// With no spu_id in the scan reply, createLine falls back to the spuId of the stock info that it
// queries for the SKU.
it('finds the goods of a scanned line whose reply leaves out which they are', async () => {
  await demoHost().alter(SCAN, ({ items }) => void delete items[0].sku_info.spu_id);
  const { page, scan } = await startEditor(PurchaseInEditMainPage, { orderDetail: header({}) });
  await scan(goods.get(WATER).barcode);
  expect(page.state.goodsList).toMatchObject([{ spuId: goods.get(WATER).spuId }]);
});

// A lost reply must raise an error, and only a clear false may tell the clerk that the right is
// missing. The single toast at the end shows that the first call left none.
it('takes no answer for a missing right', async () => {
  const counter = demoHost();
  await counter.lose(RIGHT);
  await expect(createPurchaseIn(null)).rejects.toThrow('网络');
  await counter.answer(RIGHT, false);
  await createPurchaseIn(null);
  expect(await counter.toasts()).toEqual(['缺少采购价数据权限，请联系管理员开通']);
});

// Saves two lines of 1000, reopens the order and sets one to 3000. The update must hold that line
// alone, with 3000 sent as the text 3.
it('sends only what has changed in a saved order', async () => {
  const counter = demoHost();
  const first = await open({ orderDetail: header({}) });
  const lines = [800001, 800002].map((skuId) => new PurchaseInOrderGoods({ skuId, appPurchaseAmount: 1000 }));
  first.dispatch(OrderEditAction.insertOrUpdateList({ goodsList: lines }));
  await first.dispatch(BottomBarEffectAction.onDraft());
  const page = await open({ bizBillNo: stockOrders.rows.at(-1)?.billNo });
  const [line] = page.state.goodsList;
  // Changes a copy, so that the loaded line keeps its old amount for the comparison.
  const more = Object.assign(line?.copy() ?? {}, { appAmount: 3000 }) as PurchaseInOrderGoods;
  page.dispatch(OrderEditAction.insertOrUpdateList({ goodsList: [more] }));
  await page.dispatch(BottomBarEffectAction.onCommit());
  expect(await counter.sent(UPDATE)).toMatchObject([{ items: [{ sku_id: 800001, stock_num_str: '3' }] }]);
});

// The smallest amount above zero will do. Lot and serial goods fail here because no lot or serial
// number is given, and a shelf life needs a production date, for which 0 counts as given.
it.each([
  [{ appPurchaseAmount: 1 }, true],
  [{ appPurchaseAmount: 0 }, false],
  [{ appPurchaseAmount: 1000, isLotCodeItem: true }, false],
  [{ appPurchaseAmount: 1000, isSerialItem: true }, false],
  [{ appPurchaseAmount: 1000, isShelfLifeWarning: 1 }, false],
  [{ appPurchaseAmount: 1000, isShelfLifeWarning: 1, appProduceDate: 0 }, true],
])('a line with %j can be sent: %s', (values, isMatch) => {
  expect(orderItemIsMatchCheck(new PurchaseInOrderGoods({ skuId: 1, ...values }))).toBe(isMatch);
});

// Checks both limits at their edge: 99_999_999_000 thousandths are exactly 99999999 and pass, one
// thousandth more is refused.
it('says what is too much', () => {
  const line = (appPurchaseAmount: number) =>
    new PurchaseInOrderGoods({ skuId: 1, name: '水', appPurchaseAmount });
  expect(checkGoods([])).toBe('商品列表不能为空');
  expect(checkGoods([line(99_999_999_001)])).toBe('商品数量不能大于99999999');
  expect(checkGoods([line(99_999_999_000)])).toBeNull();
  // Here the amount is in bottles while the line counts boxes. The number of boxes stays below the
  // limit, so it is the sum in stock units that is refused, under a message of its own.
  const inBoxes = (amount: number) =>
    PurchaseInOrderGoods.fromOrder({
      ...{ sku_id: 1, name: '水', is_multi_unit: 1, unit: '瓶', order_unit: '箱' },
      ...{ unit_transform_times: 17_000, amount },
    });
  expect(checkGoods([inBoxes(99_999_999_001)])).toBe('水的库存单位数量合计不能大于99999999');
  expect(checkGoods([inBoxes(99_999_999_000)])).toBeNull();
});

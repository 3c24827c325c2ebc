/*
 * Drives the stock check editor from the outside: a test starts the page on the demo host, scans
 * or dispatches actions, then compares the page's state with the requests that were sent and the
 * rows the shop now holds. Faults such as `lose`, `refuse` and `fail` are set before the step they
 * are to hit, so the order of the lines in a test matters. The rows of the shop are changed
 * directly where the server is to know more than the page. One test needs no page and calls
 * `templateLines` alone.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { GoodsAction } from '@/common_plugin/widget/goods_grid';
import { demoHost } from '@/counter/demo_host';
import { goods } from '@/counter/shop/stock/goods';
import { SERIAL_STATE, serials } from '@/counter/shop/stock/serials';
import { stockOrders } from '@/counter/shop/stock/stock_orders';
import { UnitConversion } from '@/stock_common_plugin/common/widget/stock_multi_unit_input/unit_conversion';
import { GoodsSpuModel } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_model';
import { CheckOrderGoods } from '@/stock_common_plugin/feature/stock_check/model/check_goods';
import { CheckOrder } from '@/stock_common_plugin/feature/stock_check/model/check_order';
import { CheckTemplateGoodsItem } from '@/stock_common_plugin/feature/stock_check/model/check_template';
import { copyWith } from '@/toolkit/page_store';
import { BottomBarEffectAction } from '../../common/widget/stock_receipt/edit/bottom_bar_state';
import { OrderEditAction } from '../../common/widget/stock_receipt/edit_main';
import { startEditor } from '../../common/widget/stock_receipt/edit_main/start_editor';
import { fromLibrary } from '../../common/widget/stock_receipt/goods_select/goods_select_state';
import { StockReceiptSkuSelect } from '../../common/widget/stock_receipt/sku_select/stock_receipt_sku_select';
import { setCount, unitsOf } from './choose_parts';
import { StockCheckOrderEditMainPage } from './stock_check_order_edit_main_page';
import { templateLines } from './template_lines';

const UPLOAD = 'korvex.retail.stock.check.add.orderitemsubmit/1.0.0';
const STATUS = 'korvex.retail.stock.check.add.querytempstatus/1.0.0';
const BEGIN = 'korvex.retail.stock.biz.check.order.save.base/1.0.0';
const DETAIL = 'korvex.retail.stock.check.query.orderanditems/1.0.0';
const SEARCH = 'korvex.retail.stock.search.sku.item/1.0.0/search';
const LOTS = 'korvex.retail.stock.lotinventory.query.alllotcodes/1.0.0';
const CHOCOLATE = 'S800021';

/**
 * Without a number `orderDetail` is null and the editor begins a new check; with one it reads that
 * check. `isBlindCheck` is passed as false because an opener that says nothing gets a blind check.
 */
async function open(bizBillNo: string | null = null) {
  const counter = demoHost();
  await counter.set('taskQuestions', 0);
  const orderDetail = bizBillNo && new CheckOrder({ bizBillNo });
  const { page, scan } = await startEditor(StockCheckOrderEditMainPage, {
    orderDetail,
    isBlindCheck: false,
    lotSupport: true,
  });
  // `lastToast` and `counts` are functions, so they give what is true at the call and can be asked
  // again after each step.
  const lastToast = async () => (await counter.toasts()).at(-1);
  const counts = () => page.state.goodsList.map(({ skuNo, realAmountStr }) => [skuNo, realAmountStr]);
  return { counter, page, scan, lastToast, counts };
}

it('a check that others have begun can be saved half-way, but not finished', async () => {
  // The rows are searched before `open` makes its host, so there has to be one already.
  demoHost();
  // An uncounted line is what makes this check half-way. If no row had one, `open` would begin a
  // new check and the length of 80 below would fail.
  const long = stockOrders.rows.find(({ lines }) => lines.some(({ isUncounted }) => isUncounted));
  const { counter, page } = await open(long?.billNo);
  expect(page.state.goodsList).toHaveLength(80);
  const [first, ...others] = page.state.goodsList;
  if (!first) expect.fail('The check has no lines');
  // `setCount` gives back a function that changes the line it is handed, so it works on a copy and
  // the line in the state stays as it was until the update.
  const counted = first.copy();
  setCount(null, '7')(counted);
  // The update replaces the whole list. Leaving out `others` would mean that the clerk has removed
  // 79 lines.
  page.dispatch(OrderEditAction.update({ goodsList: [counted, ...others] }));
  await page.dispatch(BottomBarEffectAction.onDraft());
  // The arrays must agree in length too: one upload with one item, so the 79 lines that nobody has
  // touched are not sent.
  expect(await counter.sent(UPLOAD)).toMatchObject([
    { items: [{ sku_id: first.skuId, real_amount_str: '7', operate_type: 2 }] },
  ]);
});

it('takes back what was saved without an answer, once the clerk has taken it out', async () => {
  const { counter, page, scan, counts } = await open();
  for (const code of [CHOCOLATE, 'S800015']) await scan(code);
  // The upload itself gets through and only the answer about its state is lost. So the draft fails
  // on the page while the shop already has both lines.
  await counter.lose(STATUS);
  await expect(page.dispatch(BottomBarEffectAction.onDraft())).rejects.toThrow('网络');
  // Looks up the last row at each call, since a new check is added at the end.
  const saved = () => stockOrders.rows.at(-1)?.lines.map(({ skuId }) => skuId);
  expect(saved()).toHaveLength(2);
  const [first] = page.state.goodsList;
  if (!first) expect.fail('The check has no lines');
  // The second line now exists in the shop but no longer on the page. The next draft must remove
  // it there, not just send what is left.
  page.dispatch(OrderEditAction.update({ goodsList: [first] }));
  expect(counts()).toHaveLength(1);
  await page.dispatch(BottomBarEffectAction.onDraft());
  expect(saved()).toEqual([first.skuId]);
});

it('leaves it to the server which store is counted', async () => {
  const { counter, page, scan } = await open();
  await scan(CHOCOLATE);
  await page.dispatch(BottomBarEffectAction.onDraft());
  // Expects exactly one request for each path. `expect.anything()` matches all but null and
  // undefined, so the key may be absent or empty, but must not name a store.
  for (const [path, key] of [
    [SEARCH, 'warehouse_ids'],
    [UPLOAD, 'warehouse_id'],
  ] as const)
    expect(await counter.sent(path)).toEqual([expect.not.objectContaining({ [key]: expect.anything() })]);
});

it('only those who may finish a check are asked to', async () => {
  const { counter, page, scan, lastToast } = await open();
  // Withdrawn after the page has opened: the right has to be looked at when the clerk commits, not
  // remembered from the start.
  await counter.set('PERM_STOCK_CHECK_FINISH', false);
  await scan(CHOCOLATE);
  await page.dispatch(BottomBarEffectAction.onCommit());
  expect(await lastToast()).toBe('暂无权限，请联系管理员开通');
  // Saving a draft needs no such right, so the same check still gets through.
  await page.dispatch(BottomBarEffectAction.onDraft());
  expect(await lastToast()).toBe('保存成功');
});

it('hides what the books say, unless the opener allows to show it', async () => {
  demoHost();
  // Bypasses `open`, which would pass `isBlindCheck` itself and hide the default.
  const { page } = await startEditor(StockCheckOrderEditMainPage);
  expect(page.state.detail.isBlindCheck).toBe(true);
});

it('counts things that the books have elsewhere, but none that was sold', async () => {
  const { scan, counts } = await open();
  const thing = serials.rows.find(({ serialNo }) => serialNo === 'EJ2402');
  // The row is changed in place, so the scan meets a serial number that the books place in another
  // warehouse. It counts as 1 all the same.
  if (thing) thing.warehouseId = 41002;
  await scan('EJ2402');
  expect(counts()).toEqual([['S800026', '1']]);
  // The refused scan must leave the earlier count alone: it stays '1' and gets no second line.
  if (thing) thing.state = SERIAL_STATE.sold;
  await expect(scan('EJ2402')).rejects.toThrow('非法的唯一码');
  expect(counts()).toEqual([['S800026', '1']]);
});

it('a template is one line for each goods; one that lacks an id is refused by name', () => {
  // Takes partial items, so that a case names just the fields it depends on.
  const linesOf = (...items: Partial<CheckTemplateGoodsItem>[]) =>
    templateLines(items.map((item) => new CheckTemplateGoodsItem(item)));
  // The third item repeats `skuId` 1 and is dropped; the first of the two is kept with its flags,
  // which gives the ids 1 and 2.
  const lines = linesOf({ skuId: 1, isLotCodeItem: 2, isSerialItem: 2 }, { skuId: 2 }, { skuId: 1 });
  expect(lines.map(({ skuId }) => skuId)).toEqual([1, 2]);
  // Goods that have both lots and serial numbers are counted by their numbers: none is a count, too.
  expect(lines).toMatchObject([{ isLotCodeItem: false, isCounted: true }, { isCounted: true }]);
  // One good item does not save the others: the names of both items without an id are gathered
  // into a single message, and no line comes back.
  expect(() => linesOf({ skuId: 1 }, { productName: '苹果' }, { productName: '香蕉' })).toThrow(
    '无法找到商品：苹果、香蕉',
  );
});

/**
 * The first attempt is written with `LONG` and those after it with `SHORT`, so the remarks that
 * were sent show which text each request has used.
 */
const [LONG, SHORT] = ['太长的备注', '备注'];

// Each row has the faults in the order of the attempts, the button that is pressed if the page
// asks, and the remarks of the requests that begin a check. A refusal proves that nothing was
// made, so the new remark may go out at once. A lost answer leaves that open, so the old remark is
// repeated: after 'lose' and 'refuse', cancelling repeats it a third time, and insisting makes the
// third request carry the new one.
it.each<[string, faults: ('lose' | 'refuse')[], press: string, sent: string[]]>([
  ['has refused the old one', ['refuse'], '', [LONG, SHORT]],
  // Begun with another one, it could be a second check.
  ['has not answered', ['lose'], '', [LONG, LONG]],
  ['has not answered, and is busy then', ['lose', 'refuse'], '取消', [LONG, LONG, LONG]],
  ['refuses the old one each time', ['lose', 'refuse'], '仍要提交', [LONG, LONG, SHORT]],
])('a new check can be saved with another remark once the server %s', async (_, faults, press, sent) => {
  const { counter, page, scan } = await open();
  await scan(CHOCOLATE);
  const draft = async (remark: string) => {
    page.dispatch(OrderEditAction.update({ detail: copyWith(page.state.detail, { remark }) }));
    return page.dispatch(BottomBarEffectAction.onDraft());
  };
  const refusal = { code: 400, message: '稍后再试' };
  // Set before the attempts, because a question would come up while a draft is still being
  // awaited.
  counter.press(press);
  for (const [at, fault] of faults.entries()) {
    await (fault === 'refuse' ? counter.refuse(BEGIN, refusal) : counter.lose(BEGIN));
    // These attempts are meant to fail, so their errors are dropped. With two faults the remarks
    // written are `LONG`, `SHORT`, and `SHORT` once more in the draft after the loop.
    await draft(at === 0 ? LONG : SHORT).catch(() => {});
  }
  await draft(SHORT);
  expect(await counter.sent(BEGIN)).toMatchObject(sent.map((remark) => ({ remark })));
  // Whatever remark the check was begun with, the saved one must end up with the short remark, and
  // with its one line only once.
  expect(stockOrders.rows.at(-1)).toMatchObject({ remark: SHORT, lines: [{}] });
});

it('goes on with remark and template as they are saved, not as the list has shown them', async () => {
  const counter = demoHost();
  const check = stockOrders.rows.find(({ lines }) => lines.some(({ isUncounted }) => isUncounted));
  // Changes the saved check behind the page's back, while the order passed below still has the old
  // remark and no template.
  Object.assign(check ?? {}, { remark: '由同事修改', templateNo: 'PDMB0001' });
  // Its lines fill their pages: what follows says nothing.
  await counter.alter(DETAIL, (page) => (page.stock_check_items ? page : {}));
  const orderDetail = new CheckOrder({ bizBillNo: check?.billNo ?? null, remark: '旧备注' });
  const { page } = await startEditor(StockCheckOrderEditMainPage, { orderDetail });
  expect(await counter.sent(DETAIL)).toHaveLength(5);
  // The row was given only a template number here, yet the page must show the name that belongs to
  // it.
  expect(page.state.detail).toMatchObject({ remark: '由同事修改', templateName: '每周抽盘' });
});

it('sounds like an error when a scan is refused', async () => {
  const { counter, scan, counts, lastToast } = await open();
  const chocolate = goods.rows.find(({ skuNo }) => skuNo === CHOCOLATE);
  // Prepares the answer to one search. The fields of `sku` are laid over the ordinary ones, and a
  // scan without a prepared answer finds the goods as the shop has them.
  const answer = (sku: object) => {
    const sku_info = { skuId: chocolate?.id, skuNo: CHOCOLATE, ...sku };
    return counter.answer(SEARCH, { items: [{ sku_info, scan_result_info: { state: 1 } }] });
  };
  await answer({ skuLock: true });
  await expect(scan(CHOCOLATE)).rejects.toThrow('该商品盘点中，无法添加');
  expect(counts()).toEqual([]);
  // Not a refusal like the lock above: the scan succeeds and the line comes in, but with an empty
  // count and a message.
  await answer({ unavailableTag: '商品已停用' });
  await scan(CHOCOLATE);
  expect(await lastToast()).toBe('商品已停用');
  expect(counts()).toEqual([[CHOCOLATE, '']]);
  // One sound for the locked goods and one for the disabled one, although only the first scan was
  // rejected.
  expect(await counter.sent('retail_scanner_channel/playVoiceError')).toHaveLength(2);
  // By now it is in use again.
  await scan(CHOCOLATE);
  // The scan fills the empty count of the line that is there already; it does not add another.
  expect(counts()).toEqual([[CHOCOLATE, '1']]);
});

it('counts in the stock unit also where the server has left it out', async () => {
  const { counter, scan, page } = await open();
  const water = goods.rows.find(({ skuNo }) => skuNo === 'S800015');
  const sku_info = { skuId: water?.id, skuNo: 'S800015', unit: '瓶', isMultiUnit: 1 };
  // Only the larger unit is listed. The stock unit '瓶' is named in `unit` alone, so `unitsOf` and
  // `UnitConversion` must bring it in, ahead of '箱'.
  const unitSettings = [{ name: '箱', conversionRule: 24_000, unitType: 0 }];
  const found = { sku_info: { ...sku_info, unitSettings }, scan_result_info: { state: 1 } };
  await counter.answer(SEARCH, { items: [found] });
  await scan('S800015');
  const [line] = page.state.goodsList;
  if (!line) expect.fail('The check has no lines');
  const { units } = new UnitConversion(unitsOf(line));
  expect(units.map(({ name }) => name)).toEqual(['瓶', '箱']);
});

it('keeps a tapped goods out where its lots cannot be asked for: counted as none, it would be written off', async () => {
  const { counter, page, counts } = await open();
  const { items } = await fromLibrary({ pageNo: 1, nameOrCode: '鲜牛奶' });
  // Set after the library has been read, so that the failure hits the question for the lots and
  // not the list.
  await counter.fail(LOTS);
  // Not awaited here, so that the next line can take hold of the rejection.
  const tap = page.dispatch(OrderEditAction.onSpuSelect(items?.[0] ?? expect.fail()));
  await expect(tap).rejects.toThrow('网络');
  expect(counts()).toEqual([]);
});

it('marks the one kind of a goods that comes in, and none of several, then the line that is counted', async () => {
  const { page } = await open();
  const kinds = [1, 2, 3].map((skuId) => new CheckOrderGoods({ skuId, realAmountStr: '1' }));
  const choose = vi.spyOn(StockReceiptSkuSelect, 'show');
  // The spy sits on a class that other tests share, so it is taken off even when this one fails.
  onTestFinished(() => choose.mockRestore());
  // The first round brings in one kind, whose id is marked. The second brings in two, and the mark
  // is cleared instead of falling on either.
  for (const [lines, selected] of [
    [kinds.slice(0, 1), kinds[0]?.uniqueId],
    [kinds.slice(1), null],
  ] as const) {
    choose.mockResolvedValueOnce([...lines]);
    await page.dispatch(OrderEditAction.onSpuSelect(new GoodsSpuModel({ isNonSpec: false })));
    expect(page.state.goods.selected).toBe(selected);
  }
  const [{ uniqueId }] = kinds as [CheckOrderGoods];
  // The edit gives the line back unchanged, so the mark must come from the action itself and not
  // from a new count.
  page.dispatch(GoodsAction.updateItem({ uniqueId, edit: (now) => now }));
  expect(page.state.goods.selected).toBe(uniqueId);
});

/*
 * Drives the real stock-out edit page without rendering it: actions go to the page store, and the
 * demo host plays both server and scanner. Most tests are about timing, with answers delayed,
 * altered or refused while taps, scans or a commit are under way. open() does not wait for the
 * page, so a test awaits page.state.ready unless it wants input to arrive earlier. Amounts are
 * kept in thousandths and read back as whole units, so 42500 appears as 42.5.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { GoodsAction, type GoodsLine } from '@/common_plugin/widget/goods_grid';
import { demoHost } from '@/counter/demo_host';
import { goods } from '@/counter/shop/stock/goods';
import { KQLoading } from '@/qelkitplugins_ui';
import { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import { GoodsSpuModel } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_model';
import {
  GoodsSource,
  GoodsSpuService,
} from '@/stock_common_plugin/feature/select_goods/service/select_goods_service';
import { StockInfo } from '@/stock_common_plugin/feature/stock/model/stock_info';
import { closeStarted, startPage } from '@/toolkit/page_store';
import { wait } from '@/toolkit/wait';
import { BottomBarEffectAction } from '../../common/widget/stock_receipt/edit/bottom_bar_state';
import { OrderEditAction } from '../../common/widget/stock_receipt/edit_main';
import { StockReceiptEditAction } from '../../common/widget/stock_receipt/scan/scan_effects';
import { StockSelectDialogPage } from '../../common/widget/stock_receipt/select_dialog/stock_select_dialog_page';
import { querySkuLines } from '../../common/widget/stock_receipt/sku_select/sku_lines';
import { StockotherOutEditMainPage } from './stockother_out_edit_main_page';

// What every page that edits a stock order does, tried with this kind of order.

const STOCK = 'korvex.retail.stock.biz.stockinfo.api/1.0.0/queryitemstockinfo';
const SEARCH = 'korvex.retail.stock.search.sku.item/1.0.0/search';
const CREATE = 'korvex.retail.stock.create.otherout/1.0.0';
const [APPLES, BANANAS, WATER] = [800001, 800002, 800015];

function open() {
  const counter = demoHost();
  const page = startPage(StockotherOutEditMainPage, {});
  return { counter, page, amounts: () => page.state.goodsList.map(({ appAmount }) => appAmount / 1000) };
}

const tiles = async () =>
  (await GoodsSpuService.queryGoodsSpuList(GoodsSource.library, { pageNo: 1 })).items ?? [];

// Nothing waits for the page to be ready, so the first scans have to be kept until the order
// exists.
it('counts every scan while the server is late, also those that come before the order is there', async () => {
  const { counter, amounts } = open();
  await counter.delay(SEARCH, 50);
  // Even counts scan WATER and odd ones APPLES, which makes 15 of each in 30 scans.
  for (let count = 0; count < 30; count++) await counter.scan(goods.get(count % 2 ? APPLES : WATER).barcode);
  await vi.waitFor(() => expect(amounts()).toEqual([15, 15]));
  // Two searches for 30 scans: repeated scans of a barcode share one lookup.
  expect(await counter.sent(SEARCH)).toHaveLength(2);
});

it.each([true, false])('asks which of two goods a barcode means (their id is told: %s)', async (isTold) => {
  const { counter, amounts, page } = open();
  // Without spu_id the two hits cannot be told apart by their goods, and the question must be
  // asked all the same.
  if (!isTold)
    await counter.alter(SEARCH, ({ items }) => {
      for (const { sku_info } of items) delete sku_info.spu_id;
    });
  // Plays a clerk who chooses the second entry, the bananas, so a page that simply took the first
  // hit would fail.
  const ask = vi.spyOn(StockSelectDialogPage, 'showModalPopup').mockImplementation(async (_, items) => {
    return items[1] ?? null;
  });
  onTestFinished(() => ask.mockRestore());
  const [apples, bananas] = [goods.get(APPLES), goods.get(BANANAS)];
  bananas.barcode = apples.barcode;
  await counter.scan(apples.barcode);
  await vi.waitFor(() => expect(amounts()).toEqual([1]));
  expect(page.state.goodsList[0]?.skuId).toBe(BANANAS);
  // The first argument, the anchor, is cut off, as only the entries and the texts matter.
  expect(ask.mock.lastCall?.slice(1)).toMatchObject([
    [
      { title: '红富士苹果', subtitle: apples.skuNo },
      { title: '海南香蕉', subtitle: bananas.skuNo },
    ],
    { title: '选择商品', message: '该码对应多种结果，请选择其中1个使用' },
  ]);
});

it('refuses goods without an id, which would all be one line', async () => {
  const { counter, amounts, page } = open();
  await page.state.ready;
  // Only sku_id is removed; the hit itself still arrives, so the refusal is due to the missing id
  // and not to an empty result.
  await counter.alter(SEARCH, ({ items }) => void delete items[0].sku_info.sku_id);
  const scan = page.dispatch(StockReceiptEditAction.onScanGunResult(goods.get(APPLES).barcode));
  await expect(scan).rejects.toThrow('无法找到商品');
  expect(amounts()).toEqual([]);
});

it('takes a serial number that comes with spaces, and refuses a goods without any kind', async () => {
  const { amounts, page } = open();
  await page.state.ready;
  await page.dispatch(StockReceiptEditAction.onScanGunResult(' EJ2402 '));
  expect(amounts()).toEqual([1]);
  // This goods has no skus at all, so there is no kind to make a line from.
  const tap = page.dispatch(OrderEditAction.onSpuSelect(new GoodsSpuModel({ isNonSpec: true })));
  await expect(tap).rejects.toThrow('无法找到商品');
});

it('counts each tap on a goods, also while its stock is on the way, up to what there is', async () => {
  const { page, amounts } = open();
  await page.state.ready;
  const [apples] = await tiles();
  if (!apples) throw new Error('The shop has no goods');
  const tap = () => page.dispatch(OrderEditAction.onSpuSelect(apples));
  // Both taps start before either has finished, and neither may overwrite the count of the other.
  await Promise.all([tap(), tap()]);
  expect(amounts()).toEqual([2]);
  const lines = page.state.goodsList;
  for (let count = 0; count < 50; count++) await tap();
  // With 42.5 in stock, 40 of the 50 taps lead from 2 to 42, the next adds the remaining 0.5, and
  // the last nine change nothing.
  expect(amounts()).toEqual([42.5]);
  // The same array has to remain: counting up an existing line does not replace the list.
  expect(page.state.goodsList).toBe(lines);
  expect(page.state.goods.selected).toBe(lines[0]?.uniqueId);
});

it('takes as many as there are by the latest stock of its tile, however late the one before comes', async () => {
  const { counter, page, amounts } = open();
  await page.state.ready;
  const [apples] = await tiles();
  if (!apples) throw new Error('The shop has no goods');
  // Sets the next stock answer and its delay, then makes the tile ask anew. Answers can so
  // overtake each other.
  const showTile = async (inSaleStockStr: string, late: number) => {
    await counter.delay(STOCK, late);
    await counter.answer(STOCK, [{ sku_id: APPLES, in_sale_stock_str: inSaleStockStr }]);
    page.state.tileStock.renew();
    page.state.tileStock.prepare(page.state, [apples]);
  };
  const tap = () => page.dispatch(OrderEditAction.onSpuSelect(apples));
  await showTile('0', 0);
  await wait(10);
  await showTile('0', 50);
  // This answer comes after 20 ms, ahead of the older '0' that takes 50.
  await showTile('1.5', 20);
  await tap();
  expect(amounts()).toEqual([1]);
  // Long enough for the old '0' to arrive. If it won, the taps below would add nothing, instead of
  // going 1, 1.5 and 1.5.
  await wait(100);
  page.dispatch(OrderEditAction.update({ goodsList: [] }));
  for (const _ of [1, 2, 3]) await tap();
  expect(amounts()).toEqual([1.5]);
  // So it is for a goods that the order has all of.
  await showTile('9', 0);
  // A tap made before the new stock is known adds nothing to a line that has all 1.5, hence the
  // repeated tries until one counts.
  await vi.waitFor(async () => {
    await tap();
    expect(amounts()).toEqual([2.5]);
  });
  // A scan has asked later than the tile.
  page.dispatch(OrderEditAction.update({ goodsList: [] }));
  await counter.answer(STOCK, [{ sku_id: APPLES, in_sale_stock_str: '12' }]);
  await page.dispatch(StockReceiptEditAction.onScanGunResult(goods.get(APPLES).barcode));
  // The scan made 1, and 11 taps lead to 12. The tile's older figure of 9 would have stopped them
  // earlier.
  for (let count = 0; count < 11; count++) await tap();
  expect(amounts()).toEqual([12]);
});

// The failed request of the scan is the newer one, but it brought no figure, so it must not void
// the older one that is still on its way.
it('shows the stock of a tile although a scan has asked for it later, and in vain', async () => {
  const { counter, page } = open();
  await page.state.ready;
  const { tileStock } = page.state;
  await counter.delay(STOCK, 100);
  tileStock.prepare(page.state, await tiles());
  // The tile's request has to be out before the failure is set, or it would fail as well.
  await vi.waitFor(async () => expect(await counter.sent(STOCK)).toHaveLength(1));
  await counter.fail(STOCK);
  const scan = page.dispatch(StockReceiptEditAction.onScanGunResult(goods.get(APPLES).barcode));
  await expect(scan).rejects.toThrow('网络连接失败');
  await vi.waitFor(() => expect(tileStock.known(page.state, APPLES)).toBeDefined());
});

// A tap leads to the smaller of one more and the stock, but never below what the line had. With 5
// and 5.5 in stock that is 5.5; with 1.5 and only 0.5 in stock the line stays at 1.5.
it.each([
  ['one more', 5, '9', 6],
  ['what is left of one', 5, '5.5', 5.5],
  ['nothing, where a draft has more than there is today', 1.5, '0.5', 1.5],
  ['nothing, where more is promised than there is', 0, '-3', 0],
])('counts a tap in the line of the SKU, which names no goods: %s', async (_, had, inSaleStockStr, has) => {
  const { page, amounts } = open();
  await page.state.ready;
  const [apples] = await tiles();
  // The line has a skuId but no spuId, so the tap has to find it by the SKU.
  const saved = new StockOutOrderGoods({ skuId: APPLES, amountStr: String(had) });
  saved.appStockInfo = new StockInfo({ inSaleStockStr });
  page.dispatch(OrderEditAction.update({ goodsList: [saved] }));
  if (apples) await page.dispatch(OrderEditAction.onSpuSelect(apples));
  expect(amounts()).toEqual([has]);
});

it('counts taps and scans of a saved line whose stock was not known', async () => {
  const { page, amounts, counter } = open();
  await page.state.ready;
  const [apples] = await tiles();
  // Makes a new line on each call, because counting changes lines and an earlier one would no
  // longer stand at 5.
  const saved = () => [new StockOutOrderGoods({ skuId: APPLES, amountStr: '5' })];
  page.dispatch(OrderEditAction.update({ goodsList: saved() }));
  if (apples) await page.dispatch(OrderEditAction.onSpuSelect(apples));
  expect(amounts()).toEqual([6]);

  // From here on the server knows no stock for anything. Scans still count, on a saved line as
  // well as on an empty order.
  await counter.alter(STOCK, () => []);
  const scan = () => page.dispatch(StockReceiptEditAction.onScanGunResult(goods.get(APPLES).barcode));
  for (const [lines, after] of [
    [saved(), 6],
    [[], 1],
  ] as const) {
    page.dispatch(OrderEditAction.update({ goodsList: [...lines] }));
    await scan();
    expect(amounts()).toEqual([after]);
  }
});

// A kind without a stock figure is left out of the offer, but when none has a figure the query
// fails, so that the clerk is not shown an empty choice.
it('offers all kinds of a goods but for the one whose stock is unknown', async () => {
  const { page, counter } = open();
  await page.state.ready;
  const { items } = await GoodsSpuService.queryGoodsSpuList(GoodsSource.library, {
    ...{ pageNo: 1, nameOrCode: '棉袜' },
  });
  const [socks] = items ?? [];
  if (!socks) expect.fail('The shop has no socks');
  const kinds = async () => (await querySkuLines(page.state, StockOutOrderGoods, socks)).lines.length;
  const all = await kinds();
  await counter.alter(STOCK, (infos) => void infos.shift());
  expect(await kinds()).toBe(all - 1);
  await counter.alter(STOCK, () => []);
  await expect(kinds()).rejects.toThrow('查询库存信息失败，请重试');
});

it('keeps the order when the server refuses it, and says why', async () => {
  const { counter, page, amounts } = open();
  await page.state.ready;
  const found = await tiles();
  // The search model's skuId may not be a number, hence the conversion before comparing.
  for (const spu of found.filter(({ skus }) => [APPLES, BANANAS].includes(Number(skus?.[0]?.skuId))))
    await page.dispatch(OrderEditAction.onSpuSelect(spu));
  await counter.refuse(CREATE, { code: 7, message: '单据已关闭' });
  await expect(page.dispatch(BottomBarEffectAction.onCommit())).rejects.toThrow('单据已关闭');
  expect(amounts()).toEqual([1, 1]);
});

// The stock learned after a refusal belongs to the lines of that moment. It must not cap a line
// that is added later, so three taps have to pass both 0 and 1.
it.each(['0', '1'])('after a refusal with %s left, taps find what has come in since', async (left) => {
  const { counter, page, amounts } = open();
  await page.state.ready;
  const [apples] = await tiles();
  if (!apples) throw new Error('The shop has no goods');
  const tap = () => page.dispatch(OrderEditAction.onSpuSelect(apples));
  for (const _ of [1, 2, 3]) await tap();
  await counter.refuse(CREATE, { code: 7, message: '库存不足' });
  await counter.answer(STOCK, [{ sku_id: APPLES, in_sale_stock_str: left }]);
  await counter.delay(STOCK, 30);
  await expect(page.dispatch(BottomBarEffectAction.onCommit())).rejects.toThrow('库存不足');
  // The clerk looks at other goods meanwhile.
  page.state.tileStock.renew();
  // The answer is 30 ms late, and the order may be emptied only once it has reached the line.
  await vi.waitFor(() => expect(page.state.goodsList[0]?.appStockInfo?.inSaleStockStr).toBe(left));
  page.dispatch(OrderEditAction.update({ goodsList: [] }));
  for (const _ of [1, 2, 3]) await tap();
  expect(amounts()[0]).toBeGreaterThan(Number(left));
});

it('books an order with all that was scanned, also what is still being looked for', async () => {
  const { counter, page } = open();
  await page.state.ready;
  await counter.delay(SEARCH, 50);
  await counter.scan(goods.get(WATER).barcode);
  // The commit must come while the lookup is still open, so the test first makes sure that it has
  // begun.
  await vi.waitFor(async () => expect(await counter.sent(SEARCH)).toHaveLength(1));
  // The scanned goods is the only one of this order, so success shows that the commit waited for
  // it.
  await page.dispatch(BottomBarEffectAction.onCommit());
  expect((await counter.toasts()).at(-1)).toBe('提交成功');
});

it('counts no scan that would miss the order on its way to the server', async () => {
  const { counter, page, amounts } = open();
  await page.state.ready;
  const [apples] = await tiles();
  if (apples) await page.dispatch(OrderEditAction.onSpuSelect(apples));
  await counter.delay(CREATE, 50);
  await counter.refuse(CREATE, { code: 7, message: '单据已关闭' });
  const sending = page.dispatch(BottomBarEffectAction.onCommit());
  // Falls into the 50 ms in which the order is being sent. The scan is answered with the error
  // sound and adds no line.
  await counter.scan(goods.get(BANANAS).barcode);
  await expect(sending).rejects.toThrow('单据已关闭');
  expect(amounts()).toEqual([1]);
  expect(await counter.calls('retail_scanner_channel')).toMatchObject([{ method: 'playVoiceError' }]);
  // Once the refusal is through, the same barcode counts again.
  await counter.scan(goods.get(BANANAS).barcode);
  await vi.waitFor(() => expect(amounts()).toEqual([1, 1]));
});

it('says nothing more of the scans of an order that was left', async () => {
  const { counter, page } = open();
  await page.state.ready;
  await counter.delay(SEARCH, 50);
  for (const code of [goods.get(APPLES).barcode, 'nothing', goods.get(BANANAS).barcode])
    await counter.scan(code);
  // The page closes with three lookups open, one of them for a code that is no barcode of the
  // goods used here.
  closeStarted();
  const wait = vi.spyOn(KQLoading, 'reading');
  onTestFinished(() => wait.mockRestore());
  // Without waiting for the scans to finish, the empty lists below would prove nothing.
  await page.state.scans.settled();
  expect([await counter.toasts(), await counter.calls('retail_scanner_channel')]).toEqual([[], []]);
  expect(wait).not.toHaveBeenCalled();
});

it('says what an order lacks that was changed on its way to the server', async () => {
  const { counter, page } = open();
  await page.state.ready;
  const [apples, bananas] = await tiles();
  if (!apples || !bananas) throw new Error('The shop has no goods');
  await page.dispatch(OrderEditAction.onSpuSelect(apples));
  await counter.delay(CREATE, 50);
  const sending = page.dispatch(BottomBarEffectAction.onCommit());
  // What is sent is settled by now, so both changes below come too late for it.
  await vi.waitFor(async () => expect(await counter.sent(CREATE)).toHaveLength(1));
  const [line] = page.state.goodsList;
  const edit = (now: GoodsLine) => Object.assign(now, { appAmount: 2000 });
  page.dispatch(GoodsAction.updateItem({ uniqueId: line?.uniqueId ?? '', edit }));
  await page.dispatch(OrderEditAction.onSpuSelect(bananas));
  await sending;
  // The tap on the bananas has made no second line, and the changed amount is reported in the
  // message instead of being lost in silence.
  expect(page.state.goodsList).toHaveLength(1);
  expect(await counter.toasts()).toEqual(['提交成功，但提交后的修改未保存']);
});

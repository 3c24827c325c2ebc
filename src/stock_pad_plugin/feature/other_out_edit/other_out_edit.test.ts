/*
 * Drives the editor of other stock-out orders from scan to booking against a demo counter, and
 * checks the stock that is left as well as the requests that were sent. Tests take a fresh
 * demoHost, open a page, change its lines by dispatch and then commit or save a draft. Much of it
 * turns on answers that never arrive: after lose the server has booked and the page doesn't know,
 * after fail it has not booked, and after refuse it answers with an error. A fault or a dialog
 * answer is set before the call that meets it. Stock is counted in thousandths, so 2 bottles are
 * 2000.
 */
import { expect, it, vi } from 'vitest';
import { QelEventBus } from '@/common_plugin/qel_event_bus';
import { demoHost } from '@/counter/demo_host';
import { BUSINESS } from '@/counter/shop/stock/business';
import { goods } from '@/counter/shop/stock/goods';
import { moveStock } from '@/counter/shop/stock/move_stock';
import { SERIAL_STATE, serials } from '@/counter/shop/stock/serials';
import { stockOf } from '@/counter/shop/stock/stock_of';
import { ORDER_STATUS, stockOrders } from '@/counter/shop/stock/stock_orders';
import { InOutLotCode } from '@/stock_common_plugin/feature/inout/model/in_out_lot_code';
import { StockOutOrderDetailModel } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_detail_model';
import { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import { closeStarted, copyWith, startPage } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../../common/definition/order_display_action';
import { chooseLots } from '../../common/in_out_edit/choose_lots';
import { StockCodeSelectPage } from '../../common/widget/stock_receipt/code_select/stock_code_select_page';
import { BottomBarEffectAction } from '../../common/widget/stock_receipt/edit/bottom_bar_state';
import { OrderEditAction } from '../../common/widget/stock_receipt/edit_main';
import { startEditor } from '../../common/widget/stock_receipt/edit_main/start_editor';
import { UniqueSelectPage } from '../../common/widget/stock_receipt/unique_code_select/stock_unique_code_select_page';
import { codes } from '../../common/widget/stock_receipt/unique_code_select/unique_select_state';
import { OtherOutConvert } from './other_out_convert';
import { otherOutRules } from './other_out_rules';
import { StockotherOutEditMainPage } from './stockother_out_edit_main_page';

type Line = StockOutOrderGoods;

/**
 * The page ships from HERE. A serial number that lies in THERE has to be turned away.
 */
const [HERE, THERE] = [41001, 41002];
const [APPLES, MILK, WATER, HEADPHONES] = [800001, 800012, 800015, 800026];
const CREATE = 'korvex.retail.stock.create.otherout/1.0.0';
const UPDATE = 'korvex.retail.scm.update.inoutorder/1.0.0';
const DIALOG = 'qelkitplugins_ui/showNormalDialogView';
const SEARCH = 'korvex.retail.stock.search.sku.item/1.0.0/search';
const BUSY = { code: 500, message: '系统繁忙' };

/**
 * Opens the editor with the given arguments. What amounts returns is read from the page's state at
 * each call, so it can be asked again after every scan.
 */
async function open(args: Record<string, unknown> = {}) {
  const { page, scan } = await startEditor(StockotherOutEditMainPage, args);
  const amounts = () => page.state.goodsList.map(({ appStockOutAmountStr }) => appStockOutAmountStr);
  return { page, scan, amounts };
}

/**
 * The unit comes from the goods unless values, spread last, names another.
 */
const lineOf = (skuId: number, values: object) =>
  new StockOutOrderGoods({ skuId, unit: goods.get(skuId).unit, ...values });

/**
 * Amounts are whole units written as text, by lot code. Codes such as NN2401 keep the order in
 * which they are written, and tests later reach the lots by position.
 */
const lots = (amounts: Record<string, string>) =>
  Object.entries(amounts).map(([lotCode, stockNumStr]) => new InOutLotCode({ lotCode, stockNumStr }));

it('takes scans as far as there is stock, and lets the clerk hear which one was not counted', async () => {
  const counter = demoHost();
  const { scan, amounts } = await open();
  const sounds = async () => (await counter.calls('retail_scanner_channel')).map(({ method }) => method);
  // The delay keeps the search under way while the second scan begins. Both scans must still end
  // in one line with 2, not in two lines with 1 or in a lost count.
  await counter.delay(SEARCH, 30);
  const { barcode } = goods.get(APPLES);
  await Promise.all([scan(barcode), scan(barcode)]);
  expect(amounts()).toEqual(['2']);
  // Milk enters the list with 0: the scan finds the goods but counts nothing, and the third sound
  // is the one for an error.
  await scan(goods.get(MILK).barcode);
  expect(amounts()).toEqual(['2', '0']);
  expect(await sounds()).toEqual(['playVoiceSuccess', 'playVoiceSuccess', 'playVoiceError']);

  // The thing is moved to the other warehouse in the demo data, so the scan fails because of where
  // it lies and not because it is unknown.
  const thing = serials.rows.find(({ serialNo }) => serialNo === 'EJ2401');
  Object.assign(thing ?? {}, { warehouseId: THERE });
  await expect(scan('EJ2401')).rejects.toThrow('该唯一码所在仓库不是发货仓库');
});

it('books no thing twice, though two lines have its goods', async () => {
  demoHost();
  const { page, scan } = await open();
  const headphones = (...appSerialNos: string[]) =>
    lineOf(HEADPHONES, { isSerialItem: true, appSerialNos }) as StockOutOrderGoods;
  // EJ2402 is put into the second line on purpose. A search for duplicates that stopped at the
  // first line of these goods would add it there as well.
  page.dispatch(OrderEditAction.update({ goodsList: [headphones('EJ2401'), headphones('EJ2402')] }));
  await scan('EJ2402');
  expect(page.state.goodsList.map(({ appSerialNos }) => appSerialNos)).toEqual([['EJ2401'], ['EJ2402']]);
});

it('offers a ticked thing that was sold meanwhile, so that its tick can be taken away', async () => {
  demoHost();
  const thing = serials.rows.find(({ serialNo }) => serialNo === 'EJ2402');
  // The thing is sold after it was ticked, so a search of what is in stock would no longer bring
  // it.
  Object.assign(thing ?? {}, { state: SERIAL_STATE.sold });
  const options = { skuId: HEADPHONES, warehouseId: HERE, selectedCodes: ['EJ2401', 'EJ2402'] };
  const page = startPage(UniqueSelectPage, { options });
  const offered = async (word: string) => {
    await page.dispatch(codes.load(word));
    return page.state.codes.items.map(({ serialNo }) => serialNo);
  };
  // The sold EJ2402 is still offered, ahead of the things in stock. Without it the clerk would
  // have a tick that he can't reach.
  expect(await offered('')).toEqual(['EJ2402', 'EJ2401', 'EJ24010', '6907120000207']);
  expect(await offered('2402')).toEqual(['EJ2402']);
  // The word also decides about ticked things: EJ2402 doesn't contain 2401 and stays away, while
  // EJ24010 does contain it.
  expect(await offered('2401')).toEqual(['EJ2401', 'EJ24010']);
});

it('books an order once, for the day and the reason that the clerk gave', async () => {
  const counter = demoHost();
  // Months count from 0, so 4 is May. The hour is there to show that it is dropped: 15:30 goes out
  // as 00:00:00 of the same day.
  const businessTime = new Date(2026, 4, 1, 15, 30).getTime();
  const orderDetail = new StockOutOrderDetailModel({ businessTime, customType: 402, remark: '周末' });
  const { page } = await open({ orderDetail });
  page.dispatch(OrderEditAction.insertOrUpdateList({ goodsList: [lineOf(WATER, { amountStr: '2' })] }));
  // The first commit is booked but its answer is lost, and the second is refused without settling
  // what became of the first. The third must therefore be known as the same order.
  await counter.lose(CREATE);
  await expect(page.dispatch(BottomBarEffectAction.onCommit())).rejects.toThrow('网络');
  await counter.refuse(CREATE, BUSY);
  await expect(page.dispatch(BottomBarEffectAction.onCommit())).rejects.toThrow('系统繁忙');
  await page.dispatch(BottomBarEffectAction.onCommit());
  // The shelf starts with 288_000, and 288_000 - 2000 = 286_000. A second booking would leave
  // 284_000.
  expect(stockOf(HERE, WATER)).toBe(286_000);
  expect((await counter.sent(CREATE))[0]).toMatchObject({
    ...{ business_time: '2026-05-01 00:00:00', custom_type: 402, commit_status: 1, remark: '周末' },
    items: [{ sku_id: WATER, unit: '瓶', stock_num_str: '2' }],
  });
});

it('books the equal orders of two pages that send at the same moment', async () => {
  demoHost();
  // The pages are opened one after the other, but the commits start in the map without waiting, so
  // both are under way together.
  const commits = [await open(), await open()].map(({ page }) => {
    page.dispatch(OrderEditAction.update({ goodsList: [lineOf(WATER, { amountStr: '2' }) as Line] }));
    return page.dispatch(BottomBarEffectAction.onCommit());
  });
  await Promise.all(commits);
  // Two real orders take 2 bottles each: 288_000 - 4000 = 284_000. If equal content alone made
  // them one order, 286_000 would be left.
  expect(stockOf(HERE, WATER)).toBe(284_000);
});

it('asks before a changed order goes beside one that may be booked', async () => {
  const counter = demoHost();
  const { page } = await open();
  const take = (amountStr: string) =>
    page.dispatch(OrderEditAction.update({ goodsList: [lineOf(WATER, { amountStr }) as Line] }));
  const commit = () => page.dispatch(BottomBarEffectAction.onCommit());
  take('2');
  await counter.lose(CREATE);
  await expect(commit()).rejects.toThrow('网络');
  // Being busy says nothing about the earlier request, so the doubt about the 2 bottles has to
  // outlast this refusal.
  await counter.refuse(CREATE, BUSY);
  await expect(commit()).rejects.toThrow('系统繁忙');
  take('3');
  // The answer to the dialog is laid ready first, because the commit doesn't go on until the
  // dialog has been answered.
  await counter.press('取消');
  await expect(commit()).rejects.toThrow('未提交');
  // The 2 bottles of the lost request are gone and the 3 have not been sent. The list still shows
  // 3, so that the clerk loses nothing by cancelling.
  expect(stockOf(HERE, WATER)).toBe(286_000);
  expect(page.state.goodsList[0]?.appStockOutAmountStr).toBe('3');
  await counter.press('仍要提交');
  await commit();
  // Now both orders are booked: 288_000 - 2000 - 3000 = 283_000.
  expect(stockOf(HERE, WATER)).toBe(283_000);
  expect(await counter.sent(DIALOG)).toMatchObject(Array(2).fill({ title: '上次提交可能已成功' }));
});

it('asks, too, before the order goes again that was sent before a changed one', async () => {
  const counter = demoHost();
  const { page } = await open();
  const commit = (amountStr: string) => {
    page.dispatch(OrderEditAction.update({ goodsList: [lineOf(WATER, { amountStr }) as Line] }));
    return page.dispatch(BottomBarEffectAction.onCommit());
  };
  // This request is not booked, but to the page it looks the same as a lost one. That is why the
  // changed order needs the dialog answered.
  await counter.fail(CREATE);
  await expect(commit('2')).rejects.toThrow('网络');
  await counter.press('仍要提交');
  await counter.lose(CREATE);
  await expect(commit('3')).rejects.toThrow('网络');
  // The 2 are no longer the order that was sent last. Sending them could put them beside the 3, so
  // the page asks again, and the clerk declines.
  await counter.press('取消');
  await expect(commit('2')).rejects.toThrow('未提交');
  // The 3 go once more as the order that was already booked, which leaves 288_000 - 3000 =
  // 285_000.
  await commit('3');
  expect(stockOf(HERE, WATER)).toBe(285_000);
});

it('has the list load anew when it is left without an answer', async () => {
  const counter = demoHost();
  const { page } = await open();
  page.dispatch(OrderEditAction.update({ goodsList: [lineOf(WATER, { amountStr: '2' }) as Line] }));
  await counter.lose(CREATE);
  await expect(page.dispatch(BottomBarEffectAction.onCommit())).rejects.toThrow('网络');
  const heard: unknown[] = [];
  // Listening starts after the failed commit, so what is heard comes from leaving the page. The
  // bus is shared, hence leave at the end.
  const leave = QelEventBus.eventBus.on(OrderDisplayAction.onListRefresh, ({ payload }) => {
    heard.push(payload);
  });
  closeStarted();
  // The list is told once, with the type of order it shows. The wait allows for news that comes
  // after the closing itself.
  await vi.waitFor(() => expect(heard).toEqual(['inOut']));
  leave();
});

it('adds a line once to a draft, though it has changed since the answer was lost', async () => {
  const counter = demoHost();
  const first = await open();
  first.page.dispatch(OrderEditAction.update({ goodsList: [lineOf(APPLES, { amountStr: '1' }) as Line] }));
  await first.page.dispatch(BottomBarEffectAction.onDraft());

  // The draft just saved is the last row of the orders, and its number opens it again.
  const { page } = await open({ bizBillNo: stockOrders.rows.at(-1)?.billNo });
  // The saved line is kept as it was loaded and sent back beside the water, so that it counts as
  // unchanged.
  const apples = page.state.goodsList;
  const withWater = (amountStr: string) =>
    page.dispatch(OrderEditAction.update({ goodsList: [...apples, lineOf(WATER, { amountStr }) as Line] }));
  withWater('2');
  // The draft on the server now has 2 bottles, while the page still takes the water for a line
  // that has not been added.
  await counter.lose(UPDATE);
  await expect(page.dispatch(BottomBarEffectAction.onDraft())).rejects.toThrow('网络');
  withWater('3');
  await counter.refuse(UPDATE, BUSY);
  await expect(page.dispatch(BottomBarEffectAction.onDraft())).rejects.toThrow('系统繁忙');
  // The commit has to read the lines of the draft to learn what the lost request left there. If
  // that reading fails, the commit fails too, and can be tried again.
  await counter.fail('korvex.retail.stock.sending.stock.out.item.page/1.0.0/query');
  await expect(page.dispatch(BottomBarEffectAction.onCommit())).rejects.toThrow('网络');
  await page.dispatch(BottomBarEffectAction.onCommit());
  // The water is booked as one line of 3: 288_000 - 3000 = 285_000. Added beside the lost line it
  // would be 5 and leave 283_000.
  expect([stockOf(HERE, WATER), stockOf(HERE, APPLES)]).toEqual([285_000, 41_500]);
});

it('saves a draft whose header was refused, once that is mended', async () => {
  const counter = demoHost();
  const saved = stockOrders.rows.findLast(
    ({ business, status }) => business === BUSINESS.otherOut && status === ORDER_STATUS.draft,
  );
  const { page } = await open({ bizBillNo: saved?.billNo });
  const draft = (remark: string) => {
    page.dispatch(OrderEditAction.update({ detail: copyWith(page.state.detail, { remark }) }));
    return page.dispatch(BottomBarEffectAction.onDraft());
  };
  await counter.fail(UPDATE);
  await expect(draft('太长的备注')).rejects.toThrow('网络');
  // The refusal meets a request within the second draft, which succeeds nevertheless. So a refused
  // header from before must not stop the mended one from following it.
  await counter.refuse(UPDATE, { code: 400, message: '备注过长' });
  await draft('备注');
  // The row found at the beginning is the one that the demo server changes, so it needs no second
  // search.
  expect(saved?.remark).toBe('备注');
});

it('books a lot that two clerks have added to a draft as one', async () => {
  const counter = demoHost();
  const draft = stockOrders.rows.findLast(
    (order) => order.business === BUSINESS.otherOut && order.status === ORDER_STATUS.draft,
  );
  if (!draft) return expect.fail('no draft');
  const milk = (lotCode: string, quantity: number) => ({ skuId: MILK, lotCode, quantity });
  // Two rows have the same lot, as if two clerks had each added it: 2000 + 1000 makes the 3 that
  // the page shows.
  draft.lines = [milk('NN2401', 2000), milk('NN2401', 1000), milk('NN2402', 1000)];
  const { page } = await open({ bizBillNo: draft.billNo });
  const line = page.state.goodsList[0]?.copy();
  const [lot] = line?.appLotCodes ?? [];
  if (!line || !lot) return expect.fail('no lots');
  expect(line.appLotCodes).toMatchObject([{ stockNumStr: '3' }, { stockNumStr: '1' }]);
  await page.dispatch(BottomBarEffectAction.onDraft());
  // Joining the two rows is no change by the clerk, so saving at once sends no items.
  expect(await counter.sent(UPDATE)).toMatchObject([{ items: [] }]);
  lot.stockNumStr = '4';
  page.dispatch(OrderEditAction.update({ goodsList: [line] }));
  await page.dispatch(BottomBarEffectAction.onCommit());
  // The lots come to 4 + 1 = 5, and 24_000 - 5000 = 19_000. A leftover row of the same lot would
  // take more.
  expect(stockOf(HERE, MILK)).toBe(19_000);
});

it('says how much is left of a lot that was sold meanwhile, after a refusal and where it is ticked', async () => {
  demoHost();
  const { page } = await open();
  // The lot has the 12 that were left when it was chosen, which is what the sales below make out
  // of date.
  const chosen = lots({ NN2401: '10' }).map((lot) =>
    Object.assign(lot, { skuId: MILK, surplusNumStr: '12' }),
  );
  const milk = lineOf(MILK, { isLotCodeItem: true, appLotCodes: chosen }) as Line;
  page.dispatch(OrderEditAction.insertOrUpdateList({ goodsList: [milk] }));
  const sell = (units: number) => {
    const lot = { warehouseId: HERE, skuId: MILK, lotCode: 'NN2401', quantity: -1000 * units };
    moveStock({ billNo: 'XS1', business: BUSINESS.sale }, [lot]);
  };
  // The default is worked out at each call, so left() without an argument sees the line that the
  // state has by then.
  const left = (line = page.state.goodsList[0]) =>
    line?.appLotCodes.map(({ surplusNumStr }) => surplusNumStr);
  sell(4);
  // The commit isn't awaited, since the test is about what the page shows after the refusal: 12 -
  // 4 = 8 are left, too few for the 10 wanted.
  void page.dispatch(BottomBarEffectAction.onCommit());
  await vi.waitFor(() => expect(left()).toEqual(['8']));

  sell(2);
  // In place of the popup, the lots already ticked are handed back unchanged, as if the clerk had
  // merely confirmed them.
  const offered = vi
    .spyOn(StockCodeSelectPage, 'showModalPopup')
    .mockImplementation(async (_, items) => items.filter((lot) => lot.isSelected).map(({ info }) => info));
  const line = page.state.goodsList[0]?.copy() as Line;
  const choosing = { line, warehouseId: HERE, goodsList: [line] };
  (await chooseLots(null, otherOutRules, choosing))?.(line);
  expect(offered.mock.lastCall?.[1][0]).toMatchObject({ code: 'NN2401', content: '可用库存：6盒' });
  // Choosing again brings the remainder up to date, 8 - 2 = 6, but leaves the 10 that the clerk
  // entered, although they are more than can go out.
  expect([left(line), line.appAmount]).toEqual([['6'], 10_000]);
});

it('opens a draft with its lots and serial numbers, and sends what the clerk has changed', async () => {
  const counter = demoHost();
  const first = await open();
  first.page.dispatch(
    OrderEditAction.insertOrUpdateList({
      goodsList: [
        lineOf(WATER, { amountStr: '2' }),
        lineOf(MILK, { isLotCodeItem: true, appLotCodes: lots({ NN2401: '2', NN2402: '1' }) }),
        lineOf(HEADPHONES, { isSerialItem: true, appSerialNos: ['EJ2401'] }),
      ],
    }),
  );
  await first.page.dispatch(BottomBarEffectAction.onDraft());

  const { page, amounts } = await open({ bizBillNo: stockOrders.rows.at(-1)?.billNo });
  expect(OtherOutConvert.title(page.state)).toBe('编辑其他出库单');
  expect(amounts()).toEqual(['2', '3', '1']);
  // Its reason cannot be changed: one that has no id must not keep the header from being saved.
  expect(page.state.detail.customType).toBeNull();
  expect(OtherOutConvert.initReceiptView(page.state, () => {}).missing).toBeNull();
  // The water is passed over here and missing from the update below, which is how it gets removed
  // from the draft.
  const [, milk, headphones] = page.state.goodsList.map((line) => line.copy());
  if (!milk?.appLotCodes[0] || !headphones) expect.fail('lines are missing');
  // The draft has 2 of this lot, yet 12 are still left: saving a draft takes nothing from the
  // stock.
  expect(milk.appLotCodes[0].surplusNumStr).toBe('12');
  milk.appLotCodes[0].stockNumStr = '3';
  headphones.appSerialNos.push('EJ2402');
  page.dispatch(OrderEditAction.update({ goodsList: [milk, headphones] }));
  await page.dispatch(BottomBarEffectAction.onCommit());
  const [sent] = (await counter.sent(UPDATE)) as { items: object[] }[];
  // The water is removed (3), both milk lots are changed (2) and the new serial number is added
  // (1). NN2402 goes along though its amount is the same, while EJ2401 is not sent again.
  expect(sent?.items).toMatchObject([
    { sku_id: WATER, operate_type: 3, stock_num_str: '2' },
    { lot_code: 'NN2401', operate_type: 2, stock_num_str: '3' },
    { lot_code: 'NN2402', operate_type: 2 },
    { serial_no: 'EJ2402', operate_type: 1 },
  ]);
  expect(sent?.items).toHaveLength(4);
  // The milk that goes out is 3 + 1 = 4, so 24_000 - 4000 = 20_000.
  expect([stockOf(HERE, MILK), stockOf(HERE, HEADPHONES)]).toEqual([20_000, 2000]);
});

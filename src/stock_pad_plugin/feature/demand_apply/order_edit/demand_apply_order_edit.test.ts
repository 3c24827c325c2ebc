/*
 * Runs the real editor page against the demo host and checks what reaches the server as well as
 * what the page holds. Each test sets up its own host first, then opens the page, since opening
 * already reads the order, the shop and the stock through that host. Replies are lost, refused or
 * altered by the name of the call. The cases cover repeated commits, renewed applications,
 * templates and the choice of price type.
 */
import { expect, it, vi } from 'vitest';
import { GoodsAction } from '@/common_plugin/widget/goods_grid';
import { demoHost } from '@/counter/demo_host';
import { APPLICATION_STATUS, applicationOf, applications } from '@/counter/shop/stock/applications';
import { DemandApplyOrderDetail } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_detail';
import { readJson } from '@/toolkit/host_link';
import { copyWith, startPage } from '@/toolkit/page_store';
import { BottomBarEffectAction } from '../../../common/widget/stock_receipt/edit/bottom_bar_state';
import { OrderEditAction, OrderEditState } from '../../../common/widget/stock_receipt/edit_main';
import { startEditor } from '../../../common/widget/stock_receipt/edit_main/start_editor';
import { fromLibrary } from '../../../common/widget/stock_receipt/goods_select/goods_select_state';
import { DemandApplyConvert } from './demand_apply_convert';
import { DemandApplyOrderEditMainPage } from './demand_apply_order_edit_main_page';

/**
 * The names must match the calls exactly, as the host uses them both to alter replies and to list
 * what was sent.
 */
const CREATE = 'korvex.retail.stock.biz.goods.apply.api.task/1.0.0/create';
const UPDATE = 'korvex.retail.stock.biz.goods.apply.api.task/1.0.0/update';
const UPLOAD = 'korvex.retail.stock.biz.goodsapply.api.commit.updated/1.0.0/items';
const STATUS = 'korvex.retail.stock.biz.goodsapply.api.task/1.0.0/status';
const DETAIL = 'korvex.retail.stock.biz.goodsapply.api.page/1.0.0/detail';
const SETTLEMENT = 'korvex.retail.finance.organization.belong/1.0.0/get';
const STOCK = 'korvex.retail.stock.biz.stockinfo.api/1.0.0/queryitemstockinfo';
const TEMPLATE = 'korvex.retail.supplychain.goodsapply.template.item.product.query.all/1.0.0';
const DIALOG = 'qelkitplugins_ui/showNormalDialogView';

async function host(settings: Record<string, unknown> = {}) {
  const counter = demoHost();
  await counter.set('taskQuestions', 0);
  // The given settings come last, so a test can override the one above.
  for (const [name, value] of Object.entries(settings)) await counter.set(name, value);
  // The lines travel as a JSON text inside each upload. They are parsed here so that tests can
  // compare fields and count the lines of each batch.
  const uploads = async () =>
    ((await counter.sent(UPLOAD)) as { items: string }[]).map((upload) => ({
      ...upload,
      items: readJson(upload.items) as Record<string, unknown>[],
    }));
  return { counter, uploads };
}

async function open(args: object) {
  const { page } = await startEditor(DemandApplyOrderEditMainPage, { ...args });
  // The id is looked up at each call, so this edits whichever line is first at that moment.
  const changeFirst = (changes: object) =>
    page.dispatch(
      GoodsAction.updateItem({
        uniqueId: page.state.goodsList[0]?.uniqueId ?? '',
        edit: (now) => Object.assign(now, changes),
      }),
    );
  return { page, changeFirst };
}

/** The header as the popup begins with it when an application is asked for again. */
async function renewed(billNo: string) {
  // The application is opened as a saved one just to get its detail. The number is then put into
  // that detail, and initState is run directly, without a second page.
  const { bizBillNo, detail } = (await open({ bizBillNo: billNo })).page.state;
  const orderData = copyWith(detail, { bizBillNo });
  const shop = await DemandApplyConvert.init();
  return { orderData, header: new OrderEditState(DemandApplyConvert.initState({ orderData }, shop)).detail };
}

// The first commit fails after its UPDATE has gone out, so the second has to repeat it under the
// same idempotent number. Otherwise the server couldn't tell a repetition from another change.
it('sends only what has changed in a saved application, in its unit, and once', async () => {
  const { counter, uploads } = await host();
  const { page, changeFirst } = await open({ bizBillNo: 'YH0002' });
  // 1000 is one box. The expected upload below gives 24 pieces to the box.
  expect(page.state.goodsList[0]).toMatchObject({ appAmount: 1000, appCurrentOrderUnit: { name: '箱' } });
  changeFirst({ appDemandApplyAmount: 3000 });
  await counter.lose(UPDATE);
  await expect(page.dispatch(BottomBarEffectAction.onCommit())).rejects.toThrow('网络');
  await page.dispatch(BottomBarEffectAction.onCommit());
  const [first, second] = (await counter.sent(UPDATE)) as { idempotent_no: string }[];
  // A commit sends commit_status 1, whereas a draft sends 0, as a later test shows.
  expect(first).toMatchObject({ biz_bill_no: 'YH0002', commit_status: 1, price_type: 2 });
  expect(second?.idempotent_no).toBe(first?.idempotent_no);
  // 3000 is sent as 3 boxes, and 3 × 24 makes the 72 pieces of applyNumStr.
  const changed = { operateType: 2, goodsApplyNumStr: '3', applyNumStr: '72', transformTimesStr: '24' };
  // The nested list has exactly one upload with one line, so the retry must not upload the lines
  // again.
  expect((await uploads()).map(({ items }) => items)).toMatchObject([[changed]]);
  // The server keeps thousandths of a piece: 72 pieces become 72,000.
  expect(applicationOf('YH0002')).toMatchObject({
    status: APPLICATION_STATUS.inCentralReview,
    lines: [{ quantity: 72_000 }],
  });
});

// A refusal is a known outcome, unlike a lost reply. The next attempt may therefore start afresh
// and has to carry the lines as they are now.
it('sends the changed application once the server has refused the one before', async () => {
  const { counter, uploads } = await host();
  const { page, changeFirst } = await open({ bizBillNo: 'YH0002' });
  changeFirst({ appDemandApplyAmount: 3000 });
  await counter.answer(STATUS, { status: 'FAILED' });
  await expect(page.dispatch(BottomBarEffectAction.onDraft())).rejects.toThrow('保存失败');
  changeFirst({ appDemandApplyAmount: 2000 });
  await page.dispatch(BottomBarEffectAction.onDraft());
  const sent = (await uploads()).map(({ items }) => items.map(({ goodsApplyNumStr }) => goodsApplyNumStr));
  // Two uploads, 3 boxes and then 2, show that the refused lines weren't simply sent again.
  expect(sent).toEqual([['3'], ['2']]);
});

it('has a tap ask for the stock that a saved line lacks', async () => {
  const { counter } = await host();
  // The altered reply reads this flag at each call, so flipping it brings the stock back without
  // touching the host again.
  let isLeftOut = true;
  await counter.alter(STOCK, (infos) => (isLeftOut ? [] : infos));
  const { page } = await open({ bizBillNo: 'YH0002' });
  const { items } = await fromLibrary({ pageNo: 1, nameOrCode: '矿泉水' });
  // An empty search result fails the test here instead of tapping nothing.
  const tap = () => page.dispatch(OrderEditAction.onSpuSelect(items?.[0] ?? expect.fail()));
  const line = () =>
    page.state.goodsList.map(({ appAmount, orderUnitSalePrice }) => [appAmount, orderUnitSalePrice]);
  await expect(tap()).rejects.toThrow('查询库存信息失败，请重试');
  // The failed tap leaves the line as it was: one unit, and still no price.
  expect(line()).toEqual([[1000, 0]]);
  isLeftOut = false;
  await tap();
  // The same tap now adds one unit, 1000 to 2000, and the price has come in with the stock.
  expect(line()).toEqual([[2000, 4800]]);
});

it('refuses scans aloud, as it takes none', async () => {
  const { counter } = await host();
  await open({ bizBillNo: 'YH0002' });
  await counter.scan('6907120000016');
  const sounds = () => counter.calls('retail_scanner_channel');
  // The sound follows the scan at some later moment, so the test polls for it.
  await vi.waitFor(async () => expect(await sounds()).toMatchObject([{ method: 'playVoiceError' }]));
});

// Four attempts with four different amounts must leave a single application. After a lost reply
// the editor can't know whether the server has acted, so it has to ask for the outcome before it
// creates anything else.
it('finds out how a new application has ended before another one is made', async () => {
  const { counter } = await host();
  const { orderData, header } = await renewed('YH0009');
  // A renewed header comes without an arrival date, and the check of the goods would refuse the
  // draft without one.
  const orderDetail = copyWith(header, { estimatedArrivalTime: '2030-01-07' });
  const { page, changeFirst } = await open({ orderData, orderDetail });
  const draft = () => page.dispatch(BottomBarEffectAction.onDraft());
  const before = applications.rows.length;
  // The server works off a task only once it has all lines.
  counter.lose(CREATE);
  await expect(draft()).rejects.toThrow('网络');
  changeFirst({ appDemandApplyAmount: 2000 });
  // The second attempt gets past the creation and loses the reply to the upload of the lines.
  counter.lose(UPLOAD);
  await expect(draft()).rejects.toThrow('网络');
  changeFirst({ appDemandApplyAmount: 1000 });
  // The third can't learn the status, so the outcome stays open.
  counter.fail(STATUS);
  await expect(draft()).rejects.toThrow('网络');
  // No dialog yet: until the status is known there is nothing to tell the user.
  expect(await counter.sent(DIALOG)).toEqual([]);

  changeFirst({ appDemandApplyAmount: 3000 });
  // The answer is lined up before the draft starts, because the draft waits for the dialog.
  counter.press('取消');
  await expect(draft()).rejects.toThrow('未提交');
  expect(await counter.sent(DIALOG)).toMatchObject([{ title: '上次提交已成功' }]);
  // One row more than before. The attempts after the first have added nothing, and neither has the
  // cancelled one.
  expect(applications.rows.length).toBe(before + 1);
});

it('asks again for what can still be had, on the day that was just entered', async () => {
  const { counter, uploads } = await host();
  const { orderData, header } = await renewed('YH0009');
  // The template is carried over, while the arrival date and the remark of the old application are
  // dropped.
  expect(header).toMatchObject({ estimatedArrivalTime: null, templateNo: 'YHMB005', remark: null });
  const orderDetail = copyWith(header, { estimatedArrivalTime: '2030-01-07' });
  const { page } = await open({ orderData, orderDetail });
  expect(page.state.detail.estimatedArrivalTime).toBe('2030-01-07');
  await page.dispatch(BottomBarEffectAction.onDraft());
  const [created] = await counter.sent(CREATE);
  expect(created).toMatchObject({ estimated_arrival_time: '2030-01-07', commit_status: 0 });
  // With a bill number the request would point at the old application.
  expect(created).not.toHaveProperty('biz_bill_no');
  // The 120 lines go up in batches of at most 50, hence 50, 50 and 20.
  expect((await uploads()).map(({ items }) => items.length)).toEqual([50, 50, 20]);
  expect(applications.rows.at(-1)).toMatchObject({ arrival: '2030-01-07', status: APPLICATION_STATUS.saved });
  const { remark, lines } = applicationOf('YH0009');
  // The old application keeps its remark and its 121 lines. One of them isn't among the 120 asked
  // for again.
  expect([remark, lines.length]).toEqual(['上月备货', 121]);

  // With another template in the header, the lines come from that template and start at 0 instead
  // of taking over the old amounts.
  const otherTemplate = copyWith(orderDetail, { templateNo: 'YHMB001', templateName: '饮料补货' });
  const goods = (await open({ orderData, orderDetail: otherTemplate })).page.state.goodsList;
  expect(goods.map(({ productName, appAmount }) => [productName, appAmount])[0]).toEqual(['矿泉水 550ml', 0]);
});

// The price type may come in the reply under another name or from whoever opens the page. Where
// neither tells it, 1 is sent.
it.each([
  ['by another name', { allot_price_type: 'transferPrice' }, undefined, 2],
  ['only by the opener', {}, 2, 2],
  ['by nobody', {}, undefined, 1],
])('an application keeps its price type, which is told %s', async (_, told, demandPriceType, sent) => {
  const { counter } = await host();
  // Price_type is taken out of the reply before the told fields are added, so each row starts from
  // a reply that lacks it.
  counter.alter(DETAIL, ({ price_type: __, ...reply }) => ({ ...reply, ...told }));
  const { page } = await open({ bizBillNo: 'YH0002', demandPriceType });
  await page.dispatch(BottomBarEffectAction.onDraft());
  expect(await counter.sent(UPDATE)).toMatchObject([{ price_type: sent }]);
});

it('makes a new application where the host opens an old one to be asked for again', async () => {
  const { counter } = await host();
  // The reply is changed in place. Without void the function would return the true of delete as
  // its result.
  counter.alter(DETAIL, (reply) => void delete reply.price_type);
  const { page } = await open({ bizBillNo: 'YH0009', orderRenew: true, demandPriceType: 2 });
  // With no price type in the reply, the 2 from the opener becomes transferPrice.
  expect(page.state.detail).toMatchObject({ templateNo: 'YHMB005', allotPriceType: 'transferPrice' });
  expect(page.state.goodsList).toHaveLength(120);
  const detail = copyWith(page.state.detail, { estimatedArrivalTime: '2030-01-07' });
  page.dispatch(OrderEditAction.update({ detail }));
  await page.dispatch(BottomBarEffectAction.onDraft());
  // Exactly one CREATE and no UPDATE, although the page was opened with the number of an old
  // application.
  expect([await counter.sent(CREATE), await counter.sent(UPDATE)]).toMatchObject([[{}], []]);
});

// The first template line is added a second time at the end, and a set of the SKU ids must be as
// long as the list itself.
it('takes a goods once that its template names twice', async () => {
  const { counter } = await host();
  counter.alter(TEMPLATE, (lines) => [...lines, lines[0]]);
  const header = new DemandApplyOrderDetail({ templateNo: 'YHMB001', estimatedArrivalTime: '2030-01-07' });
  const { page } = await open({ orderDetail: header });
  const ids = page.state.goodsList.map(({ skuId }) => skuId);
  expect(ids).toEqual([...new Set(ids)]);
});

it('begins without goods where its template has none', async () => {
  const { counter } = await host();
  // The reply is null here, not an empty list, and has to be read as no lines.
  counter.alter(TEMPLATE, () => null);
  const { page } = await open({ orderDetail: new DemandApplyOrderDetail({ templateNo: 'YHMB001' }) });
  expect(page.state.goodsList).toEqual([]);
});

// A saved application can do without the settlement way. A renewed one can't, and must stop with
// the error.
it('opens a saved application, but no new one, while nobody says how the shop pays', async () => {
  const { counter } = await host();
  counter.fail(SETTLEMENT);
  expect((await open({ bizBillNo: 'YH0002' })).page.state.goodsList).toHaveLength(1);
  // Started directly, so that the error of the failed start can be read from the page state.
  const again = startPage(DemandApplyOrderEditMainPage, { bizBillNo: 'YH0009', orderRenew: true });
  await vi.waitFor(() => expect(again.state.start.error?.message).toMatch('网络'));
});

const COST = 'YH0008';
const OWN = 'YH0009';

// Only the chain store that doesn't pay first keeps costPrice. The transferPrice is kept by join
// type 1 with way 1 and by join type 2 with way 2, but not by join type 0. Null means that the
// type isn't taken over and has to be chosen in the header popup.
it.each([
  ['a store of the chain', 1, 2, COST, 'costPrice'],
  ['one that pays first', 1, 1, COST, null],
  ['one that pays first', 1, 1, OWN, 'transferPrice'],
  ['a franchise', 2, 2, COST, null],
  ['a franchise', 2, 2, OWN, 'transferPrice'],
  ['any other', 0, 2, OWN, null],
])('takes over the price type for %s as far as that may have it', async (_, joinType, way, billNo, type) => {
  // The shop settings have to stand before renewed runs, as it reads the shop.
  await host({ shopJoinType: joinType, settlementWay: way });
  expect((await renewed(billNo)).header.allotPriceType).toBe(type);
});

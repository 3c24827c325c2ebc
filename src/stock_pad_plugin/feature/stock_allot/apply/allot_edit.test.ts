/*
 * Tests the editor of stock transfers from opening to booking, against a demo host that plays the
 * server and the device. Most tests open the page with a header or a bill number, add goods by tap
 * or scan, change lines through actions, and save with draft or commit. They then look at the page
 * state, at the requests the host has recorded, or at its stock and transfers. The host can also
 * delay, lose, refuse or alter the answers of a named service, which is how the failures are
 * staged.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { TRANSFER_STATUS, TRANSFER_TYPE } from '@/counter/shop/stock/first_transfers';
import { goods } from '@/counter/shop/stock/goods';
import { stockOf } from '@/counter/shop/stock/stock_of';
import { priceText } from '@/counter/shop/stock/texts';
import { transferOf, transfers } from '@/counter/shop/stock/transfers';
import { GoodsSpuModel } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_model';
import {
  GoodsSource,
  GoodsSpuService,
} from '@/stock_common_plugin/feature/select_goods/service/select_goods_service';
import type { AllotApplyGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_apply_goods';
import { AllotPriceType, StockAllotType } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import { copyWith, startPage } from '@/toolkit/page_store';
import { OrderEditAction } from '../../../common/widget/stock_receipt/edit_main';
import { startEditor } from '../../../common/widget/stock_receipt/edit_main/start_editor';
import { allotVariants } from '../allot_variants';
import { descText } from './allot_edit_order';
import {
  StockAllotAcceptOrderEditMainPage,
  StockAllotOrderEditMainPage,
  StockAllotSendOrderEditMainPage,
  stockAllotOrderEditConvert,
} from './stock_allot_order_edit_convert';

const [HERE, THERE] = [41001, 41002];
const [WATER, CRACKERS, CHOCOLATE, HEADPHONES] = [800015, 800020, 800021, 800026];
/**
 * The names of the services, by which a test tells the host whose answers to disturb or whose
 * requests to list.
 */
const CREATE = 'korvex.retail.stock.biz.stockallot.api.create/1.1.0';
const UPDATE = 'korvex.retail.stock.biz.stockallot.api.update/1.1.0';
const HEADER = 'korvex.retail.stock.biz.stockallot.api/1.0.0/queryone';
const WAREHOUSES = 'korvex.retail.stock.warehouse.query/1.0.0';
const STOCK = 'korvex.retail.stock.biz.stockinfo.api/1.0.0/queryitemstockinfo';
const LINES = 'korvex.retail.purchase.allot.item.page.query/1.0.0';
const PRICE_RIGHT = 'korvex.retail.supply.chain.data.invalid.auth/1.0.0';

/**
 * Directions as seen from the store HERE. What can be sent depends on the stock at fromLpnId, so
 * toHere makes THERE the limit.
 */
const toThere = { fromLpnId: HERE, toLpnId: THERE };
const toHere = { fromLpnId: THERE, toLpnId: HERE };

/**
 * A header with price type and day of arrival filled in, so that goods can be added at once.
 * `values` come last and win over these defaults.
 */
const header = (values: Partial<AllotOrder>) =>
  new AllotOrder({
    businessType: StockAllotType.between,
    priceType: AllotPriceType.transferPrice,
    estimatedArrivalTime: '2026-05-01',
    ...values,
  });

async function open(args: Record<string, unknown>) {
  const { page, scan, commit, draft } = await startEditor(StockAllotOrderEditMainPage, args);
  // Picks goods by way of the search service, as the picker gets them, and not by building a line
  // by hand. If the search finds nothing, nothing is added and the assertions afterwards fail.
  const tap = async (skuId: number) => {
    const nameOrCode = goods.get(skuId).barcode;
    const found = await GoodsSpuService.queryGoodsSpuList(GoodsSource.library, { pageNo: 1, nameOrCode });
    const [spu] = found.items ?? [];
    if (spu) await page.dispatch(OrderEditAction.onSpuSelect(spu));
  };
  const edit = (skuId: number, change: (line: AllotApplyGoods) => void) => {
    // Works on a copy, so the state changes only through the dispatched action. A sku that is not
    // on the order fails the test here instead of passing unnoticed.
    const line = page.state.goodsList.find((one) => one.skuId === skuId)?.copy();
    if (!line) return expect.fail(`${skuId} is not on the order`);
    change(line);
    page.dispatch(OrderEditAction.insertOrUpdateList({ goodsList: [line] }));
  };
  return { page, scan, tap, edit, commit, draft };
}

/**
 * An edit that changes the unit by its name. A name that the goods do not have leaves the line as
 * it is.
 */
const use = (unit: string) => (line: AllotApplyGoods) => {
  const chosen = line.units.find(({ name }) => name === unit);
  if (chosen) line.changeUnit(chosen);
};

let counter: ReturnType<typeof demoHost>;
beforeEach(() => {
  counter = demoHost();
});

/** What the headquarters asks for 24 bottles of water. */
const boxPrice = () => priceText(24 * goods.get(WATER).deliveryPrice);

/**
 * The body of the latest request to this service; earlier ones may be there too.
 */
const lastSent = async (path: string) => (await counter.sent(path)).at(-1) as Record<string, unknown>;

it('sends what is shown: amounts in both units, and the price as it was typed', async () => {
  const { page, tap, edit, draft } = await open({ orderDetail: header(toThere) });
  await tap(WATER);
  edit(WATER, use('箱'));
  expect(page.state.goodsList[0]?.deliveryPriceStr).toBe(boxPrice());
  // 2000 thousandths are two boxes of 24, hence the total of 48 bottles. At 1.05 a bottle that
  // makes the 50.4 yuan expected below, and 25.2 for a box.
  edit(WATER, (line) => {
    line.applyNum = 2000;
  });
  expect(descText(page.state)).toBe('共 1 种，总数 48，合计零售金额 96.00 元，合计预配金额 50.4 元');
  await tap(CHOCOLATE);
  edit(CHOCOLATE, (line) => {
    line.deliveryPriceStr = '8.2';
  });
  // Which ones go is up to who sends them.
  await tap(HEADPHONES);
  await draft();
  // The server gets the amount twice, as 48 bottles and as 2 boxes, but the price of water per
  // bottle, although the page shows it per box.
  expect(await lastSent(CREATE)).toMatchObject({
    ...{ commit_status: 0, price_type: 2, need_check_out_num: true, pending_check_edit: false },
    business_order_items: [
      {
        ...{ apply_num_str: '48', order_unit: '箱', order_unit_apply_num_str: '2' },
        delivery_price_str: priceText(goods.get(WATER).deliveryPrice),
      },
      { sku_id: CHOCOLATE, apply_num_str: '1', delivery_price_str: '8.2' },
      { sku_id: HEADPHONES, apply_num_str: '1', delivery_price_str: '140.8' },
    ],
  });

  // Opens the transfer just saved, the last row, to prove that unit, amount and price survive the
  // way to the server and back.
  const again = await open({ bizBillNo: transfers.rows.at(-1)?.billNo });
  const saved = again.page.state.goodsList;
  expect(saved.map((line) => [line.applyNum, line.unitName, line.deliveryPriceStr])).toEqual([
    [2000, '箱', boxPrice()],
    [1000, '块', '8.2'],
    [1000, '副', '140.8'],
  ]);
  expect(again.page.state.detail.estimatedArrivalTime).toBe('2026-05-01');
});

it('asks for the receiver and the stock of a saved transfer at once', async () => {
  // waitFor gives up after one second by default, long before the warehouses answer. The test
  // therefore passes only if the stock is asked for without waiting for them.
  await counter.delay(WAREHOUSES, 5000);
  startPage(StockAllotOrderEditMainPage, { bizBillNo: 'DB0003' });
  await vi.waitFor(async () => expect(await counter.sent(STOCK)).toHaveLength(1));
});

it('calls picked goods what the stock information does', async () => {
  const named = { sku_no: 'A1', specifications: '24 瓶装', unit: '支' };
  // Makes the stock information differ from what the picker knows, so the expected values can come
  // from nowhere else.
  await counter.alter(STOCK, ([info]) => void Object.assign(info, named));
  const { page, tap } = await open({ orderDetail: header(toThere) });
  await tap(WATER);
  expect(page.state.goodsList).toMatchObject([{ skuNo: 'A1', specifications: '24 瓶装', unit: '支' }]);
});

it('saves what is shown, also when the clerk goes back to what he has sent before', async () => {
  const transfer = transferOf('DB0003');
  transfer.status = TRANSFER_STATUS.draft;
  const { edit, draft } = await open({ bizBillNo: transfer.billNo });
  const save = (amount: number) => {
    edit(WATER, (line) => {
      line.appAmount = amount;
    });
    return draft();
  };
  // Both saves reach the clerk as network errors, with 5000 between the two times that 4000 is
  // sent. The last save must not be taken for a repeat of the first one.
  for (const amount of [4000, 5000]) {
    await counter.lose(UPDATE);
    await expect(save(amount)).rejects.toThrow('网络');
  }
  await save(4000);
  // 4 boxes of 24 bottles, in thousandths: 4 × 24 × 1000 = 96,000.
  expect(transfer.lines).toMatchObject([{ quantity: 96_000 }]);
});

it('neither shows nor sends prices to those who may not see them, and the old ones stay', async () => {
  await counter.set('deliveryPriceRight', false);
  const transfer = transfers.rows.find(({ status }) => status === 11);
  const { page, draft } = await open({ bizBillNo: transfer?.billNo });
  expect(descText(page.state)).toContain('合计预配金额 *** 元');
  await draft();
  const { business_order_items: lines } = await lastSent(UPDATE);
  // Checked first, because an empty list would also contain no prices.
  expect(lines).toHaveLength(2);
  // Searching the text finds the field at any depth, and also when its value is null.
  expect(JSON.stringify(lines)).not.toContain('delivery_price_str');
  expect(transfer?.lines.map(({ price }) => price)).toEqual([95, 520]);
});

it('does not open before it knows whether the clerk may see prices: none would be sent', async () => {
  await counter.lose(PRICE_RIGHT);
  // The header is complete and just the question about the price right is lost, so a start error
  // shows that the page waits for that answer.
  const page = startPage(StockAllotOrderEditMainPage, { orderDetail: header(toThere) });
  await vi.waitFor(() => expect(page.state.start.error?.message).toContain('网络'));
});

it('counts scans as far as the sender has the goods, in the unit that they come in', async () => {
  const { page, scan } = await open({ orderDetail: header(toHere) });
  // Rounded, since 47 bottles are 1.9583 boxes, that is 1958.33 thousandths.
  const amounts = () => page.state.goodsList.map(({ skuId, applyNum }) => [skuId, Math.round(applyNum)]);
  // Their barcode is also the serial number of something else.
  const { barcode } = goods.get(CRACKERS);
  // Two scans at the same time must both count and end up in one line with 2000.
  await Promise.all([scan(barcode), scan(barcode)]);
  // Three boxes would be 72 bottles, but the sender has 47, so the line stops at 1958.
  for (const _ of [1, 2, 3]) await scan(goods.get(WATER).barcode);
  expect(amounts()).toEqual([
    [WATER, 1958],
    [CRACKERS, 2000],
  ]);
  const [water] = page.state.goodsList;
  // The stock stays in thousandths of a bottle while the price is that of a box.
  expect([water?.stockAmount, water?.deliveryPriceStr]).toEqual([47_000, boxPrice()]);
  const sounds = (await counter.calls('retail_scanner_channel')).map(({ method }) => method);
  expect(sounds.filter((sound) => sound === 'playVoiceError')).toHaveLength(1);

  // Goods that this store has and the sender lacks: scanning them must add no line, as the
  // sender's stock is what counts.
  const toothpaste = goods.rows.find(({ id }) => stockOf(THERE, id) === 0 && stockOf(HERE, id) > 0);
  await scan(toothpaste?.barcode ?? '');
  expect(amounts()).toHaveLength(2);
  await expect(scan('SH-0001')).rejects.toThrow('仅支持sku码/spu码');
});

it('takes no goods before the price type: they would be lost once the clerk says who sends them', async () => {
  const { page, scan } = await open({});
  const problem = '请先选择配销价类型';
  await expect(scan(goods.get(WATER).barcode)).rejects.toThrow(problem);
  const { unavailableText } = stockAllotOrderEditConvert(allotVariants.apply).picker?.(page.state) ?? {};
  // The goods have stock, so the text can only be about the price type; the picker and the scanner
  // must give the same reason.
  expect(unavailableText?.(new GoodsSpuModel({ stockNum: 1000 }))).toBe(problem);
});

// After the name come the number of questions set for the booking task, the delay of the header's
// answers in milliseconds, the water left THERE and HERE, and the toast. One box moves 24,000:
// 47,000 becomes 23,000 and 288,000 becomes 312,000.
it.each([
  ['booked at the third question', 2, 0, [23_000, 312_000], '提交成功'],
  ['never booked', 99, 0, [47_000, 288_000], '调拨单出库失败，请手动确认出库'],
  ['asked for while the network hangs', 99, 59_000, [47_000, 288_000], '调拨单出库失败，请手动确认出库'],
])(
  'a quick transfer that is %s is made once, within a minute',
  async (_, questions, late, stocks, message) => {
    await counter.set('taskQuestions', questions);
    for (let asked = 0; asked < 10; asked++) await counter.delay(HEADER, late);
    const quick = header({ ...toHere, businessType: StockAllotType.inner });
    const { tap, edit, commit } = await open({ orderDetail: quick });
    await tap(WATER);
    edit(WATER, use('箱'));
    // Only now, so that opening and editing run on real time; of the timers, just the timeouts are
    // faked.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    // Not awaited, because it can finish only when the clock is moved on below. 61 seconds are one
    // more than the minute in which the clerk must have an answer.
    void commit();
    await vi.advanceTimersByTimeAsync(61_000);
    vi.useRealTimers();
    await vi.waitFor(async () => expect(await counter.toasts()).toEqual([message]));
    expect([stockOf(THERE, WATER), stockOf(HERE, WATER)]).toEqual(stocks);
    // Asking again about the booking must never create the transfer a second time.
    expect(await counter.sent(CREATE)).toHaveLength(1);
  },
);

it('copies a finished transfer whole, at the prices of today', async () => {
  const long = transfers.rows.find(({ lines }) => lines.length === 120);
  const { page, commit } = await open({ bizBillNo: long?.billNo, orderRenew: true });
  expect(page.state.goodsList).toHaveLength(120);
  // The day when the old one should be there is over.
  await commit();
  expect(await counter.toasts()).toEqual(['请选择期望送达时间']);
  const detail = copyWith(page.state.detail, { estimatedArrivalTime: '2099-01-01' });
  page.dispatch(OrderEditAction.update({ detail }));
  // An empty message from the server has to be replaced by a text of the page's own.
  await counter.refuse(CREATE, { code: 500, message: '' });
  await expect(commit()).rejects.toThrow('提交失败');
  await counter.lose(CREATE);
  await expect(commit()).rejects.toThrow('网络');
  // Counted after the lost answer: that request has already made its row, so the retry must not
  // add another.
  const count = transfers.rows.length;
  await commit();
  expect(transfers.rows).toHaveLength(count);
  // The copy is a new transfer and must not go out under the number of the old one.
  expect(await lastSent(CREATE)).not.toHaveProperty('biz_bill_no');
});

// Each row gives the editor, whether quick transfers are switched on, and the type the copy must
// get. Only the general editor with the switch on keeps it quick; the send and accept editors make
// it ordinary even then.
it.each([
  [StockAllotOrderEditMainPage, true, StockAllotType.inner],
  [StockAllotOrderEditMainPage, false, StockAllotType.between],
  [StockAllotSendOrderEditMainPage, true, StockAllotType.between],
  [StockAllotAcceptOrderEditMainPage, true, StockAllotType.between],
])('copies a quick transfer as one only where page and shop allow it (%#)', async (editor, isOn, type) => {
  await counter.set('SUPPLY/stock_inner_allot_config', isOn);
  Object.assign(transferOf('DB0002'), { type: TRANSFER_TYPE.quick, arrival: '2099-01-01' });
  const { page } = await startEditor(editor, { bizBillNo: 'DB0002', orderRenew: true });
  expect(page.state.detail).toMatchObject({ businessType: type, estimatedArrivalTime: '2099-01-01' });
});

it('lets a draft that was a quick transfer become an ordinary one once those are off', async () => {
  await counter.set('SUPPLY/stock_inner_allot_config', false);
  const quick = header({ ...toThere, businessType: StockAllotType.inner });
  const { page, tap, draft } = await open({ orderDetail: quick });
  await tap(WATER);
  await expect(draft()).rejects.toThrow('快速调拨设置已关闭');
  // The header is handed in unchanged, so the new type comes from onModifyBasic itself and not
  // from the clerk.
  const { onModifyBasic } = stockAllotOrderEditConvert(allotVariants.apply);
  const changes = await onModifyBasic?.(page.state, page.state.detail, null);
  expect(changes?.detail?.businessType).toBe(StockAllotType.between);
});

it.each([
  ['a draft without a price type', { status: 11, priceType: null }],
  ['a transfer in review without a day of arrival', { status: 1, arrival: null }],
])('takes another header for %s', async (_, saved) => {
  Object.assign(transferOf('DB0002'), saved);
  const { page } = await open({ bizBillNo: 'DB0002' });
  const { initReceiptView } = stockAllotOrderEditConvert(allotVariants.apply);
  // `missing` names what keeps the header from being accepted; null means that the gap in the
  // saved transfer does not block it.
  const { missing } = initReceiptView(page.state, () => {});
  expect(missing).toBeNull();
});

it('opens with all lines of a draft, or says why not', async () => {
  const long = transfers.rows.find(({ lines }) => lines.length === 120);
  if (long) long.status = 11;
  await counter.delay(LINES, 50);
  const page = startPage(StockAllotOrderEditMainPage, { bizBillNo: long?.billNo });
  await vi.waitFor(async () => expect(await counter.sent(LINES)).toHaveLength(1));
  // Set once the first request for lines is on its way. The list must then stay empty, so that a
  // draft is not taken for whole when some of its lines could not be loaded.
  await counter.refuse(LINES, { code: 500, message: '系统繁忙' });
  await vi.waitFor(() => expect(page.state.start.error?.message).toBe('系统繁忙'));
  expect(page.state.goodsList).toEqual([]);
});

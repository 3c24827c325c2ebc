/*
 * Tests the receiving of a transfer from the opened page to the booked stock, with the demo host
 * answering for the server. `open` sends goods from one store and opens the transfer in the other;
 * the tests then scan, edit and commit, and look at the request, the stock or the transfer's
 * status. The last two tests need no page and work on lines alone.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { revertOrder } from '@/counter/shop/stock/book_order';
import { goods } from '@/counter/shop/stock/goods';
import { revertTransfer, sendTransfer } from '@/counter/shop/stock/move_transfer';
import { SERIAL_STATE, serials } from '@/counter/shop/stock/serials';
import { stockOf } from '@/counter/shop/stock/stock_of';
import { receivedOf, sentOf, transferOf } from '@/counter/shop/stock/transfers';
import { InOutLotCode } from '@/stock_common_plugin/feature/inout/model/in_out_lot_code';
import { AddGoodsMode } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import { AllotInGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_in_goods';
import { mergeLines } from '@/stock_common_plugin/feature/stock_allot/model/merge_lines';
import { copyWith } from '@/toolkit/page_store';
import { countScan } from '../../../common/in_out_edit/count_scan';
import { OrderEditAction } from '../../../common/widget/stock_receipt/edit_main';
import { startEditor } from '../../../common/widget/stock_receipt/edit_main/start_editor';
import { AllotInOrderEditMainPage } from './allot_in_order_edit_main_page';
import { allotInRules } from './allot_in_rules';

/**
 * Goods leave HERE, and the page runs in THERE, so that is where stock must rise.
 */
const [HERE, THERE] = [41001, 41002];
const [APPLES, BANANAS, MILK, WATER, HEADPHONES] = [800001, 800002, 800012, 800015, 800026];
const HEADER = 'korvex.retail.stock.biz.stockallot.api/1.0.0/queryone';
const LINES = 'korvex.retail.stock.search.interorder.items/1.0.0/search';
const RECEIVE = 'korvex.retail.scm.create.syncreceiving/1.0.0';
const { addByList, addByScan } = AddGoodsMode;

interface Options {
  mode?: AddGoodsMode;
  differences?: boolean;
  /** Goods that are ordered in 箱 of so many. */
  boxes?: Record<number, number>;
}

/** Opens what this store has sent to the other one, as that one does. */
async function open(
  sent: { skuId: number; quantity: number; lot?: string; serial?: string }[],
  { mode = addByList, differences = false, boxes = { [WATER]: 24 } }: Options = {},
) {
  // Settings and altered answers have to be in place before `startEditor`, because the page reads
  // them while it opens.
  const counter = demoHost();
  await counter.set('store', THERE);
  await counter.set('SUPPLY/allot_discrepancy_config', differences);
  // Whatever key is asked for, the stored number is this mode, so the page opens in it.
  await counter.answer('qel_persistence_plugin/getInt', mode);
  await counter.alter(HEADER, (header) => void delete header.biz_bill_no);
  // Goods with serial numbers can have lots, too.
  await counter.alter(LINES, ({ items }) => {
    // `||=` adds the flag to goods with serial numbers and leaves other goods as they are. Such
    // lines must still be answered by serial number, which is why `buildCommitGoodsList` tests for
    // that first.
    for (const item of items) item.is_lot_code_item ||= item.is_serial_item;
  });
  const transfer = transferOf('DB0003');
  // One order line per SKU, however many lots or serial numbers were sent: the five entries of
  // `mixed` make three lines.
  const skuIds = [...new Set(sent.map(({ skuId }) => skuId))];
  // `holds` is turned into thousandths, so 24 becomes 24,000. A caller's `boxes` replace the
  // default entirely: with only headphones given, the water line has no order unit.
  for (const [skuId, holds] of Object.entries(boxes))
    goods.get(skuId).orderUnits = [{ id: 2, name: '箱', holds: holds * 1000 }];
  // Each line orders the same quantity, whatever is sent, so the amounts expected below follow
  // from the sending and not from the order.
  transfer.lines = skuIds.map((skuId) => ({
    ...{ skuId: goods.get(skuId).id, quantity: 1000, price: null },
    orderUnit: skuId in boxes ? '箱' : null,
  }));
  // A new serial number must be in the sender's stock before it can be sent; one that exists
  // already is not added twice.
  for (const { skuId, serial: serialNo } of sent)
    if (serialNo && !serials.rows.some((one) => one.serialNo === serialNo))
      serials.add({ skuId, serialNo, warehouseId: HERE, state: SERIAL_STATE.inStock });
  const items = sent.map(({ skuId: sku_id, quantity, lot: lot_code, serial: serial_no }) => ({
    ...{ sku_id, lot_code, serial_no, stock_out_num_str: String(quantity) },
  }));
  sendTransfer(transfer, { items });
  const { page, scan, commit } = await startEditor(AllotInOrderEditMainPage, { bizBillNo: 'DB0003' });
  // Rounds to whole thousandths before dividing: 29 瓶 in a 箱 of 24 read as 1.208.
  const amounts = () => page.state.goodsList.map(({ appAmount }) => Math.round(appAmount) / 1000);
  const items_ = async () => ((await counter.sent(RECEIVE)) as { items: object[] }[])[0]?.items;
  return { counter, page, scan, amounts, commit, sentItems: items_, transfer };
}

/**
 * Covers goods with lots, with serial numbers and with neither. Milk adds up to 3 + 2 = 5, the
 * headphones to 2.
 */
const mixed = [
  { skuId: MILK, quantity: 3, lot: 'NN2401' },
  { skuId: MILK, quantity: 2, lot: 'NN2402' },
  { skuId: HEADPHONES, quantity: 1, serial: 'EJ2401' },
  { skuId: HEADPHONES, quantity: 1, serial: 'EJ2402' },
  { skuId: WATER, quantity: 29 },
];

it.each([addByList, addByScan])(
  'receives all as it was sent, where differences are not allowed',
  async (mode) => {
    const { amounts, scan, commit, transfer, counter } = await open(mixed, { mode });
    // Scan mode starts empty. Where no differences are allowed, two scans of milk leave the 5 that
    // were sent, not 2. Headphones and water are never scanned, yet must be booked in full below.
    if (mode === addByScan) {
      expect(amounts()).toEqual([]);
      await scan(goods.get(MILK).barcode);
      await scan(goods.get(MILK).barcode);
      expect(amounts()).toEqual([5]);
    } else expect(amounts()).toEqual([5, 2, 1.208]);
    const before = [MILK, HEADPHONES, WATER].map((skuId) => stockOf(THERE, skuId));
    // The first commit ends in a network error and the clerk tries again. Stock must then have
    // risen by the sent quantities just once: 5 milk are 5000, not 10,000.
    await counter.lose(RECEIVE);
    await expect(commit()).rejects.toThrow('网络');
    await commit();
    const after = [MILK, HEADPHONES, WATER].map((skuId, at) => stockOf(THERE, skuId) - (before[at] ?? 0));
    expect(after).toEqual([5000, 2000, 29_000]);
    expect(transfer.status).toBe(6);
  },
);

it.each([false, true])(
  'receives things with serial numbers that were ordered in 箱: %s',
  async (differences) => {
    const { amounts, commit, counter, transfer } = await open(mixed, {
      differences,
      boxes: { [HEADPHONES]: 4 },
    });
    // Two headphones are half a 箱 of 4. Water has no 箱 in this test and shows its 29 directly. As
    // nothing differs, both settings let the commit through without a reason.
    expect(amounts()).toEqual([5, 0.5, 29]);
    await commit();
    expect((await counter.toasts()).at(-1)).toMatch('成功');
    expect(transfer.status).toBe(6);
  },
);

const packed = Array.from({ length: 200 }, (_, at) => ({
  ...{ skuId: HEADPHONES, quantity: 1, serial: `EJ${3000 + at}` },
}));

// In the second case 24 瓶 fill one 箱, hence the 1, and the headphones stand at 0. A serial line
// without numbers adds no item to the request, and the transfer must still be completed.
it.each([
  ['200 things, whose serial numbers fill their page', packed, [200]],
  [
    'what has come, though other goods went without a serial number',
    [
      { skuId: HEADPHONES, quantity: 0 },
      { skuId: WATER, quantity: 24 },
    ],
    [0, 1],
  ],
])('receives %s', async (_, sent, expected) => {
  const { counter, amounts, commit, transfer } = await open(sent);
  expect(amounts()).toEqual(expected);
  // The server may say nothing of what it has booked.
  await counter.alter(RECEIVE, () => null);
  await commit();
  expect(transfer.status).toBe(6);
});

it('shows what is on its way once the sender has taken the transfer back and sent more', async () => {
  const { counter, page, amounts, commit, transfer } = await open([{ skuId: WATER, quantity: 24 }]);
  // A photo, a remark and a time stand for what the clerk has entered before the sender's change.
  // `detail` is a new object, so the page's state changes only through the dispatch.
  const detail = { ...page.state.detail, attachment: ['a.png'] };
  detail.orderDetail = copyWith(detail.orderDetail, { remark: '晚到', receivingGoodsTime: 5000 });
  page.dispatch(OrderEditAction.update({ detail }));
  const before = stockOf(THERE, WATER);

  // The first sending has to be looked up before it is undone. Transfer and order are both
  // reverted, then 48 are sent in place of 24, so the page now shows goods that are no longer on
  // their way.
  const sent = sentOf(transfer) ?? expect.fail('nothing was sent');
  revertTransfer(sent);
  revertOrder(sent);
  sendTransfer(transfer, { items: [{ sku_id: WATER, stock_out_num_str: '48' }] });
  // This commit must only renew the page: the 48 瓶 appear as 2 箱, the clerk's entries stay, and no
  // stock is booked.
  await commit();
  expect((await counter.toasts()).at(-1)).toBe('单据已被其他人修改，请核对后再提交');
  expect(amounts()).toEqual([2]);
  expect(stockOf(THERE, WATER)).toBe(before);
  const entered = { attachment: ['a.png'], orderDetail: { remark: '晚到', receivingGoodsTime: 5000 } };
  expect(page.state.detail).toMatchObject(entered);
  // With the right goods on the page the same call books them: 48,000 thousandths, along with the
  // photo, remark and time entered earlier.
  await commit();
  expect(stockOf(THERE, WATER)).toBe(before + 48_000);
  expect(receivedOf(transfer)).toMatchObject({ photos: ['a.png'], remark: '晚到', businessTime: 5000 });
});

it('counts scans up to what was sent, takes serial numbers whole, and answers each lot', async () => {
  const { counter, page, amounts, scan, commit, sentItems } = await open(
    [...mixed, { skuId: APPLES, quantity: 2 }, { skuId: BANANAS, quantity: 0 }],
    { mode: addByScan, differences: true },
  );
  // One serial number brings in the line with both headphones. The unknown number is refused, milk
  // with its two lots stays at 0, and the third scan of apples exceeds the 2 that were sent.
  await scan('EJ2402');
  await expect(scan('EJ2399')).rejects.toThrow('该唯一码不属于单据中的商品');
  await scan(goods.get(MILK).barcode);
  for (let count = 0; count < 3; count++) await scan(goods.get(APPLES).barcode);
  expect(amounts()).toEqual([2, 0, 2]);
  // Cutting the start of each method name leaves the outcome, one per scan in the order of
  // scanning: headphones, unknown number, milk, then three times apples.
  const sounds = (await counter.calls('retail_scanner_channel')).map(({ method }) => method.slice(9));
  expect(sounds).toEqual(['Success', 'Error', 'Error', 'Success', 'Success', 'Error']);

  const reason = { discrepancyType: 2, discrepancyName: '商品破损' };
  // Water was never scanned and is not on the page, so its line comes from `originalItems`. The
  // copy keeps `receiveNone` from changing what was sent.
  const water = page.state.originalItems
    .find(({ skuId }) => skuId === WATER)
    ?.copy()
    .receiveNone();
  const milk = page.state.goodsList.find(({ skuId }) => skuId === MILK)?.copy();
  if (!water || !milk) expect.fail('no lines');
  const explained = [Object.assign(milk, reason), Object.assign(water, reason)];
  // Replaces the milk line and adds the water line, each now with a reason, so the commit has
  // nothing left to ask.
  page.dispatch(OrderEditAction.insertOrUpdateList({ goodsList: explained }));
  await commit();
  const none = { stock_num_str: '0.0', discrepancy_type: 2 };
  // Items follow the order of sending, not of scanning. Both milk lots are answered with 0.0
  // although nothing was counted, water is given in 箱 as well, and bananas need no reason, since 0
  // were sent and 0 came.
  expect(await sentItems()).toMatchObject([
    { ...none, lot_code: 'NN2401' },
    { ...none, lot_code: 'NN2402' },
    ...['EJ2401', 'EJ2402'].map((serial_no) => ({ serial_no, stock_num_str: '1.0' })),
    { ...none, order_unit: '箱', order_unit_actual_in_num_str: '0', transform_times: 24_000 },
    { sku_id: APPLES, stock_num_str: '2.0' },
    { sku_id: BANANAS, stock_num_str: '0.0' },
  ]);
});

it('makes one line of two of the same SKU', () => {
  const line = (actualOutNum: number) => new AllotInGoods({ skuId: 1, applyNum: 1000, actualOutNum });
  // Both quantities are added up: 1000 + 1000 ordered, 1000 + 500 sent.
  expect(mergeLines([line(1000), line(500)])).toMatchObject([{ applyNum: 2000, actualOutNum: 1500 }]);
});

// The first scan adds a whole 箱, the second what is left: 5 of 24 瓶, or 0.208. In the other case
// the rest is 0.01 of 20, or 0.0005, less than a thousandth, so one scan must already settle the
// line.
it.each([
  ['29 瓶 in a 箱 of 24', 29_000, 24_000, ['1', '0.208']],
  ['20.01 千克 in a 箱 of 20', 20_010, 20_000, ['1']],
])('has no difference once all has been scanned: %s', (_, sent, transformTimes, scans) => {
  // The lot starts with nothing counted and the whole sending as its surplus, written in units:
  // 29,000 becomes "29".
  const lot = new InOutLotCode({ lotCode: 'A', stockNumStr: '0', surplusNumStr: String(sent / 1000) });
  const line = new AllotInGoods({
    ...{ skuId: 1, isLotCodeItem: true, appLotCodes: [lot], actualOutNum: sent },
    ...{ isMultiUnit: true, unit: '瓶', orderUnit: '箱', transformTimes },
  }).setUpAllotDefaultMultiUnitFromOrder();
  // The scans run one after another on the same line, which `countScan` changes; the difference
  // checked next is what all of them leave.
  expect(scans.map(() => countScan(line, null, allotInRules).added)).toEqual(scans);
  expect(line.difference).toBe(0);
});

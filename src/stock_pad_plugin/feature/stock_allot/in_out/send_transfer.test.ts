/*
 * Tests sending a transfer against the demo shop, from single lines up to the whole editor page.
 * The first cases build lines by hand and check the proposed amounts and the items made of them.
 * The others open the page through open(), scan or dispatch changes, commit, and then compare the
 * requests, toasts and stock that the demo host has recorded. Quantities are in thousandths, so
 * 1000 is one piece.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { moment } from '@/counter/shop/shop';
import { goods } from '@/counter/shop/stock/goods';
import { stockOf } from '@/counter/shop/stock/stock_of';
import { sentOf, transferOf, transfers } from '@/counter/shop/stock/transfers';
import { InOutLotCode } from '@/stock_common_plugin/feature/inout/model/in_out_lot_code';
import { AddGoodsMode } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import { AllotOutGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_out_goods';
import { copyWith } from '@/toolkit/page_store';
import { OrderEditAction } from '../../../common/widget/stock_receipt/edit_main';
import { startEditor } from '../../../common/widget/stock_receipt/edit_main/start_editor';
import { AllotOutOrderEditMainPage } from './allot_out_order_edit_main_page';
import { buildCommitGoodsList } from './send_transfer';

/**
 * The store whose stock goes down when a transfer is sent.
 */
const HERE = 41001;
const [APPLES, MILK, WATER, CHOCOLATE, HEADPHONES] = [800001, 800012, 800015, 800021, 800026];
const HEADER = 'korvex.retail.stock.biz.stockallot.api/1.0.0/queryone';
const LINES = 'korvex.retail.stock.search.interorder.items/1.0.0/search';
const SEND = 'korvex.retail.stock.sending.create.sync/1.1.0';
const SEARCH = 'korvex.retail.stock.search.sku.item/1.0.0/search';

/**
 * A line kept in bottles and ordered in boxes of 24, as transformTimes counts in thousandths. The
 * values of a case come last and so override these defaults.
 */
const boxed = (values: object) =>
  new AllotOutGoods({
    ...{ skuId: 1, isMultiUnit: true, unit: '瓶', orderUnit: '箱', transformTimes: 24_000 },
    ...values,
  }).setUpAllotDefaultMultiUnitFromOrder();

// Columns: the line, the proposed amount, and the most that may go, both in thousandths of a box.
// 48 bottles asked for are 2 boxes, hence 2000. With 36 bottles there, only 1.5 boxes can go,
// hence 1500, and a negative stock counts as 0. A line with lots starts at 0, because its amount
// comes from the lots chosen, but its limit is the same.
it.each([
  [{ applyNum: 48_000, sellStockCount: 288_000 }, 2000, 12_000],
  [{ applyNum: 48_000, sellStockCount: 36_000 }, 1500, 1500],
  [{ applyNum: 48_000, sellStockCount: -3000 }, 0, 0],
  [{ applyNum: 48_000, sellStockCount: 36_000, isLotCodeItem: true }, 0, 1500],
])('proposes what was asked for, as far as it is there: %j', (values, proposed, most) => {
  const line = boxed(values).initData();
  expect([line.appAmount, line.appMaxOutAmount()]).toEqual([proposed, most]);
});

it('keeps the quantity through any change of unit, and sends no more than three decimals', () => {
  // 1.1 boxes of 24 make 26.4 bottles.
  const line = boxed({ actualOutNum: 1100 });
  expect(buildCommitGoodsList([line])).toMatchObject([
    { stock_out_num_str: '26.4', order_unit_actual_out_num_str: '1.1' },
  ]);
  const [box, bottle] = line.units;
  if (!box || !bottle) expect.fail('no units');
  line.changeUnitAmount(bottle);
  // 29 bottles are 1.20833 boxes. The box figure is cut to 1.208, yet the stock figure must still
  // say 29.0 and not 28.992, which is what 1.208 boxes would give.
  line.appAmount = 29_000;
  line.changeUnitAmount(box);
  expect(buildCommitGoodsList([line])).toMatchObject([
    { stock_out_num_str: '29.0', order_unit_actual_out_num_str: '1.208' },
  ]);
  const milk = boxed({
    isLotCodeItem: true,
    appLotCodes: [new InOutLotCode({ lotCode: 'A', stockNumStr: '1' })],
  });
  // Changing the unit has to convert the chosen lots, too: one box of lot A becomes 24 bottles.
  milk.changeUnitAmount(bottle);
  expect(milk.appAmount).toBe(24_000);
  expect(buildCommitGoodsList([milk])).toMatchObject([{ lot_code: 'A', stock_out_num_str: '24.0' }]);
});

/** Opens a transfer from here to the other store. */
async function open(lines: [skuId: number, quantity: number][], mode = AddGoodsMode.addByScan) {
  const counter = demoHost();
  // The page reads from here whether goods are added by scan or taken over as a list.
  await counter.answer('qel_persistence_plugin/getInt', mode);
  // The header comes without its number, so requests that carry one depend on the number the page
  // was opened with.
  await counter.alter(HEADER, (header) => void delete header.biz_bill_no);
  // Goods with serial numbers can have lots, too.
  await counter.alter(LINES, ({ items }) => {
    for (const item of items) item.is_lot_code_item ||= item.is_serial_item;
  });
  const transfer = transferOf('DB0003');
  transfer.lines = lines.map(([skuId, quantity]) => ({ skuId, quantity, orderUnit: null, price: null }));
  const { page, scan, commit } = await startEditor(AllotOutOrderEditMainPage, { bizBillNo: 'DB0003' });
  // In whole pieces, in the order of the list on the page.
  const amounts = () => page.state.goodsList.map(({ appAmount }) => appAmount / 1000);
  return { counter, page, scan, amounts, commit, transfer };
}

it('counts each scan of its goods, however late the search, and refuses all else aloud', async () => {
  const { counter, page, scan, amounts, commit } = await open([
    [CHOCOLATE, 2000],
    [HEADPHONES, 1000],
    [MILK, 1000],
  ]);
  expect(amounts()).toEqual([]);
  // The delay makes the three scans overlap: each starts before the search of another has
  // answered. They must still end up in one line of 3.
  await counter.delay(SEARCH, 40);
  const { barcode } = goods.get(CHOCOLATE);
  await Promise.all([scan(barcode), scan(barcode), scan(barcode)]);
  expect(amounts()).toEqual([3]);
  await scan('EJ2401');
  await scan('EJ2401');
  await scan(goods.get(MILK).barcode);
  // The latest goods come first: milk, headphones, chocolate. The second scan of EJ2401 adds
  // nothing, and milk gets its line but stays at 0 until a lot is chosen.
  expect(amounts()).toEqual([0, 1, 3]);
  await expect(scan(goods.get(WATER).barcode)).rejects.toThrow('该商品在单据中不存在');
  const sounds = (await counter.calls('retail_scanner_channel')).map(({ method }) => method);
  // One sound for each of the seven scans. Three times chocolate and the first EJ2401 succeed; the
  // repeated serial number, the milk without a lot and the water that is not in the transfer do
  // not.
  expect(sounds.map((sound) => sound === 'playVoiceSuccess')).toEqual([
    ...[true, true, true, true],
    ...[false, false, false],
  ]);
  expect((await counter.sent(SEARCH))[0]).toMatchObject({ biz_bill_no: 'DB0003' });

  const before = stockOf(HERE, CHOCOLATE);
  // The answer to the first attempt is lost, so the page sees a network error and commits again.
  // The stock may go down by 3000 once, not twice.
  await counter.lose(SEND);
  await expect(commit()).rejects.toThrow('网络');
  await commit();
  expect(stockOf(HERE, CHOCOLATE)).toBe(before - 3000);
  expect(transfers.rows.find(({ billNo }) => billNo === 'DB0003')?.status).toBe(3);
  // Milk without a lot stays here.
  const [sent] = (await counter.sent(SEND)) as { items: object[] }[];
  expect(sent?.items).toMatchObject([{ serial_no: 'EJ2401' }, { stock_out_num_str: '3.0' }]);
  expect(await counter.sent('qel_persistence_plugin/setInt')).toMatchObject([{ value: 1 }]);
  expect(page.state.detail.savedRemark).toBeNull();
});

it('goes with the day and photos of this time, and without the parcel of the last one, which was taken back', async () => {
  demoHost();
  const transfer = transferOf('DB0003');
  // A parcel left over from an earlier sending. The page has to start without it, and the commit
  // has to clear it from the transfer.
  transfer.parcel = { type: 1, companyId: '102', companyName: '同城速递', number: 'TC001' };
  const { page, commit } = await startEditor(AllotOutOrderEditMainPage, { bizBillNo: 'DB0003' });
  const { orderDetail } = page.state.detail;
  expect(orderDetail).toMatchObject({ logisticsType: 0, logisticsOrderNo: null });
  const day = moment(-1);
  const detail = { orderDetail: copyWith(orderDetail, { sendingGoodsTime: day }), attachment: ['a.png'] };
  // Sets the day and the photo through the same update action that the page handles for an edit.
  page.dispatch(OrderEditAction.update({ detail: copyWith(page.state.detail, detail) }));
  await commit();
  expect(transfer.parcel).toBeNull();
  expect(sentOf(transfer)).toMatchObject({ businessTime: day, photos: ['a.png'] });
});

it('proposes no more than there is for two lines of one SKU together', async () => {
  const there = stockOf(HERE, CHOCOLATE);
  // Chocolate is asked for twice, by 2000 more than there is in total.
  const lines: [number, number][] = [
    [CHOCOLATE, there],
    [APPLES, 1000],
    [CHOCOLATE, 2000],
  ];
  const { amounts, commit } = await open(lines, AddGoodsMode.addByList);
  // Both chocolate lines show as one amount, held to the stock, so the commit below empties the
  // stock exactly and does not go under 0.
  expect(amounts()).toEqual([there / 1000, 1]);
  await commit();
  expect(stockOf(HERE, CHOCOLATE)).toBe(0);
});

it('sends nothing without anything in it, or without the right to it', async () => {
  const { counter, page, commit } = await open([[APPLES, 2000]], AddGoodsMode.addByList);
  const [apples] = page.state.goodsList;
  if (!apples) expect.fail('no line');
  // Works on a copy, so that the original line keeps its amount and can be put back for the second
  // half of the test.
  page.dispatch(OrderEditAction.update({ goodsList: [Object.assign(apples.copy(), { appAmount: 0 })] }));
  await commit();
  expect(await counter.sent(SEND)).toEqual([]);
  // Now there is an amount but no permission, so the second toast has a different reason from the
  // first.
  await counter.set('PERM_STOCK_ALLOT_OUT', false);
  page.dispatch(OrderEditAction.update({ goodsList: [apples] }));
  await commit();
  expect(await counter.toasts()).toEqual([
    '该单据商品出入库总数量不可为0，请调整后重新操作',
    '暂无权限，请联系管理员开通',
  ]);
});

/*
 * Covers the stock-in editor from a typed lot to the stock it books, and the checks on dates and
 * amounts on the way. The page tests start a demo host first, then fill the editor through actions
 * and commit or save a draft. What was sent, the toasts and the demo shop's stock show the
 * outcome. The last two tests call the checks and the scan counter directly, without a page.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { stockOf } from '@/counter/shop/stock/stock_of';
import { stockOrders } from '@/counter/shop/stock/stock_orders';
import { InOutLotCode } from '@/stock_common_plugin/feature/inout/model/in_out_lot_code';
import { StockInOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_in_order_goods';
import { checkStockTotalConstraint } from '../../common/in_out_edit/check_stock_total_constraint';
import { countScan } from '../../common/in_out_edit/count_scan';
import { BottomBarEffectAction } from '../../common/widget/stock_receipt/edit/bottom_bar_state';
import { OrderEditAction } from '../../common/widget/stock_receipt/edit_main';
import { startEditor } from '../../common/widget/stock_receipt/edit_main/start_editor';
import { checkDates } from './check_goods';
import { onInputLotCode } from './on_input_lot_code';
import { otherInRules } from './other_in_rules';
import { StockOtherInEditMainPage } from './stock_other_in_edit_main_page';

const HERE = 41001;
const [MILK, HEADPHONES] = [800012, 800026];
const CREATE = 'korvex.retail.stock.create.otherin/1.0.0';

/**
 * A new line for each call, since the tests change its lots and dates. It has neither amount nor
 * lots, so by itself it does not count as coming in.
 */
const milk = () =>
  new StockInOrderGoods({
    ...{ skuId: MILK, unit: '盒', productName: '鲜牛奶', isLotCodeItem: true },
    ...{ isShelfLifeWarning: 1, shelfLifeDays: 30 },
  });

async function open(args: Record<string, unknown> = {}) {
  return (await startEditor(StockOtherInEditMainPage, args)).page;
}

it('takes a typed lot with its dates into stock', async () => {
  const counter = demoHost();
  const line = milk();
  // NN2401 is passed as a code already in use, which is why typing it again is refused below.
  const add = (text: string) =>
    onInputLotCode(text, ['NN2401'], { line, warehouseId: HERE, goodsList: [line] });
  await expect(add('')).rejects.toThrow('请输入批号');
  await expect(add('A 1')).rejects.toThrow('批号格式错误');
  await expect(add('NN2401')).rejects.toThrow('批号不能重复');
  // The store knows this lot and has 12 of it, but the amount to bring in still starts at 0.
  expect(await add('NN2402')).toMatchObject({ content: '可用库存：12 盒', info: { stockNumStr: '0' } });
  const { info, ...item } = await add('A1');
  // A lot that the store has not had shows a dash for its stock.
  expect(item).toEqual({ code: 'A1', content: '可用库存：- 盒', isSelected: true });

  // The amount matters: a lot of 0 would be passed over by the date check.
  line.appLotCodes = [Object.assign(info, { stockNumStr: '5' })];
  const page = await open();
  page.dispatch(OrderEditAction.insertOrUpdateList({ goodsList: [line] }));
  await page.dispatch(BottomBarEffectAction.onCommit());
  // The lot has no dates yet, so the first commit must send nothing.
  expect(await counter.sent(CREATE)).toEqual([]);
  // Months count from 0, so 4 is May.
  line.updateShelfLifeProductionDate(new Date(2026, 4, 1), { lotCode: info });
  await page.dispatch(BottomBarEffectAction.onCommit());
  // The expiry date was never entered. It follows from the 30 days of shelf life with the day of
  // production as the first: 1 May gives 30 May.
  expect(await counter.sent(CREATE)).toMatchObject([
    { items: [{ lot_code: 'A1', produce_date_str: '2026-05-01', expiry_date_str: '2026-05-30' }] },
  ]);
  // Stock is kept in thousandths, so the 5 pieces are 5000.
  expect(stockOf(HERE, MILK, 'A1')).toBe(5000);
});

it('shows the line whose dates are missing', async () => {
  demoHost();
  const page = await open();
  // Needs no dates, as its shelf life is not watched. It stands first so that the test can tell
  // the faulty line from merely the first one.
  const water = new StockInOrderGoods({ skuId: 1, amountStr: '1' });
  const cheese = new StockInOrderGoods({ skuId: 2, amountStr: '1', isShelfLifeWarning: 1 });
  page.dispatch(OrderEditAction.insertOrUpdateList({ goodsList: [water, cheese] }));
  await page.dispatch(BottomBarEffectAction.onCommit());
  // Lines are selected by their uniqueId, not by skuId or position.
  expect(page.state.goods).toMatchObject({ selected: cheese.uniqueId, showError: true });
});

it('opens a draft that still lacks its dates', async () => {
  demoHost();
  const first = await open();
  // Watched goods without any date: a commit would stop here, but a draft leaves the date check
  // out.
  const things = { isSerialItem: true, appSerialNos: ['NEW1', 'NEW2'], isShelfLifeWarning: 1 };
  const goodsList = [new StockInOrderGoods({ skuId: HEADPHONES, ...things })];
  first.dispatch(OrderEditAction.insertOrUpdateList({ goodsList }));
  await first.dispatch(BottomBarEffectAction.onDraft());
  // The draft just saved is the last row of the demo orders, and its number opens it again.
  const page = await open({ bizBillNo: stockOrders.rows.at(-1)?.billNo });
  // The amount was not entered; it is the count of the two serial numbers.
  expect(page.state.goodsList).toMatchObject([{ appSerialNos: ['NEW1', 'NEW2'], appStockInAmountStr: '2' }]);
});

it('asks for the dates of a lot that has none, also in a draft that has another with dates', async () => {
  const counter = demoHost();
  const first = await open();
  const line = milk();
  // Both lots have an amount, so both count as coming in and need dates.
  line.appLotCodes = ['A1', 'A2'].map((lotCode) => new InOutLotCode({ lotCode, stockNumStr: '5' }));
  // Only A1 gets a date. The line as a whole must still fail, since one lot without dates is
  // enough.
  line.updateShelfLifeProductionDate(new Date(2026, 4, 1), { lotCode: line.appLotCodes[0] as InOutLotCode });
  first.dispatch(OrderEditAction.insertOrUpdateList({ goodsList: [line] }));
  await first.dispatch(BottomBarEffectAction.onDraft());
  const page = await open({ bizBillNo: stockOrders.rows.at(-1)?.billNo });
  await page.dispatch(BottomBarEffectAction.onCommit());
  // Only the last toast is compared, as saving the draft may have shown one before.
  expect((await counter.toasts()).at(-1)).toBe('请选择生产日期和过期日期');
  // The empty object matches any lot, so this asks for two lots and checks the date of the first
  // only.
  expect(page.state.goodsList[0]?.appLotCodes).toMatchObject([{ produceDateStr: '2026-05-01' }, {}]);
});

it('says what is wrong with dates and amounts', () => {
  // The amount is 1 unless given, because a line of 0 is not checked for dates.
  const dated = (produceDateStr: string | null, expiryDateStr: string | null, amountStr = '1') =>
    checkDates([
      new StockInOrderGoods({ skuId: 1, isShelfLifeWarning: 1, amountStr, produceDateStr, expiryDateStr }),
    ]);
  expect(dated('2026-05-01', null)).toBe('请选择生产日期和过期日期');
  expect(dated('2026-05-02', '2026-05-01')).toBe('过期日期不能早于生产日期');
  // Expiry on the day of production is allowed; only an earlier day is wrong.
  expect(dated('2026-05-01', '2026-05-01')).toBeNull();
  // With an amount of 0 the missing dates are not asked for.
  expect(dated(null, null, '0')).toBeNull();
  // Without an amount and without lots there is nothing coming in, so nothing is wrong yet.
  expect(checkDates([milk()])).toBeNull();
  const many = (amountStr: string) =>
    checkStockTotalConstraint([new StockInOrderGoods({ skuId: 1, name: '水', amountStr })]);
  // The limit itself still passes, and one more than it does not.
  expect(many('100000000')).toBe('水的库存单位数量合计不能大于99999999');
  expect(many('99999999')).toBeNull();
});

const inLot = (stockNumStr: string) => ({
  isLotCodeItem: true,
  appLotCodes: [new InOutLotCode({ lotCode: 'A1', stockNumStr })],
});

// A scan adds 1, or what is left up to 99999999. From 99999998.5 a whole piece would give
// 99999999.5, so only 0.5 is added; at the limit nothing is left and the scan is refused. Stock of
// 7 or 0 leaves room for the whole piece.
it.each([
  ['whatever the stock', { amountStr: '7' }, { added: '1' }],
  ['a lot that is new', inLot('0'), { added: '1' }],
  ['up to the limit', inLot('99999998.5'), { added: '0.5' }],
  ['not beyond', { amountStr: '99999999' }, { refused: '商品数量已达到最大库存值 99999999' }],
])('counts a scan: %s', (_, values, outcome) => {
  expect(countScan(new StockInOrderGoods({ skuId: 1, ...values }), null, otherInRules)).toEqual(outcome);
});

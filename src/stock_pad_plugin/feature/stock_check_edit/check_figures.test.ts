/*
 * Checks the figures drawn from the lines of a check: the summary text, the grouping into gain,
 * loss and even, and the price of one stock unit. The small builders at the top make lines that
 * are plain or split into lots, and the cases differ in count, book and price.
 */
import { expect, it } from 'vitest';
import { GoodsUnit } from '@/stock_common_plugin/feature/multi_unit/model/goods_unit';
import { EditableLotCode } from '@/stock_common_plugin/feature/product/model/editable_lot_code';
import { CheckOrderGoods } from '@/stock_common_plugin/feature/stock_check/model/check_goods';
import { computeTabData, descText, figuresOf, stockUnitRetailPrice } from './check_figures';

/**
 * All lines share one skuId, yet two of them are summed up as "共 2 种": the summary counts lines,
 * not different numbers.
 */
const line = (values: Partial<CheckOrderGoods>) => new CheckOrderGoods({ skuId: 1, ...values });
const counted = (realAmountStr: string, oldAmountStr: string, retailPriceStr = '10') =>
  line({ realAmountStr, oldAmountStr, retailPriceStr });
/**
 * The book stock serves as the lot code too, so lots in one line need different books. Null means
 * not counted.
 */
const lot = (appLotCodeAmount: number | null, stockNumStr: string) =>
  new EditableLotCode({ lotCode: stockNumStr, stockNumStr, appLotCodeAmount });
/**
 * The line's own book of 100 does not match its lots, so using it instead of theirs would show in
 * the results.
 */
const inLots = (...lotCodeInfos: EditableLotCode[]) =>
  line({ isLotCodeItem: true, oldAmountStr: '100', retailPriceStr: '2', lotCodeInfos });

const shown = { isBlindCheck: false, showRetailPrice: true };

// In the gain and loss case, 5 - 3 = 2 at 2.5 gives 5.00, and 4 - 1 = 3 at 10 gives 30.00. An
// uncounted line still counts as a kind but adds no loss; of the two lots only 6 - 5 = 1 at 2
// gives money.
it.each([
  ['nothing', [], { ...shown, showRetailPrice: false }, '盘点商品共 0 种，总数 0.0，盘盈 0.0 ，盘亏 0.0'],
  [
    'a blind check',
    [counted('3', '1'), counted('4', '9')],
    { ...shown, isBlindCheck: true },
    '盘点商品共 2 种，总数 7.0',
  ],
  [
    'a gain and a loss',
    [counted('5', '3', '2.5'), counted('1', '4')],
    shown,
    '盘点商品共 2 种，总数 6.0，盘盈 2.0 ，盘亏 3.0，盘盈零售金额 5.00元，盘亏零售金额 30.00元',
  ],
  [
    'what nobody has counted',
    [counted('', '8'), inLots(lot(6, '5'), lot(null, '7'))],
    shown,
    '盘点商品共 2 种，总数 6.0，盘盈 1.0 ，盘亏 0.0，盘盈零售金额 2.00元，盘亏零售金额 0.00元',
  ],
])('sums up %s', (_, lines, look, text) => expect(descText(lines, look)).toBe(text));

// The lots of mixed differ by +2, -1 and 0, so the line as a whole is a gain, while its lost 1
// joins that of short in lossAmount: 2000. The even part is 300 from the first line and 2000 from
// the third lot. The uncounted line is in no group.
it('tells lines apart by their total, and quantities lot by lot', () => {
  const even = counted('0.3', '0.30');
  const mixed = inLots(lot(3, '1'), lot(4, '5'), lot(2, '2'));
  const short = counted('0', '1');
  expect(computeTabData([even, mixed, short, counted('', '1')])).toEqual({
    ...{ normal: [even], gain: [mixed], loss: [short] },
    ...{ counted: 9300, gainAmount: 2000, lossAmount: 2000, evenAmount: 2300 },
  });
});

/**
 * conversionRule is in thousandths: 12_000 means 12 stock units in a box, so 30 becomes 2.50.
 */
const soldInBoxes = (conversionRule: number) => ({
  isMultiUnit: true,
  retailPriceStr: '30',
  unitSettings: [new GoodsUnit({ name: '箱', unitType: 1, primaryUnit: 0, conversionRule })],
});

// salePriceStr goes before retailPriceStr, a rule of 0 leaves the price undivided, and "-" falls
// back to retailPrice, where 250 fen are 2.5.
it.each([
  ['its own', { salePriceStr: '8.8', retailPriceStr: '9' }, '8.8'],
  ['that of a box of 12', soldInBoxes(12_000), '2.50'],
  ['that of a box that holds nothing', soldInBoxes(0), '30'],
  ['in fen', { retailPriceStr: '-', retailPrice: 250 }, '2.5'],
  ['none', {}, null],
])('knows the price of a stock unit: %s', (_, values, price) => {
  // Counting 3 against a book of 1 leaves a gain of 2, so the profit is twice the price. With no
  // price, Number(null) is 0, and so is the profit.
  const goods = line({ oldAmountStr: '1', realAmountStr: '3', ...values });
  expect(stockUnitRetailPrice(goods)).toBe(price);
  expect(figuresOf(goods).profit).toBe(2 * Number(price));
});

/*
 * Checks which items come out when the saved and the current lines of an order are compared, and
 * how a scanned goods becomes a line. The helpers build lines of one SKU and cut each item down to
 * its operation and stock quantity, where 1 adds, 2 updates and 3 removes. The permission to see
 * prices is a static flag that the cases share, so it is set back before each of them.
 */
import { beforeEach, expect, it } from 'vitest';
import { StockDataPermissionUtils } from '../../../common/utils/stock_data_permission_utils';
import { GoodsUnit } from '../../multi_unit/model/goods_unit';
import { Goods } from '../../product/model/goods';
import { PurchaseInOrderGoods } from '../model/purchase_in_order_goods';
import { PurchaseInRequestGoods } from '../model/purchase_in_request_goods';
import { purchaseInChanges } from './purchase_in_changes';

/**
 * Months count from 0, so 4 is May; Number turns the dates into milliseconds.
 */
const [MAY_1, MAY_2] = [new Date(2026, 4, 1), new Date(2026, 4, 2)].map(Number) as [number, number];

const mayView = (can: boolean) => {
  StockDataPermissionUtils.hasPurchasePricePermission = can;
};
/** Pages that were tested before have asked the shop. */
beforeEach(() => mayView(false));

/**
 * Amounts are in thousandths, so 10 units are 10000. The values come last and can replace the
 * amount, as inBoxes does.
 */
const lineOf = (units: number, values: Partial<PurchaseInOrderGoods> = {}) =>
  new PurchaseInOrderGoods({ skuId: 7, productName: '苹果', appPurchaseAmount: units * 1000, ...values });
const changes = (saved: PurchaseInOrderGoods[], current: PurchaseInOrderGoods[], withPrices = true) =>
  purchaseInChanges(saved, current, PurchaseInRequestGoods, { withPrices }).map(
    ({ operate_type, stock_num_str }) => [operate_type, stock_num_str],
  );

it('another date is another batch, but for those who may not see what the first has cost', () => {
  const fresh = (appProduceDate: number, appPurchasePrice: number | null) =>
    lineOf(1, { isShelfLifeWarning: 1, appProduceDate, appPurchasePrice });
  const another = [
    [3, '1'],
    [1, '1'],
  ];
  // The date differs, but the price is null where prices are sent, so the line stays one update
  // and is not split into a removal and an addition.
  expect(changes([fresh(MAY_1, null)], [fresh(MAY_2, null)])).toEqual([[2, '1']]);
  // A receipt of a purchase has its prices.
  expect(changes([fresh(MAY_1, null)], [fresh(MAY_2, null)], false)).toEqual(another);
  mayView(true);
  // A known price of 500 can go along with the new batch, so the old one is removed and the new
  // one added.
  expect(changes([fresh(MAY_1, 500)], [fresh(MAY_2, 500)])).toEqual(another);
});

it('what was typed in a unit is what has been saved of it', () => {
  const box = new GoodsUnit({ name: '箱', conversionRule: 12_500 });
  const inBoxes = (appPurchaseAmount: number) =>
    lineOf(0, { isMultiUnit: true, appCurrentOrderUnit: box, appPurchaseAmount });
  // 1235.04 × 12.5 is 15438 and 1235 × 12.5 is 15437.5, which has to count as the same stock
  // amount. In the next check 1236 gives 15450, sent as 15.45.
  expect(changes([inBoxes(1235.04)], [inBoxes(1235)])).toEqual([]);
  expect(changes([inBoxes(1235.04)], [inBoxes(1236)])).toEqual([[2, '15.45']]);
  // 20.2 for 12 are 1.683333 for one.
  const at = (appPurchasePrice: number) => [lineOf(1, { appPurchasePrice })];
  expect(changes(at(168.3333), at(2020 / 12))).toEqual([]);
});

it('of ten bought and two free, all go out, and are replaced only with their costs', () => {
  // A function, so that saved and current are separate objects with equal values.
  const both = () => [lineOf(10), lineOf(2)];
  const cheap = { appPurchasePrice: 500 };
  expect(changes([], both())).toEqual([
    [1, '10'],
    [1, '2'],
  ]);
  expect(changes(both(), both())).toEqual([]);
  const replaced = [
    [3, '10'],
    [3, '2'],
    [1, '10'],
  ];
  // Two saved lines of one SKU against a single current one are replaced as a group, which is
  // refused while the price of the new line is null.
  expect(() => changes(both(), [lineOf(10)])).toThrow('苹果在单据中有多行');
  // A receipt of a purchase has its prices.
  expect(changes(both(), [lineOf(10)], false)).toEqual(replaced);
  expect(changes(both(), [lineOf(10, cheap)])).toEqual(replaced);
});

it('a scanned goods becomes a line', () => {
  const goods = new Goods({ skuId: 7, name: '苹果', stockNum: 12_500, sellStockCount: 2500 });
  expect(PurchaseInOrderGoods.fromSkuInfo(goods)).toMatchObject({
    ...{ productName: '苹果', stockContentType: 1, appAmount: 0, stockNumStr: '12.5' },
    appStockInfo: { inSaleStockStr: '2.5' },
  });
});

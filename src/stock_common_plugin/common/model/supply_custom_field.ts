import { bool, eitherKeys, model, modelOf, snakeKeys, text } from '@/toolkit/model';

/** What the server adds to an order line: amounts as texts in yuan. */
export class SupplyCustomGoodsMap extends model(
  'SupplyCustomGoodsMap',
  eitherKeys({
    salePriceStr: text,
    orderUnitSalePriceStr: text,
    salePriceAmountStr: text,
    lastWithTaxCostStr: text,
    orderUnitLastWithTaxCostStr: text,
  }),
) {}

/** What the server adds to an order's header. */
export class SupplyCustomOrderMap extends model(
  'SupplyCustomOrderMap',
  eitherKeys(
    snakeKeys({
      totalSalePriceStr: text,
      reverted: bool,
      /** The order that took this one back. */
      revertOrderNo: text,
    }),
  ),
) {}

/** The field of the lines, and that of the headers, whose keys are in snake_case. */
export const SupplyCustomField = {
  ofGoods: { customFieldMap: modelOf(() => SupplyCustomGoodsMap) },
  ofOrder: { customFieldMap: modelOf(() => SupplyCustomOrderMap) },
};

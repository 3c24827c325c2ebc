import { any, eitherKeys, idOrText, int, model, number, shownListOf, snakeKeys, text } from '@/toolkit/model';

/** A unit in which goods can be applied for. */
export class GoodsApplyUnit extends model(
  'GoodsApplyUnit',
  eitherKeys(
    snakeKeys({
      /** A code of `GoodsMeasurementType`. */
      measureType: any,
      isPrimary: any,
      name: text,
      /** Thousandths of the stock unit in one of this unit. */
      conversionRate: int,
      withTaxDeliveryPrice: any,
      withTaxDeliveryPriceStr: text,
    }),
  ),
) {}

/**
 * Stock, prices and sales of a SKU, as far as they were asked for. `out…` is the shop that sends, `in…` the one that
 * receives. Quantities are thousandths, prices fen; what ends in `Str` is in units and yuan.
 */
export class StockInfo extends model(
  'StockInfo',
  eitherKeys(
    snakeKeys({
      /** 1 for goods with several units. */
      isMultiUnit: int,
      isShelfLifeWarning: int,
      shelfLifeDays: int,
      spuId: idOrText,
      skuId: idOrText,
      productName: text,
      productPicture: text,
      specifications: text,
      skuNo: text,
      unit: text,
      deliveryPrice: int,
      withTaxDeliveryPrice: int,
      withTaxDeliveryPriceStr: text,
      withoutTaxDeliveryPrice: int,
      withoutTaxDeliveryPriceStr: text,
      outRemainStock: int,
      inRemainStock: int,
      outSaleStock: int,
      outUnitPrice: int,
      outUnitPriceStr: text,
      inSaleStock: int,
      inUnitPriceStr: text,
      inAverageSaleNum: int,
      outSaleStockStr: text,
      outRemainStockStr: text,
      inRemainStockStr: text,
      inSaleStockStr: text,
      inLastWithTaxCostStr: text,
      inAverageSaleNumStr: text,
      salePriceStr: text,
      allocatableStockNumStr: text,
      retailPriceStr: text,
      retailPrice: number,
      /** Average sales of 7, 15 and 30 days. */
      inAvgAmountSevenStr: text,
      inAvgAmountFifteenStr: text,
      inAvgAmountThirtyStr: text,
      inSevenSumStr: text,
      inFifteenSumStr: text,
      goodApplyUnits: shownListOf(() => GoodsApplyUnit).lenient,
    }),
  ),
) {}

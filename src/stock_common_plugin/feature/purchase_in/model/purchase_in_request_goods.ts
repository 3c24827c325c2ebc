import { MapExt } from '@/common_plugin/utils/map_ext';
import type { SupplyBatchOperateType } from '../../../common/utils/batch/batch_diff_manager';
import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import type { PurchaseInOrderGoods } from './purchase_in_order_goods';

/** How much comes in, in the stock unit and in the one that it is ordered in. */
function quantityOf(line: PurchaseInOrderGoods) {
  const inStockUnit = { unit: line.unit, stock_num_str: line.stockUnitAmountStr };
  if (!line.isMultiUnit) return inStockUnit;
  const rule = line.appCurrentOrderUnit?.conversionRule ?? null;
  return {
    ...inStockUnit,
    order_unit: line.unitName,
    order_unit_num_str: line.appPurchaseAmountStr,
    order_unit_actual_in_num_str: line.appPurchaseAmountStr,
    unit_transform_times_str: rule === null ? null : StockNumberConvert.toAmountStr(rule),
  };
}

/** A price that is not known here stays out, so that the server keeps the one it has. */
function pricesOf(line: PurchaseInOrderGoods) {
  const isUnknown = line.appPurchasePrice === null;
  const shown = isUnknown ? '***' : line.appPurchasePriceStrWithFraction(6);
  return {
    ...(line.isMultiUnit && { order_unit_with_tax_cost_str: shown }),
    with_tax_cost_str: isUnknown ? null : line.appStockPurchasePriceStr,
    with_tax_amount_str: StockNumberConvert.totalPriceStrForShow(shown, String(line.appAmount / 1000), {
      fractionDigits: 4,
    }),
  };
}

/** A line of an order that is sent at once. */
export const PurchaseInRequestGoods = (
  line: PurchaseInOrderGoods,
  operate_type: SupplyBatchOperateType | null = null,
) =>
  MapExt.present({
    sku_id: line.skuId,
    sku_no: line.skuNo,
    product_name: line.productName ?? line.name,
    ...quantityOf(line),
    ...(line.isMultiUnit && {
      order_amount: StockNumberConvert.toStockAmount(line.appPurchaseAmountStr),
      unit_transform_times: line.appCurrentOrderUnit?.conversionRule,
    }),
    ...pricesOf(line),
    produce_date_str: line.appProduceDateStr,
    operate_type,
    remark: line.remark,
  });

/** A line of an order that is sent in parts. Its price is that of the purchase. */
export const PurchaseInItemCommitRequest = (
  line: PurchaseInOrderGoods,
  operate_type: SupplyBatchOperateType,
) =>
  MapExt.present({
    sku_id: line.skuId,
    ...quantityOf(line),
    is_multi_unit: line.isMultiUnit ? 1 : 0,
    produce_date_str: line.appProduceDateStr,
    remark: line.remark,
    operate_type,
  });

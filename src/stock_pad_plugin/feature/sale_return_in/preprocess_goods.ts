/*
 * Turns the items of a customer's return into lines for the editor and merges those that share a
 * SKU. Sums are made in thousandths and turned back into text. A missing SKU stops the whole
 * conversion, because merging goes by it.
 */
import { ServiceError } from '@/qel_net_plugin';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { thousandthsOf } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_goods';
import type { SaleReturnInOrderItemModel } from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_order_detail';
import { SaleReturnInOrderGoods } from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_order_goods';

const { toAmountStr } = StockNumberConvert;

/** A line of what a customer has brought back. It counts as good where nothing else has to be said. */
export function transformToGoods(item: SaleReturnInOrderItemModel): SaleReturnInOrderGoods {
  const { skuId, skuNo, productName, specifications, unit, pictureUrl, returnNum } = item;
  const { isSerialItem, isLotCodeItem } = item;
  // The text wins over the number, which counts in thousandths: 5000 becomes '5'. With neither,
  // the estimate stays null and nothing counts as good.
  const estimateNumStr = item.returnNumStr ?? (returnNum === null ? null : toAmountStr(returnNum));
  if (!skuId) throw new ServiceError({ message: '无法找到商品' });
  return new SaleReturnInOrderGoods({
    ...{ skuId, skuNo, productName, specifications, unit, pictureUrl, isSerialItem, isLotCodeItem },
    estimateNumStr,
    goodAmountStr: isSerialItem || isLotCodeItem ? '0' : (estimateNumStr ?? '0'),
  });
}

/** The lines as they are edited: one for each SKU. */
export function preprocessGoods(lines: readonly SaleReturnInOrderGoods[]): SaleReturnInOrderGoods[] {
  // A Map keeps the order of insertion, so a merged line stays where its SKU first appeared.
  const bySku = new Map<unknown, SaleReturnInOrderGoods>();
  for (const line of lines) {
    const first = bySku.get(line.skuId);
    // Later amounts are added to the first line of the SKU, which is a copy, so the caller's lines
    // keep theirs.
    if (first) addTo(first, line);
    else bySku.set(line.skuId, line.copy());
  }
  return [...bySku.values()];
}

/**
 * Adds a line to the first of its SKU: '1.5' and '2' are summed as 1500 + 2000 and come out as
 * '3.5'.
 */
function addTo(
  first: SaleReturnInOrderGoods,
  { estimateNumStr, goodAmount, lossAmount }: SaleReturnInOrderGoods,
) {
  first.estimateNumStr = toAmountStr(thousandthsOf(first.estimateNumStr) + thousandthsOf(estimateNumStr));
  first.goodAmount += goodAmount;
  first.lossAmount += lossAmount;
}

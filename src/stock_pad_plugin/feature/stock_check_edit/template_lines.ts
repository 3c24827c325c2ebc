import { ListExt } from '@/common_plugin/utils/list_ext';
import { ServiceError } from '@/qel_net_plugin';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { CheckOrderGoods } from '@/stock_common_plugin/feature/stock_check/model/check_goods';
import type { CheckTemplateGoodsItem } from '@/stock_common_plugin/feature/stock_check/model/check_template';

/** Here, and nowhere else, the server says yes with a 2. */
const isYes = (flag: number | null) => flag === 2;

/**
 * The lines of a template, one for each goods: counted in the first of two, it would be written off by the second. Goods
 * without an id would all be one, and the server would refuse the whole check.
 */
export function templateLines(items: readonly CheckTemplateGoodsItem[]): CheckOrderGoods[] {
  const unknown = items.filter(({ skuId }) => !skuId).map(({ productName }) => productName ?? '-');
  if (unknown.length > 0) throw new ServiceError({ message: `无法找到商品：${unknown.join('、')}` });
  return ListExt.distinctBy(items, ({ skuId }) => skuId).map(templateLine);
}

/** A line for a goods of a template. Of what nobody touches there is none: a check of the whole shop finds all losses. */
function templateLine(item: CheckTemplateGoodsItem): CheckOrderGoods {
  const { skuNo, skuCode, productName, specifications, unit, unitSettings } = item;
  const { retailPriceStr, retailPrice } = item;
  const stockNumStr = StockNumberConvert.toAmountStr(item.stockNum);
  const line = new CheckOrderGoods({
    ...{ skuNo, skuCode, productName, specifications, unitSettings, retailPriceStr, retailPrice },
    skuId: item.skuId ?? 0,
    spuId: item.spuId ?? 0,
    unit: unit ?? '',
    photoUrl: item.pictureUrl,
    stockNum: item.stockNum ?? 0,
    stockNumStr,
    oldAmountStr: stockNumStr,
    isSerialItem: isYes(item.isSerialItem),
    isLotCodeItem: isYes(item.isLotCodeItem),
    isMultiUnit: isYes(item.isMultiUnit),
    realAmountStr: '0',
  });
  line.afterRead();
  return line;
}

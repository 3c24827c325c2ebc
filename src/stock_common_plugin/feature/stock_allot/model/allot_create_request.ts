import { MapExt } from '@/common_plugin/utils/map_ext';
import { decimalOf } from '@/toolkit/decimal';
import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import type { AllotApplyGoods } from './allot_apply_goods';
import { AllotPriceType, StockAllotStatus } from './allot_enum';
import type { AllotOrder } from './allot_order';

const { toAmountStr } = StockNumberConvert;

interface AllotCreateOptions {
  /** A saved transfer is changed; else it is a new one. */
  isUpdate: boolean;
  isCommit: boolean;
  /** The clerk sees delivery prices, and so may set them. */
  hasPermission: boolean;
  /** Goods can be asked for that the sender doesn't have. */
  canAllotNoStock: boolean;
}

const goodsRequest = (line: AllotApplyGoods, hasPrices: boolean) => {
  const { isMultiUnit, applyNum, stockAmount, stockPriceStr } = line;
  return MapExt.present({
    sku_id: line.skuId,
    product_name: line.productName,
    specifications: line.specifications,
    sku_no: line.skuNo,
    unit: line.unit,
    apply_num: stockAmount,
    apply_num_str: toAmountStr(stockAmount),
    is_multi_unit: isMultiUnit ? 1 : 0,
    ...(isMultiUnit && {
      order_unit: line.unitName,
      order_unit_apply_num_str: toAmountStr(applyNum),
      unit_transform_times_str: toAmountStr(line.unitTimes * 1000),
    }),
    // What the clerk could not see is no price.
    delivery_price_str: hasPrices && decimalOf(stockPriceStr ?? '') ? stockPriceStr : null,
  });
};

/** A transfer as the server takes it, but for the number that tells requests apart. */
export function AllotCreateRequest(
  order: AllotOrder,
  lines: readonly AllotApplyGoods[],
  { isUpdate, isCommit, hasPermission, canAllotNoStock }: AllotCreateOptions,
) {
  const hasPrices = order.priceType === AllotPriceType.transferPrice && hasPermission;
  return {
    from_lpn_id: order.fromLpnId,
    to_lpn_id: order.toLpnId,
    business_type: order.businessType ?? -1,
    business_order_items: lines.map((line) => goodsRequest(line, hasPrices)),
    remark: order.remark,
    commit_status: isCommit ? 1 : 0,
    estimated_arrival_time: order.estimatedArrivalTime,
    need_check_out_num: !isUpdate && !canAllotNoStock,
    biz_bill_no: isUpdate ? order.bizBillNo : null,
    price_type: order.priceType ?? AllotPriceType.costPrice,
    pending_check_edit: order.status === StockAllotStatus.checkPending,
  };
}

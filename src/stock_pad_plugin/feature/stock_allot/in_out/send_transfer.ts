/*
 * Turns the edited lines of a transfer into the items of a send request and posts it. sendTransfer
 * takes addresses, parcel and photos from the detail and leaves the goods to buildCommitGoodsList,
 * which splits lines by serial number or lot and has itemOf express each part in the stock unit
 * and in the ordered unit. Amounts are thousandths until they become text.
 */
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { thousandthsOf } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_goods';
import { GoodsUnitType } from '@/stock_common_plugin/feature/multi_unit/model/goods_unit';
import type { AllotInOutGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_in_out_goods';
import type { AllotOutGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_out_goods';
import {
  type StockOutGoods,
  StockOutService,
} from '@/stock_common_plugin/feature/stock_out/service/out_service';
import { type AllotInOutOrder, changedRemark } from './allot_in_out_order';

const { decimalText, toAmountStr } = StockNumberConvert;

/** How many thousandths of the stock unit one of the unit holds that the line was ordered in; null when nobody says. */
export const orderUnitRule = ({ unitSettings, orderUnit }: AllotInOutGoods) =>
  unitSettings?.find(({ name, unitType }) => name === orderUnit && unitType !== GoodsUnitType.sale)
    ?.conversionRule ?? null;

/** `amount`: in thousandths of the current unit. */
function itemOf(line: AllotOutGoods, amount: number, code: Partial<StockOutGoods> = {}): StockOutGoods {
  const stockAmount = line.stockAmountOf(amount);
  const rule = orderUnitRule(line);
  // While the line still stands in the ordered unit, its own amount is the exact figure and needs
  // no conversion.
  const ordered = line.unitName === line.orderUnit ? decimalText(amount) : null;
  // Otherwise it is worked out from the stock amount: 29 bottles at 24 to the box are 29_000 *
  // 1000 / 24_000 = 1208.33, sent as 1.208. Without a rule the text is empty.
  const converted = rule ? toAmountStr((stockAmount * 1000) / rule) : '';
  // The caller's code is spread last so that it replaces the null of lot_code or serial_no.
  return {
    sku_id: line.skuId,
    unit: line.unit,
    stock_out_num_str: decimalText(stockAmount),
    order_unit: line.isMultiUnit ? line.orderUnit : null,
    order_unit_actual_out_num_str: line.isMultiUnit ? (ordered ?? converted) : null,
    lot_code: null,
    serial_no: null,
    ...code,
  };
}

/** Each lot and each serial number goes by itself; lots that nobody has chosen stay here. */
export function buildCommitGoodsList(lines: readonly AllotOutGoods[]): StockOutGoods[] {
  return lines.flatMap((line) => {
    // One serial number is one piece of the stock unit, but itemOf expects the current unit: with
    // unitTimes 24 that is 1000 / 24 thousandths of a box. appAmount plays no part here.
    if (line.isSerialItem)
      return line.appSerialNos.map((serial_no) => itemOf(line, 1000 / line.unitTimes, { serial_no }));
    // Goods without codes make one item, even when the amount is 0.
    if (!line.isLotCodeItem) return itemOf(line, line.appAmount);
    // A lot without a code is dropped, so a line on which no lot was chosen adds no item at all.
    const lots = line.appLotCodes.filter(({ lotCode }) => lotCode);
    return lots.map(({ lotCode, stockNumStr }) =>
      itemOf(line, thousandthsOf(stockNumStr), { lot_code: lotCode }),
    );
  });
}

/** Takes the goods out of stock, on their way to the other store. */
export function sendTransfer({ detail, goodsList, openRequests }: AllotInOutOrder<AllotOutGoods>) {
  const { orderDetail, attachment } = detail;
  const { fromLpnId, toLpnId, bizBillNo, sendingGoodsTime } = orderDetail;
  return StockOutService.createSyncSendOrder({
    from_lpn_id: fromLpnId,
    to_lpn_id: toLpnId,
    warehouse_id: fromLpnId,
    order_type: 3,
    source_order_no: bizBillNo,
    sending_goods_time: DateFormatUtils.toDate(sendingGoodsTime),
    items: buildCommitGoodsList(goodsList),
    attachment_photos: attachment,
    logistics_company_id: orderDetail.logisticsCompanyId,
    logistics_company_name: orderDetail.logisticsCompanyName,
    logistics_order_no: orderDetail.logisticsOrderNo,
    logistics_type: orderDetail.logisticsType,
    remark: changedRemark(detail),
    openRequests,
  });
}

/*
 * Turns the header of a transfer into labelled rows and names the first entry that is still
 * missing before its goods can be sent or received. Both functions take the side's `way` and
 * `timeField`, so the same code serves either direction.
 */
import { StockPermUtils } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import {
  StockReceiptEditBasicInfoBuilder as Builder,
  type StockReceiptEditBasicInfo,
} from '../../../common/widget/stock_receipt/edit_main';
import { type AllotInOutOrderInfoState, type AllotInOutSide, isByScan } from './allot_in_out_order';

type Side = Pick<AllotInOutSide<never>, 'way' | 'timeField'>;

/** What is sent or received, and how. */
export function buildAllotInOutBasicInfo(
  detail: AllotInOutOrderInfoState,
  { way, timeField }: Side,
): StockReceiptEditBasicInfo[] {
  const { orderDetail, attachment } = detail;
  const carrier = { label: '发货方式', value: orderDetail.logisticsType === 1 ? '物流发货' : '无需物流' };
  return [
    { label: '调拨单号', value: orderDetail.bizBillNo ?? '-' },
    { label: '仓库门店', value: orderDetail.fromLpnName ?? '-' },
    { label: '调拨到', value: orderDetail.toLpnName ?? '-' },
    Builder.businessTime(`${way}日期`, orderDetail[timeField]),
    { label: `${way}方式`, value: `${isByScan(detail) ? '扫码' : '清单'}${way}` },
    ...(StockPermUtils.isNewSupplyChain
      ? []
      : [...(way === '出库' ? [carrier] : []), Builder.attachment(`${way}凭证`, attachment, '查看凭证')]),
    Builder.remark(orderDetail.remark),
  ];
}

/** What the clerk still has to say. */
export function missingOf(
  { orderDetail }: AllotInOutOrderInfoState,
  { way, timeField }: Side,
): string | null {
  const { logisticsType, logisticsOrderNo, logisticsCompanyName } = orderDetail;
  // No time, 0 and anything below count as not chosen. The date comes before the carrier, and one
  // message is given at a time.
  if (!((orderDetail[timeField] ?? 0) > 0)) return `请选择${way}日期`;
  // Only sending with `logisticsType` 1 needs a carrier, and then both the number and the
  // company's name.
  const needsCarrier = way === '出库' && logisticsType === 1;
  return needsCarrier && !(logisticsOrderNo && logisticsCompanyName) ? '请补全物流信息' : null;
}

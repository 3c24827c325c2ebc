import { bool, codeOf, id, int, listOf, model, modelOf, record, text } from '@/toolkit/model';
import { OfflineOrderRefundStatus, OfflineOrderStatus, OfflineOrderType } from './offline_codes';
import { OrderItemVO, PromotionVO } from './offline_order_goods';

export class MemberVO extends model('MemberVO', {
  buyerId: id,
  name: text,
  mobile: text,
  cardNo: text,
  earnedPoints: int,
}) {}

const SaleExtraPriceVO = model('SaleExtraPriceVO', { et: int, ic: bool, ep: int, epd: text, rd: bool });

/** What the till has sold without network, as the host keeps it; amounts in fen. */
export class OfflineOrderModel extends model('OfflineOrderModel', {
  status: codeOf(OfflineOrderStatus, OfflineOrderStatus.unknown),
  refundStatus: codeOf(OfflineOrderRefundStatus, OfflineOrderRefundStatus.unknown),
  lpnId: id,
  shopId: id,
  payWay: int,
  payWayName: text,
  payWayDesc: text,
  orderNo: text,
  payment: int,
  promotionAmount: int,
  originAmount: int,
  changeAmount: int,
  realAmount: int,
  createTime: int,
  cashierId: text,
  saleId: id,
  cashierName: text,
  saleName: text,
  consumerAddress: text,
  consumerAddressId: text,
  extra: record(text.required),
  isPayCompleted: bool,
  serialNo: text,
  type: codeOf(OfflineOrderType, OfflineOrderType.unknown),
  deviceId: text,
  remark: text,
  payTime: int,
  /** By this number the host knows the order. */
  lxOrderNo: text,
  requestId: text,
  member: modelOf(() => MemberVO),
  promotionInfos: listOf(() => PromotionVO),
  orderItemInfos: listOf(() => OrderItemVO),
  epr: listOf(() => SaleExtraPriceVO),
  /** Of all goods, before anything was taken off. */
  changedOriginalPrice: int,
}) {}

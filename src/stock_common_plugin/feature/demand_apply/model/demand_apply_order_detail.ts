import {
  bool,
  codeOf,
  eitherKeys,
  idOrText,
  int,
  listOf,
  model,
  shownListOf,
  snakeKeys,
  text,
} from '@/toolkit/model';
import { SupplyCustomField } from '../../../common/model/supply_custom_field';
import { SettlementWay } from '../../vendor/model/settlement_way';
import { DemandApplyOrderGoods } from './demand_apply_order_goods';
import {
  ApplyPriceType,
  DemandApplyOrderPaymentStatus,
  DemandApplyOrderStatus,
} from './demand_apply_order_status';

/** What an application and its row in the list both have. Times are in milliseconds, texts in units or yuan. */
const applicationFields = {
  bizBillNo: text,
  status: codeOf(DemandApplyOrderStatus, null),
  paymentStatus: codeOf(DemandApplyOrderPaymentStatus, null),
  settlementWay: codeOf(SettlementWay, SettlementWay.unknow),
  createdAt: int,
  operatorName: text,
  estimatedArrivalTime: text,
  /** How many SKUs. */
  itemsNum: int,
  /** The shop that is asked. */
  toLpnId: idOrText,
  toLpnName: text,
  /** 1 is the cost price, 2 one that is set for the application. */
  priceType: int,
};

/** An application for goods, with its lines. */
export class DemandApplyOrderDetail extends model(
  'DemandApplyOrderDetail',
  eitherKeys(
    snakeKeys({
      ...SupplyCustomField.ofOrder,
      ...applicationFields,
      itemsCountStr: text,
      paymentNo: text,
      businessTime: int,
      remark: text,
      refusedReason: text,
      totalApplyAmountStr: text,
      totalDeliveryAmountStr: text,
      totalAllocatedAmountStr: text,
      totalAllocatedNumStr: text,
      withTaxTotalPriceStr: text,
      businessOrderItems: listOf(() => DemandApplyOrderGoods),
      templateNo: text,
      templateName: text,
      allotPriceType: codeOf(ApplyPriceType),
      enableAction: bool,
    }),
  ),
) {}

export class DemandApplyOrderItem extends model(
  'DemandApplyOrderItem',
  eitherKeys(
    snakeKeys({ ...applicationFields, totalWithTaxAmountStr: text, totalApplyNumStr: text, extInfo: text }),
  ),
) {}

/** A page of applications, with how many there are of some states. */
export class DemandApplyOrderPage extends model(
  'DemandApplyOrderPage',
  eitherKeys(
    snakeKeys({
      toCheckNum: int,
      waitCommitNum: int,
      checkSuccessNum: int,
      deliveringNum: int,
      items: shownListOf(() => DemandApplyOrderItem),
    }),
  ),
) {}

/** How the contract with the supplier stands; no status when nothing is known. */
export class DeliveryContractPolicy extends model('DeliveryContractPolicy', { status: text }) {}

import { callServer } from '@/qel_net_plugin';
import { DeliveryContractPolicy } from '../model/demand_apply_order_detail';

/** What can be done with an application for goods while it is only looked at. */
export const DemandApplySimpleService = {
  /** Asks for the payment of an application. */
  payForMoney: (biz_bill_no: string) =>
    callServer('korvex.retail.stock.goodsapply.payment/1.0.0/create', { biz_bill_no }, () => {}),

  /** Voids an application. */
  closeOrder: (biz_bill_no: string) =>
    callServer('korvex.retail.stock.biz.goodsapply.api/1.0.0/close', { biz_bill_no }, () => {}),

  queryDeliveryContractStatus: () =>
    callServer('korvex.retail.stock.config.delivery.contract.status/1.0.0/query', {}, (result) =>
      DeliveryContractPolicy.fromJson(result),
    ),
};

/*
 * Asks the server for the three lists that the settings page loads, and turns each reply into
 * models. The switches and mark payments come whole, while coupons are asked for by page number.
 */
import { callServer } from '@/qel_net_plugin';
import { SymbolPayConfigListModel } from '../model/mark_pay_model';
import { PayToolSwitchDataModel } from '../model/payment_way';
import { PlatformCouponPage } from '../model/platform_coupon_pay_model';

export const QuickPaymentSettingService = {
  /** Fewer coupons on a page say that it is the last. */
  pageSize: 29,

  getPayToolSwitch: () =>
    callServer('korvex.retail.trade.core.api.service.pay.paytoolswitch.get/1.0.0', {}, (result) =>
      PayToolSwitchDataModel.fromJson(result),
    ),

  getSymbolPayConfig: () =>
    callServer(
      'korvex.retail.trade.symbolpayconfig.get/1.0.0',
      { symbol_pay_options: { with_mark_pay_credit: true } },
      (result) => SymbolPayConfigListModel.fromJson(result).symbolPayConfigList,
    ),

  // The page size must be the shared `pageSize`, as the end of the list is judged by it. A null
  // result is read as an empty object.
  getPlatformCoupons: (pageNo: number) =>
    callServer(
      'korvex.retail.third.list.activity/1.0.0',
      {
        page_no: pageNo,
        page_size: QuickPaymentSettingService.pageSize,
        third_channel_type: 5,
        scene: 'checkout-verify',
        kq_activity_status: 0,
        third_activity_status: 1,
      },
      (result) => PlatformCouponPage.fromJson(result ?? {}),
    ),
};

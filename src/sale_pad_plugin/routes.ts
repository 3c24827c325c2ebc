import { lazyPage, type RouteTable } from '@/toolkit/page_container';
import { pageOf } from '@/toolkit/page_store';

/** The sale pages: the tables of the features, merged. */
export const saleRouters: RouteTable = {
  '//sale/vantu_call_up_page': lazyPage(async () => pageOf((await import('./feature/telephone/telephone_page')).TelephoneCallUpPage)),
  '//sale/deposit_goods': lazyPage(async () => pageOf((await import('./feature/deposit_goods/deposit/deposit_page')).DepositPage)),
  '//sale/deposit_scan_page': lazyPage(async () => (await import('./feature/deposit_goods/deposit_scan_page')).DepositScanPage),
  '//sale/sub_print_rule_select': lazyPage(async () => (await import('./feature/sub_order_select/sub_order_select_page')).SubOrderSelectPage),
  '//sale/quick_pay_config': lazyPage(async () => pageOf((await import('./feature/quick_payment_setting/quick_payment_setting_page')).QuickPaymentSettingPage)),
};

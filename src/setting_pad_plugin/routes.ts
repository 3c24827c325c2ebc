import { lazyPage, type RouteTable } from '@/toolkit/page_container';
import { pageOf } from '@/toolkit/page_store';

/** The device-setting pages. */
export const settingConnectRouters: RouteTable = {
  '//device/transfer_table_print_rule_add': lazyPage(async () => pageOf((await import('./feature/transfer_table_print_rule_add/transfer_table_print_rule_add_page')).TransferTableTicketPrintRuleAddPage)),
};

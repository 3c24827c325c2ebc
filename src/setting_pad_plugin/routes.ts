import { lazyPage, type RouteTable } from '@/toolkit/page_container';
import { pageOf } from '@/toolkit/page_store';

/** The device-setting pages. */
export const settingConnectRouters: RouteTable = {
  '//device/transfer_table_print_rule_add': lazyPage(async () => pageOf((await import('./feature/transfer_table_print_rule_add/transfer_table_print_rule_add_page')).TransferTableTicketPrintRuleAddPage)),
  '//device/ai_tag_template_select': lazyPage(async () => pageOf((await import('./feature/guided_setup/ai_add_tag_template_page')).AiAddTagTemplatePage)),
  '//device/ai_create_rule_result': lazyPage(async () => pageOf((await import('./feature/guided_setup/ai_add_rule_result_page')).AiAddRuleResultPage)),
  '//device/ai_test_result_result': lazyPage(async () => pageOf((await import('./feature/guided_setup/ai_add_test_print_result_page')).AiAddTestPrintResultPage)),
  '//device/hd/ai_add_print_succeed': lazyPage(async () => pageOf((await import('./feature/guided_setup/ai_add_print_succeed_page')).AiAddPrintSucceedPage)),
  '//device/hd/ai_add_print_error': lazyPage(async () => (await import('./feature/guided_setup/ai_add_print_error_page')).aiAddPrintErrorPage),
  '//device/ai_select_ticket_type': lazyPage(async () => pageOf((await import('./feature/guided_setup/ai_add_print_select_ticket_page')).AiAddPrintSelectTicketPage)),
  '//remote/remote_control_page': lazyPage(async () => pageOf((await import('./feature/remote/remote_control_page')).RemoteControlPage)),
};

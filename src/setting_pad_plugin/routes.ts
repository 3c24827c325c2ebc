import { lazyPage, type RouteTable } from '@/toolkit/page_container';
import { pageOf } from '@/toolkit/page_store';

/** The device-setting pages. */
export const settingConnectRouters: RouteTable = {
  '//device/ticket_print_rule_add_v2': lazyPage(async () => pageOf((await import('./feature/ticket_print_rule_add/ticket_print_rule_add_page')).TicketPrintRuleAddV2Page)),
  '//device/ticket_print_rule_add': lazyPage(async () => pageOf((await import('./feature/ticket_print_rule_add/ticket_print_rule_add_page')).TicketPrintRuleAddPage)),
  '//device/sub_ticket_print_rule_add': lazyPage(async () => pageOf((await import('./feature/sub_ticket_print_rule_add/sub_ticket_print_rule_add_page')).SubTicketPrintRuleAddPage)),
  '//device/tag_print_rule_add': lazyPage(async () => pageOf((await import('./feature/tag_rule_set/tag_rule_set_page')).TagRuleSetPage)),
  '//device/transfer_table_print_rule_add': lazyPage(async () => pageOf((await import('./feature/transfer_table_print_rule_add/transfer_table_print_rule_add_page')).TransferTableTicketPrintRuleAddPage)),
  '//device/ai_tag_template_select': lazyPage(async () => pageOf((await import('./feature/guided_setup/ai_add_tag_template_page')).AiAddTagTemplatePage)),
  '//device/ai_create_rule_result': lazyPage(async () => pageOf((await import('./feature/guided_setup/ai_add_rule_result_page')).AiAddRuleResultPage)),
  '//device/ai_test_result_result': lazyPage(async () => pageOf((await import('./feature/guided_setup/ai_add_test_print_result_page')).AiAddTestPrintResultPage)),
  '//device/hd/ai_add_print_succeed': lazyPage(async () => pageOf((await import('./feature/guided_setup/ai_add_print_succeed_page')).AiAddPrintSucceedPage)),
  '//device/hd/ai_add_print_error': lazyPage(async () => (await import('./feature/guided_setup/ai_add_print_error_page')).aiAddPrintErrorPage),
  '//device/ai_select_ticket_type': lazyPage(async () => pageOf((await import('./feature/guided_setup/ai_add_print_select_ticket_page')).AiAddPrintSelectTicketPage)),
  '//remote/remote_control_page': lazyPage(async () => pageOf((await import('./feature/remote/remote_control_page')).RemoteControlPage)),
  '//device/setting/wifi/course': lazyPage(async () => pageOf((await import('./feature/printer_connect/printer_connect_page')).PrinterConnectPage)),
  '//device/setting/add/device': lazyPage(async () => (await import('./feature/add_device/add_device_page')).addDevicePage),
  '//device/v2/setting/printer': lazyPage(async () => pageOf((await import('./feature/printer_setting_v2/printer_setting_v2_page')).PrinterSettingV2Page)),
  '//device/setting/hang_order_receipt_auto_print': lazyPage(async () => pageOf((await import('./feature/auto_print/auto_print_and_random_no_page')).AutoPrintAndRandomNoPage)),
  '//device/setting/random_serial_no': lazyPage(async () => pageOf((await import('./feature/auto_print/auto_print_and_random_no_page')).AutoPrintAndRandomNoPage)),
  '//device/print_rule_choose': lazyPage(async () => pageOf((await import('./feature/print_rule_select/print_rule_select_page')).PrintRuleSelectPage)),
  '//device/v2/receipt_list': lazyPage(async () => pageOf((await import('./feature/receipt_list/receipt_list_page')).ReceiptListV2Page)),
  '//device/printer_setting_v3': lazyPage(async () => pageOf((await import('./feature/printer_setting_v3/printer_setting_page')).PrinterSettingV3Page)),
};

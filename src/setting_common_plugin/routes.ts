import { lazyPage, type RouteTable } from '@/toolkit/page_container';
import { pageOf } from '@/toolkit/page_store';

/** The device-setting pages that phones have, too. */
export const settingRouters: RouteTable = {
  '//device/setting/ticket': lazyPage(async () => pageOf((await import('./feature/ticket_setting/small_ticket_setting/small_ticket_setting_page')).SmallTicketSettingPage)),
  '//device/scanner_printer_connect': lazyPage(async () => (await import('./feature/device_scan/device_scan_page')).deviceScanPage),
  '//device/printer/add': lazyPage(async () => pageOf((await import('./feature/printer_add/printer_add_page')).PrinterAddPage)),
  '//device/setting/printer': lazyPage(async () => pageOf((await import('./feature/ticket_setting/printer_setting/printer_setting_page')).PrinterSettingPage)),
};

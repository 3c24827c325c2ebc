/*
 * Shows the scanner for a cloud printer's code and decides where the scanned text goes. When the
 * opener asked for the raw result, the page closes with the text as it was read. Otherwise the
 * text is split into key and number, and the page that adds the printer takes the scanner's place.
 * On both ways a result of false keeps the scanner open.
 */
import { CustomScanWidget } from '@/common_plugin/widget/custom_scan_widget/custom_scan_widget';
import { QelNavigator } from '@/qel_route_plugin';
import { KQToast } from '@/qelkitplugins_ui';
import { any, model, text } from '@/toolkit/model';
import { closePage, openPage, type PageBuilder } from '@/toolkit/page_container';
import { SettingGlobal } from '../../common/definition/setting_global';
import { DeviceUtils } from './device_utils';

const REFUSED = '设备不支持或码非法';

class DeviceScanArguments extends model('DeviceScanPage', {
  printerName: text.or(''),
  hideManualInputEntry: any,
  /** Hands the code back to the page that asked for it. */
  returnRawScanResult: any,
}) {}

/** Reads the code on a cloud printer, and goes on to bind it. */
export const deviceScanPage: PageBuilder = (_, args) => (
  <DeviceScanPage args={DeviceScanArguments.fromJson(args ?? {})} />
);

function DeviceScanPage({ args: { printerName, ...args } }: { args: DeviceScanArguments }) {
  // Only the boolean true selects the hand-back; the argument may hold any value, and a 1 or a
  // text goes on to bind.
  const onCode = (code: string, page: Element) =>
    args.returnRawScanResult === true ? handBack(page, code) : bind(page, printerName, code);
  const typeIt = {
    text: '手动输入',
    open: (page: Element) => openPage(page, '//device/printer/add', { printerName }),
  };
  return (
    <CustomScanWidget
      scanHint="扫一扫"
      onCode={onCode}
      aside={args.hideManualInputEntry === true ? undefined : typeIt}
    />
  );
}

function handBack(page: Element, code: string) {
  if (code) return closePage(page, { code });
  KQToast.show(page, REFUSED);
  return false;
}

/** False to let the user scan another code. */
function bind(page: Element, printerName: string, scanned: string) {
  let printer: ReturnType<typeof DeviceUtils.splitKeyAndCode>;
  try {
    // JSON that breaks off halfway throws here, so the user may scan again. A text that is read
    // but lacks its key or number gets past this and ends in the refusal below.
    printer = DeviceUtils.splitKeyAndCode(printerName, scanned);
  } catch {
    KQToast.show(page, REFUSED);
    return false;
  }
  const { key, code } = printer;
  if (key && code) {
    // Replaces the scanner instead of opening on top of it, so going back does not lead to the
    // camera.
    void QelNavigator.pushReplacement('//device/printer/add', { printerName, key, code }, page);
    return;
  }
  KQToast.show(null, REFUSED);
  closePage(page);
  trackRefused(printerName, scanned);
}

const trackRefused = (name: string, scanned: string) =>
  SettingGlobal.deviceTrackEvent(
    {
      printBizTypeKey: 'addPrinterTrack',
      name,
      state: '0',
      stateDesc: '扫码校验失败',
      connectType: 'WIFI',
      // The rest may be the printer's key.
      scannerCode: scanned.slice(0, 4),
    },
    '添加打印机',
  );

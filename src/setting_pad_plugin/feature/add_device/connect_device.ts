/*
 * Leads a device to the page or channel that connects it, according to its `way`. Each branch
 * hands back the promise of the call it makes, so the caller can wait for it whichever way was
 * taken.
 */
import { RetailPrinterSettingChannel } from '@/common_plugin/service/channel/retail_printer_setting_channel';
import { QelNavigator } from '@/qel_route_plugin';
import { type Anchor, openPage } from '@/toolkit/page_container';
import type { Device } from './device_catalogue';
import { PrinterType } from './printer_type';

const USB_HINT = '请先参照教程将打印机通过USB连接到收银设备';
const BLUETOOTH_HINT = '如果当前设备支持蓝牙连接，可以通过蓝牙连接进行连接';

/** Opens the page that connects a device of the catalogue. */
export function connectDevice(anchor: Anchor, device: Device): Promise<unknown> {
  const { way, printerName, printerType, pagerType, isTagPrint = false } = device;
  // The device names its type by key, while the pages take the value behind it: for GPrinter58
  // that is 94.
  const type = PrinterType[printerType];
  switch (way) {
    case 'bluetooth':
      return QelNavigator.push('//device/connect_bt', {
        printerName,
        type,
        pagerType,
        // A scale is no printer.
        blueToothFilter: printerType !== 'autoda',
        isTagPrint,
        source: 'vantu',
      });
    case 'form':
      return openPage(anchor, '//device/printer/add', { printerName, xinyeCloud: true });
    case 'network':
      return RetailPrinterSettingChannel.jumpNetworkConnectPage({
        printerName,
        type,
        pagerType,
        source: 'vantu',
        printerType: 0,
      });
    // Takes USB and the ways that have no case above, as both lead to the same tutorial page. USB
    // turns on the tutorial check and the Bluetooth connection and fills both hints; the others
    // get false and null.
    default: {
      const isUsb = way === 'usb';
      return openPage(anchor, '//device/setting/wifi/course', {
        printerName,
        checkTutorial: isUsb,
        showHint: true,
        hintContent: isUsb ? USB_HINT : null,
        hintContentSecond: isUsb ? BLUETOOTH_HINT : null,
        btConnect: isUsb,
        showBottomBtn: true,
        networkConnect: false,
        deviceType: type,
        pagerType,
        isTagPrint,
      });
    }
  }
}

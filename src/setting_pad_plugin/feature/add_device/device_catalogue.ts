import { PrinterName } from '@/setting_common_plugin/feature/printer_add/printer_name';
import type { DeviceKind } from '../../common/widget/device_picture';
import type { PrinterType } from './printer_type';

/**
 * How a device is connected: on the host's page for Bluetooth or for the network, by the form of a cloud printer, or by
 * a course that leads on to the right one. `usb` devices have a course that ends with Bluetooth.
 */
type Way = 'bluetooth' | 'network' | 'form' | 'course' | 'usb';

/** A device that the shop can connect. */
export interface Device {
  title: string;
  /** The model, as the next page knows it. */
  printerName: string;
  modelCode: string;
  size?: '58mm' | '80mm';
  printerType: PrinterType;
  /** A second brand that it is found under. */
  filterType?: PrinterType;
  /** The host's number of the paper. */
  pagerType: number;
  way: Way;
  picture: DeviceKind;
  isTagPrint?: boolean;
  isRecommend?: boolean;
  /** Its page in the hardware shop. */
  product?: string;
}

const cloud = (brand: PrinterType, title: string, printerName: string, modelCode: string): Device => ({
  title,
  printerName,
  modelCode,
  size: printerName.includes('80mm') ? '80mm' : '58mm',
  printerType: brand,
  pagerType: 0,
  way: 'course',
  picture: 'receipt',
});

const bluetooth = (
  printerType: PrinterType,
  title: string,
  printerName: string,
  modelCode: string,
): Device => ({
  title,
  printerName,
  modelCode,
  size: '58mm',
  printerType,
  pagerType: 16,
  way: 'bluetooth',
  picture: 'bluetooth',
});

const label = (type: PrinterType, brand: PrinterType, title: string, name: string, code: string): Device => ({
  title,
  printerName: name,
  modelCode: code,
  printerType: type,
  filterType: brand,
  pagerType: 16,
  way: 'usb',
  picture: 'label',
  isTagPrint: true,
});

const network = (
  type: PrinterType,
  brand: PrinterType,
  title: string,
  name: string,
  code: string,
): Device => ({
  title,
  printerName: name,
  modelCode: code,
  size: '80mm',
  printerType: type,
  filterType: brand,
  pagerType: 16,
  way: 'network',
  picture: 'network',
});

const { ym58, ym80, ymclp180, feie58, feie80, yilian58, yilian80, xinye_cloud, xinye_cloud_tag } =
  PrinterName;

export const deviceCatalogue: readonly Device[] = [
  { ...cloud('ym', '映美云打印机', ym58, 'MCP-56'), isRecommend: true, product: 'ym58' },
  { ...cloud('ym', '映美云打印机', ym80, 'MCP-330'), isRecommend: true, product: 'ym80' },
  {
    ...cloud('ym', '映美标签打印机', ymclp180, 'CLP-180'),
    picture: 'label',
    isTagPrint: true,
    product: 'ymclp180',
  },
  cloud('feie', '飞鹅云打印机', feie58, 'FP-V58W'),
  cloud('feie', '飞鹅云打印机', feie80, 'N80WC'),
  cloud('yilian', '易联云打印机', yilian58, 'K4,6,7'),
  cloud('yilian', '易联云打印机', yilian80, 'W1'),
  { ...cloud('xinye', '芯烨云打印机', xinye_cloud, 'XP-C58H'), way: 'form' },
  {
    ...cloud('xinye', '芯烨云标签机', xinye_cloud_tag, 'XP-T271U'),
    size: undefined,
    way: 'form',
    picture: 'label',
    isTagPrint: true,
  },
  label('gprinterTag', 'gprinter', 'GPrinter标签机', 'GPrinterTag', '2120TF'),
  label('hyPrinter', 'gprinter', '汉印标签机', '汉印标签机', 'T310BT'),
  bluetooth('gprinter', 'GPrinter蓝牙打印机', 'GPrinter58', ''),
  bluetooth('xinye', '芯烨蓝牙打印机', '芯烨 58mm', 'XP-58IINT'),
  bluetooth('sprt', 'SPRT蓝牙打印机', 'SPRT58', 'SP-POS58IV'),
  { ...bluetooth('sprt', 'SPRT蓝牙打印机', 'SPRT80', 'SP-POS88V'), size: '80mm', pagerType: 24 },
  label('sprt_tag', 'sprt', 'SPRT标签机', 'SP-TL21', 'SP-TL21'),
  network('xinye_network', 'xinye', '网口打印机（芯晔）', '芯烨 XP-N160II', 'XP-N160II'),
  {
    ...network('sprt_network', 'sprt', '网口打印机（SPRT）', 'SPRT 网口打印机', 'SP-POS887'),
    size: undefined,
    pagerType: 24,
  },
  network('epson_network', 'epson_network', '网口打印机（EPSON）', 'EPSON TM-T83III', 'TM-T83III'),
  {
    ...bluetooth('autoda', '蓝牙电子秤', 'AutoDa', 'AutoDa'),
    size: undefined,
    pagerType: 0,
    picture: 'scale',
  },
];

/** For a printer that isn't in the catalogue. */
export const commonPrinters: readonly Device[] = [
  bluetooth('common_bt_printer', '通用蓝牙打印机', '通用蓝牙打印机', '通用蓝牙打印机'),
  network('common_lnet_printer', 'common_lnet_printer', '通用网口打印机', '通用网口打印机', '通用网口打印机'),
];

/** Those of a brand; null for all. */
export const devicesOf = (brand: PrinterType | null) =>
  deviceCatalogue.filter(
    ({ printerType, filterType }) => !brand || printerType === brand || filterType === brand,
  );

/*
 * Lets the app's printer pages test, bind, connect and change the demo's printers. The records are
 * changed in place, so each call meets the state that the last one left. Printers are found by id
 * or by equipment number, depending on what the page sends. The replies are booleans, objects or
 * JSON text by method, and that form is part of what the app relies on.
 */
import { writeJson } from '@/toolkit/host_link';
import { backCamera } from '../host/camera';
import { openNativePage } from '../host/native_pages';
import { print } from '../host/printer';
import { setting } from '../host/settings';
import { twin } from '../host/twin';
import { addPrinter, printerOf, printers } from '../shop/devices/printers';
import { chooseOption } from '../view/native_dialogs';

const newPrintFlow = setting({ name: 'newPrintFlow', domain: '设备', title: '新打印流程', initial: true });
const autoPrint = setting({
  name: 'hang_order_receipt_auto_print',
  domain: '设备',
  title: '挂单自动打印',
  initial: '0',
});

/** The app goes on while the host's page is open. */
const show = (name: string, args: Record<string, unknown>) => {
  void openNativePage(name, args);
  return true;
};

const NO_PRINTER = { succeed: false, message: '没有找到这台打印机' };

export default twin('retail_printer_setting_channel', {
  test_Print: ({ template, equipmentNumber, printData }) => {
    const printer = printerOf(equipmentNumber);
    // Only a known printer that is disconnected fails the test. An unknown one still prints, with
    // the name and size that the app sent in `printData`.
    if (printer && !printer.connected) return false;
    print(template === 'test-tag' ? '标签测试页' : '小票测试页', [
      ['打印机', printer?.name ?? printData?.printerName ?? '-'],
      ['设备号', equipmentNumber || '-'],
      ['纸张', `${printData?.printSize ?? printer?.paperWidth ?? 58}mm`],
      '打印正常',
    ]);
    return true;
  },

  save_print_type_and_rule_change: ({ printId, name, equipmentTypeId, printPurpose, paperWidth }) => {
    const printer = printers.find(printId);
    // All four fields are overwritten together, so one that the page leaves out ends up undefined.
    // The purpose 1001 is what makes a tag printer.
    if (printer)
      Object.assign(printer, { name, equipmentTypeId, isTagPrinter: printPurpose === 1001, paperWidth });
    return printer !== undefined;
  },

  showSelectDialog: ({ title, options, initialIndex }) => chooseOption(title, options, initialIndex),
  print_new_process: () => newPrintFlow.value,
  update_shop_config_keys: ({ hang_order_receipt_auto_print }) => {
    autoPrint.value = hang_order_receipt_auto_print;
  },

  /** One page names the printer by its number and sends a width, the other by its id and sends a text like "80mm". */
  setting_printer_size: ({ equipmentNumber, paperWidth, deviceId, selectItem }) => {
    // Only a number that is left out leads to the search by id; an empty one is still looked up as
    // a number.
    const printer = equipmentNumber === undefined ? printers.find(deviceId) : printerOf(equipmentNumber);
    if (!printer) return false;
    // There are just two widths: "80mm" is read as 80, while "76mm" or a text without a number
    // becomes 58. A `paperWidth` that was sent goes before the text.
    printer.paperWidth = (paperWidth ?? Number.parseInt(selectItem, 10)) === 80 ? 80 : 58;
    return true;
  },

  change_local_print_status: ({ deviceId, status }) => {
    const printer = printers.find(deviceId);
    // Any status other than 1 switches local printing off.
    if (printer) printer.printsLocalOrders = status === 1;
    return writeJson(printer ? { succeed: true } : NO_PRINTER);
  },

  save_local_printer: ({ name, equipment_number, equipment_type }) => {
    const printer = printerOf(equipment_number);
    // An unknown number changes nothing, and the app gets no reply that would tell.
    if (printer) Object.assign(printer, { name, equipmentTypeId: equipment_type });
  },

  cancel_printer_task: ({ deviceId }) =>
    writeJson(printers.find(deviceId) ? { succeed: true, message: '已清空打印任务' } : NO_PRINTER),

  change_printer_connect_status: ({ deviceId }) => {
    const printer = printers.find(deviceId);
    if (!printer) return writeJson(NO_PRINTER);
    // One call serves both ways, so sending it twice leaves the printer as it was. The reply
    // carries the new state.
    printer.connected = !printer.connected;
    const message = printer.connected ? '连接成功' : '已断开连接';
    return writeJson({ succeed: true, currentConnect: printer.connected, message });
  },

  connect_wifi_device_v2: ({ code, key, name }) => {
    if (!code || !key) return { succeed: false, message: '请输入设备码和密钥' };
    // Keeps equipment numbers unique among printers bound here, since `printerOf` finds a printer
    // by that number alone.
    if (printerOf(code)) return { succeed: false, message: '该设备已经绑定' };
    // Width and kind are read off the name: '标签80' becomes a tag printer with a width of 80, a
    // name with neither part a receipt printer with 58.
    const printer = addPrinter({
      name: name || '云打印机',
      equipmentNumber: code,
      deviceKey: key,
      paperWidth: name.includes('80') ? 80 : 58,
      isTagPrinter: name.includes('标签'),
    });
    return { succeed: true, message: '绑定成功', isTagPrint: printer.isTagPrinter, printId: printer.id };
  },

  is_back_camera: () => backCamera.value,
  jump_network_connect_page: (printer) => show('网络打印机连接', printer),
  open_setting_course_url: ({ urlString }) => void show('教程', { urlString }),
  open_web_page: ({ urlString, title }) => void show(title || '网页', { urlString }),
});

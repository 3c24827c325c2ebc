/*
 * Lists the device pages for the counter's menu, with the arguments that the host would pass.
 * Those about a printer mostly point to a fixed id in the demo shop. Where the arguments read the
 * shop or a setting, they do so inside `args`, so a change made at the counter shows at the next
 * opening.
 */
import { readSetting } from '../host/settings';
import { printers } from '../shop/devices/printers';
import { menuGroup } from './pages';

/**
 * Turns a printer of the demo shop into the shape that the printer settings expect. The width gets
 * its unit, so 58 becomes "58mm", and the switch for local orders becomes 1 or 0.
 */
function hostPrinter(id: number) {
  const { name, equipmentNumber, deviceKey, equipmentTypeId, connected, paperWidth, printsLocalOrders } =
    printers.get(id);
  return {
    isConnected: connected,
    printerType: `${paperWidth}mm`,
    printerSizeList: ['58mm', '80mm'],
    cloudInfoId: id,
    deviceId: String(id),
    isLocalPrint: printsLocalOrders ? 1 : 0,
    isShowLocalPrintSwitch: 1,
    deviceName: name,
    connectionType: 'WIFI',
    equipmentTypeId,
    equipmentNumber,
    deviceKey,
    peripheralTypeId: '1005',
  };
}

/**
 * Groups are sorted by `order`, so 90 puts this one after those with lower numbers. A page given
 * as a bare title takes no arguments.
 */
export default menuGroup({
  title: '设备',
  order: 90,
  pages: {
    '//device/printer_setting_v3': { title: '打印设置', args: () => ({ printId: 3001 }) },
    '//device/v2/setting/printer': {
      title: '打印机设置',
      // The newer page gets all that the older one gets and some more. `paperWidth` is the plain
      // number here, beside the text with "mm" in `printerType`.
      args: () => ({
        ...hostPrinter(3001),
        printId: 3001,
        isTagPrint: false,
        newPrintFlow: readSetting('newPrintFlow', true),
        paperWidth: printers.get(3001).paperWidth,
        isShowPaperWidth: true,
      }),
    },
    '//device/setting/printer': { title: '打印机设置（旧）', args: () => hostPrinter(3002) },
    '//device/setting/add/device': '添加设备',
    '//device/printer/add': { title: '添加云打印机', args: () => ({ printerName: '映美云 58mm' }) },
    '//device/scanner_printer_connect': {
      title: '扫码添加打印机',
      args: () => ({ printerName: '飞鹅云 58mm' }),
    },
    '//device/setting/wifi/course': { title: '打印机联网', args: () => ({ printerName: '映美云 58mm' }) },
    '//device/setting/ticket': { title: '小票设置', args: () => ({ cloudInfoId: 3001, cloudType: 1 }) },
    '//device/v2/receipt_list': '小票列表',
    '//device/print_rule_choose': { title: '选择打印规则', args: () => ({ printId: 3001 }) },
    '//device/ticket_print_rule_add_v2': '小票打印规则',
    '//device/ticket_print_rule_add': '小票打印规则（旧）',
    '//device/sub_ticket_print_rule_add': '分单打印规则',
    '//device/transfer_table_print_rule_add': '转台打印规则',
    '//device/tag_print_rule_add': '标签打印规则',
    '//device/setting/hang_order_receipt_auto_print': '挂单自动打印',
    '//device/setting/random_serial_no': '随机流水号',
    '//device/hd/ai_add_print_succeed': {
      title: '添加打印机成功',
      // The name comes from the shop, while the other values are fixed examples.
      args: () => ({
        printerName: printers.get(3001).name,
        model: 'FP-80W',
        statusDesc: '在线',
        peripheralType: 1005,
        printId: 3001,
      }),
    },
    '//device/hd/ai_add_print_error': {
      title: '添加打印机失败',
      // The same code and message that the photo page gives for a printer already added.
      args: () => ({ code: 246001032, message: '该打印机已经添加' }),
    },
    '//device/ai_select_ticket_type': { title: '智能选择小票', args: () => ({ printId: 3001 }) },
    '//device/ai_tag_template_select': { title: '智能选择标签', args: () => ({ printId: 3003 }) },
    '//device/ai_create_rule_result': {
      title: '规则创建结果',
      args: () => ({ printer_id: 3001, template_list: ['shopping-receipt-v1'] }),
    },
    '//device/ai_test_result_result': { title: '测试打印结果', args: () => ({ task_ids: [] }) },
    '//remote/remote_control_page': '远程协助',
  },
});

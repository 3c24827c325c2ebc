/*
 * Describes the checkout pages as one menu group, with the arguments for those that need them.
 * Arguments come from functions, so printing rules and saved buttons are read when asked for, not
 * when the module loads. What the quick payment page hands back is stored and becomes its own
 * arguments the next time.
 */
import { writeJson } from '@/toolkit/host_link';
import { kept } from '../host/kept';
import { printRules } from '../shop/devices/print_rules';
import { printers } from '../shop/devices/printers';
import { menuGroup } from './pages';

/** The buttons of the checkout, as they were saved last. */
const quickPayments = kept<Record<string, unknown>>('quick_payments', () => ({
  quickPayConfig: [{ payType: 'cash_pay', title: '现金', subTypeId: null }],
  businessTemplateType: null,
}));

/** What can be printed again of an order in parts. */
const subOrderRules = () =>
  printRules.rows
    .filter(({ type }) => type === 2)
    .map(({ id, name, printerIds }) => ({
      id,
      title: name,
      desc: printerIds.map((printerId) => printers.find(printerId)?.name).join('、'),
    }));

export default menuGroup({
  title: '收银',
  order: 40,
  pages: {
    '//sale/deposit_goods': '寄存商品',
    '//sale/deposit_scan_page': '扫码查寄存',
    '//sale/vantu_call_up_page': {
      title: '来电',
      args: () => ({ phoneNumber: '13800138000', phoneStatus: 2 }),
    },
    '//sale/sub_print_rule_select': {
      title: '补打分单',
      // The rules travel as JSON text, not as an array.
      args: () => ({ subOrderConfig: writeJson(subOrderRules()) }),
    },
    '//sale/quick_pay_config': {
      title: '快捷支付设置',
      args: () => quickPayments.value,
      onResult: (saved) => {
        // Without a result the buttons stay as they were; a result replaces the whole object and
        // is not merged into it.
        if (saved) quickPayments.value = saved as Record<string, unknown>;
      },
    },
  },
});

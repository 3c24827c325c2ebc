import { menuGroup } from './pages';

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
    '//sale/sub_print_rule_select': '选择分单规则',
    '//sale/quick_pay_config': '快捷支付设置',
  },
});

import { menuGroup } from './pages';

export default menuGroup({
  title: '订单',
  order: 30,
  pages: {
    '//trade/fulfill_order_home': '履约订单',
    '//trade/fulfill_order_detail': '履约单详情',
    '//trade/sale_order_detail': '销售单详情',
    '//trade/mini_home': '小屏订单',
    '//trade/change_price_detail': '订单改价',
    '//trade/print_goods_select': '选择打印商品',
    '//trade/goods_processing': '商品加工进度',
    '//trade/delivery_history': '配送记录',
    '//trade/lot_code_choose': '选择批次',
    '//trade/new_exchange_goods_list': '换货记录（旧）',
    '//trade/new_exchange_goods_list_v2': '换货记录',
    '//trade/new_exchange_goods_detail_v2': '换货详情',
  },
});

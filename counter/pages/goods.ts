import { menuGroup } from './pages';

export default menuGroup({
  title: '商品',
  order: 20,
  pages: {
    '//goods/goods_manager_home': '商品管理',
    '//goods/sku_creats': '新建商品',
    '//goods/goods_manager_change_price': '批量改价',
    '//goods/goods_manager_change_stock': '批量改库存',
    '//goods/group_edit_page': '管理分组',
    '//goods/group_list_choose': '选择分组',
    '//goods/attribute_edit': '商品属性',
    '//goods/combo_sku_select': '选择套餐规格',
    '//goods/shop_sellable_stock': '可售库存',
    '//goods/shop_stock_edit': '修改可售库存',
  },
});

/*
 * Lists the goods pages for the counter's menu. Arguments that name goods are worked out from the
 * demo shop when a page opens, so no ids are written down here. The pages for many goods share one
 * helper, which is told what kind of id each page takes.
 */
import { comboSubItem } from '../shop/goods/combo';
import { itemIdOf, offlineIdOf, onlineIdOf } from '../shop/goods/item_ids';
import { type Spu, spus } from '../shop/stock/spus';
import { menuGroup } from './pages';

/** One goods of a single kind, and one of many. */
const someGoods = (idOf: (spu: Spu) => number | null) => () => ({
  itemIdList: spus.rows.filter(({ name }) => ['黑巧克力 100g', '棉袜'].includes(name)).map(idOf),
});

/** As the till names the goods that the clerk has tapped. */
const apples = () => {
  // Goods are found by their name, so renaming them in the demo shop breaks this link.
  const spu = spus.rows.find(({ name }) => name === '红富士苹果');
  return { channelItemId: String(spu && onlineIdOf(spu)), channelId: 1 };
};

export default menuGroup({
  title: '商品',
  order: 20,
  pages: {
    '//goods/goods_manager_home': '商品管理',
    '//goods/sku_creats': '新建商品',
    '//goods/goods_manager_change_price': { title: '批量改价', args: someGoods(itemIdOf) },
    '//goods/goods_manager_change_stock': { title: '批量改库存', args: someGoods(offlineIdOf) },
    '//goods/group_edit_page': '管理分组',
    '//goods/group_list_choose': '选择分组',
    '//goods/attribute_edit': '商品属性',
    '//goods/combo_sku_select': { title: '选择套餐规格', args: comboSubItem },
    '//goods/shop_sellable_stock': '可售库存',
    '//goods/shop_stock_edit': { title: '修改可售库存', args: apples },
  },
});

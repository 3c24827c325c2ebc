import { lazyPage, type RouteTable } from '@/toolkit/page_container';
import { pageOf } from '@/toolkit/page_store';

/** The goods pages: the tables of the features, merged. */
export const goodsRouters: RouteTable = {
  '//goods/goods_manager_home': lazyPage(async () => pageOf((await import('./feature/goods_manager/home/goods_manager_home_page')).GoodsManagerHomePage)),
  '//goods/goods_manager_change_price': lazyPage(async () => pageOf((await import('./feature/goods_manager/change/change_page')).ChangePricePage)),
  '//goods/goods_manager_change_stock': lazyPage(async () => pageOf((await import('./feature/goods_manager/change/change_page')).ChangeStockPage)),
  '//goods/shop_sellable_stock': lazyPage(async () => pageOf((await import('./feature/sellable_stock/sellable_stock_page')).SellableStockPage)),
  '//goods/attribute_edit': lazyPage(async () => pageOf((await import('./feature/goods_attribute_edit/goods_attribute_edit_page')).GoodsAttributeEditPage)),
  '//goods/combo_sku_select': lazyPage(async () => pageOf((await import('./feature/combo_sku_select/combo_sku_select_page')).ComboSkuSelectPage)),
  '//goods/shop_stock_edit': lazyPage(async () => pageOf((await import('./feature/shop_stock_edit/shop_stock_edit_page')).ShopStockEditPage)),
  '//goods/sku_creats': lazyPage(async () => pageOf((await import('./feature/sku_creat/sku_creat_page')).SkuCreatPage)),
  '//goods/group_edit_page': lazyPage(async () => pageOf((await import('./feature/group_edit/group_edit_page')).GroupEditPage)),
  '//goods/group_list_choose': lazyPage(async () => pageOf((await import('./feature/group_manager/group_list_page')).GroupListPage)),
};

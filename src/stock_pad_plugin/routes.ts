import { lazyPage, type RouteTable } from '@/toolkit/page_container';
import { pageOf } from '@/toolkit/page_store';

/** The stock pages: the tables of the features, merged. */
export const stockRouters: RouteTable = {
  '//stock/other_out_order_edit': lazyPage(async () => pageOf((await import('./feature/other_out_edit/stockother_out_edit_main_page')).StockotherOutEditMainPage)),
  '//stock/other_in_order_edit': lazyPage(async () => pageOf((await import('./feature/other_in_edit/stock_other_in_edit_main_page')).StockOtherInEditMainPage)),
  '//stock/other_out_order_display': lazyPage(async () => pageOf((await import('./feature/other_out_display/other_out_display_page')).StockOtherOutDisplayPage)),
  '//stock/other_in_order_display': lazyPage(async () => pageOf((await import('./feature/other_in_display/other_in_display_page')).StockOtherInDisplayPage)),
  '//stock/out/order_list': lazyPage(async () => pageOf((await import('./feature/stock_out_display/stock_out_order_list_page')).StockOutOrderListPage)),
  '//stock/purchase_in_order_edit': lazyPage(async () => pageOf((await import('./feature/purchase_in/purchase_in_edit_main_page')).PurchaseInEditMainPage)),
  '//stock/purchase_enter_main': lazyPage(async () => pageOf((await import('./feature/purchase_in/purchase_in_display_page')).PurchaseInDisplayPage)),
  '//stock/sale_return_in_order_edit': lazyPage(async () => pageOf((await import('./feature/sale_return_in/sale_return_in_order_edit_page')).SaleReturnInOrderEditPage)),
  '//stock/sale_return_in_order_display': lazyPage(async () => pageOf((await import('./feature/sale_return_in/sale_return_in_order_display_page')).SaleReturnInOrderDisplayPage)),
  '//stock/stock_flow': lazyPage(async () => pageOf((await import('./feature/stock_flow/stock_flow_page')).StockFlowPage)),
  '//stock/loss_out_order_display': lazyPage(async () => pageOf((await import('./feature/loss_out_display/stock_loss_out_display_page')).StockLossOutDisplayPage)),
  '//stock/loss_out_edit': lazyPage(async () => pageOf((await import('./feature/loss_out_edit/stock_loss_edit_main_page')).StockLossEditMainPage)),
  '//stock/loss_statistic': lazyPage(async () => pageOf((await import('./feature/loss_statistic/stock_loss_statistic_page')).StockLossStatisticPage)),
  '//stock/shotcut/loss_out_order_create': lazyPage(async () => pageOf((await import('./feature/stock_loss_shotcut/stock_loss_shot_cut_create_page')).StockLossShotCutCreatePage)),
  '//stock/shotcut/stock_check_create': lazyPage(async () => pageOf((await import('./feature/stock_check_shotcut/stock_check_shot_cut_create_page')).StockCheckShotCutCreatePage)),
  '//stock/allot_order_display': lazyPage(async () => pageOf((await import('./feature/stock_allot/order_display/stock_allot_order_display_convert')).StockAllotOrderDisplayPage)),
  '//stock/allot_order_out': lazyPage(async () => pageOf((await import('./feature/stock_allot/in_out/allot_out_order_edit_main_page')).AllotOutOrderEditMainPage)),
  '//stock/check_order_display': lazyPage(async () => pageOf((await import('./feature/stock_check_display/stock_check_order_display_page')).StockCheckOrderDisplayPage)),
  '//stock/manufacture_order_edit': lazyPage(async () => pageOf((await import('./feature/manufacture/order_edit/manufacture_order_edit_main_page')).ManufactureOrderEditMainPage)),
  '//stock/allot_order_edit': lazyPage(async () => pageOf((await import('./feature/stock_allot/apply/stock_allot_order_edit_convert')).StockAllotOrderEditMainPage)),
  '//stock/demand_apply_order_display': lazyPage(async () => pageOf((await import('./feature/demand_apply/order_display/demand_apply_order_display_page')).DemandApplyOrderDisplayPage)),
  '//stock/check_daily_order_edit': lazyPage(async () => pageOf((await import('./feature/stock_check_edit/stock_check_order_edit_main_page')).StockCheckOrderEditMainPage)),
  '//stock/demand_apply_order_edit': lazyPage(async () => pageOf((await import('./feature/demand_apply/order_edit/demand_apply_order_edit_main_page')).DemandApplyOrderEditMainPage)),
  '//stock/demand_apply_edit_template': lazyPage(async () => pageOf((await import('./feature/demand_apply/edit_template/demand_apply_edit_template_page')).DemandApplyEditTemplatePage)),
};

/*
 * Makes the editor page from the application's settings and adds the handling of customForm, which
 * the title of the actions column raises. It opens the template page in a modal and, if that was
 * saved, reads the template again and puts its columns into the shop. A modal closed without
 * saving leaves the columns as they are.
 */
import { GoodsAction } from '@/common_plugin/widget/goods_grid';
import { KQModalRoute } from '@/common_plugin/widget/modal/modal_route';
import { KQLoading } from '@/qelkitplugins_ui';
import { StockFormTemplateService } from '@/stock_common_plugin/feature/stock_template/service/supply_form_template_service';
import { effectTable, PageView } from '@/toolkit/page_store';
import { OrderEditAction, orderEditPage } from '../../../common/widget/stock_receipt/edit_main';
import { DemandApplyEditTemplatePage } from '../edit_template/demand_apply_edit_template_page';
import { DemandApplyConvert } from './demand_apply_convert';
import type { DemandApplyOrder } from './demand_apply_shop';

export const DemandApplyOrderEditMainPage = orderEditPage(
  DemandApplyConvert,
  effectTable<DemandApplyOrder>().on(GoodsAction.customForm, async (context) => {
    const { anchor, dispatch } = context;
    const isSaved = await KQModalRoute.push(anchor, 0.3, () => (
      <PageView page={DemandApplyEditTemplatePage} />
    ));
    const template =
      isSaved && (await KQLoading.reading(anchor, StockFormTemplateService.queryStockTemplate));
    // The shop is taken from the state only now, after both waits, so changes made in between
    // aren't overwritten.
    if (template)
      dispatch(OrderEditAction.update({ shop: { ...context.state.shop, columns: template.list } }));
  }),
);

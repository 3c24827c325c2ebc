/*
 * Loads and saves the column choices of one form: the edit template of applications for goods.
 * Both requests share the same identifying fields, and neither puts its answer into
 * `StockTemplateConfig`.
 */
import { callServer } from '@/qel_net_plugin';
import { type Id, int } from '@/toolkit/model';
import {
  StockTemplateBizType,
  type StockTemplateItem,
  StockTemplateResponse,
  StockTemplateType,
} from '../model/stock_template';

const form = {
  order_biz_type: StockTemplateBizType.joinDemandApply,
  template_type: StockTemplateType.edit,
  source_type: 1,
};

/** Which columns the form of an application for goods shows. */
export const StockFormTemplateService = {
  queryStockTemplate: () =>
    callServer('korvex.retail.stock.biz.template.api.show.query/1.0.0', { ...form }, (result) =>
      StockTemplateResponse.fromJson(result),
    ),

  updateStockTemplate(columns: readonly StockTemplateItem[], id: Id) {
    // Here `id` is the column's own and hides the template's `id`, which goes into `params` below.
    // `canEdit` is not sent back.
    const show_items = columns.map(({ isHide, configKey, name, id }) => ({ isHide, configKey, name, id }));
    const params = { ...form, show_items, id, status: 0 };
    return callServer('korvex.retail.stock.biz.template.api.show.update/1.0.0', params, (result) =>
      int.required.read(result, 'template'),
    );
  },
};

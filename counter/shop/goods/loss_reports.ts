import { currentStore } from '../organisation/stores';
import { keptToday, type Params, refuse, serverApis } from '../shop';
import { createOrder } from '../stock/book_order';
import { BUSINESS } from '../stock/business';
import { goods } from '../stock/goods';
import { askFor, taskKind } from '../stock/tasks';
import { amountOf } from '../stock/texts';

const linesOf = ({ items }: Params) =>
  (items as Params[]).flatMap(({ item_id, skus }) => (skus as Params[]).map((sku) => ({ ...sku, item_id })));

const begin = taskKind('lossReport', (report) => {
  const lines = linesOf(report);
  createOrder(
    BUSINESS.loss,
    { commit_status: 1, remark: lines[0]?.reason_text },
    {
      warehouseId: currentStore().id,
      lines: lines.map(({ sku_id, loss_qty }) => ({
        skuId: goods.get(sku_id).id,
        quantity: amountOf(loss_qty),
      })),
    },
  );
});

/** The tasks of the reports, by the numbers that the app gave them. */
const tasks = keptToday<Record<string, string>>('loss_reports', () => ({}));

const skuOf = ({ item_id, sku_id }: Params) => ({ item_id, sku_id });

/** Nothing is decided when the app reports a loss: it asks later. */
function report(params: Params) {
  const { biz_request_id } = params;
  tasks.value[biz_request_id] ??= begin(params, true);
  const open = linesOf(params).map(skuOf);
  return {
    biz_request_id,
    total_count: open.length,
    success_count: 0,
    fail_count: 0,
    unknown_count: open.length,
    unknown_sku_list: open,
  };
}

function result({ biz_request_id, sku_list }: Params) {
  const task_id = tasks.value[biz_request_id] ?? refuse(404, '没有找到报损记录');
  const end = askFor({ task_id });
  const asked = (sku_list as Params[]).map(skuOf);
  const failed = end && !end.ok ? asked.map((sku) => ({ ...sku, failed_reason: end.message })) : [];
  return {
    biz_request_id,
    total_count: asked.length,
    success_count: end?.ok ? asked.length : 0,
    fail_count: failed.length,
    unknown_count: end ? 0 : asked.length,
    failed_sku_list: failed,
    unknown_sku_list: end ? [] : asked,
  };
}

export default serverApis({
  'korvex.item.stock.report.loss.add/1.0.0': report,
  'korvex.item.stock.report.loss.query.result/1.0.0': result,
});

/*
 * Takes in reports of lost goods, books them at once and tells the outcome only after a delay.
 * Adding a report stores its time and any refusal under the app's own number; both APIs then work
 * out the answer from that entry and the SKUs they are sent.
 */
import { setting } from '../../host/settings';
import { currentStore } from '../organisation/stores';
import { keptToday, type Params, refuse, serverApis } from '../shop';
import { createOrder } from '../stock/book_order';
import { BUSINESS } from '../stock/business';
import { goods } from '../stock/goods';
import { amountOf } from '../stock/texts';
import { refusalOf } from './refusal_of';

const secondsOpen = setting({
  name: 'lossSecondsOpen',
  title: '报损结果在几秒后返回',
  domain: '可售库存',
  initial: 1,
});

const linesOf = ({ items }: Params) =>
  (items as Params[]).flatMap(({ item_id, skus }) => (skus as Params[]).map((sku) => ({ ...sku, item_id })));

/**
 * One order for all lines: if one is refused, none is booked. The remark is the reason of the
 * first line only.
 */
function book(lines: Params[]) {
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
}

interface Report {
  at: number;
  /** Why it was not booked; null when it was. */
  refusal: string | null;
}

/** The reports, by the numbers that the app gave them. */
const reports = keptToday<Record<string, Report>>('loss_reports', () => ({}));

/** The app hears how its report has ended only after a while. */
function resultOf(biz_request_id: string, skus: Params[]) {
  const { at, refusal } = reports.value[biz_request_id] ?? refuse(404, '没有找到报损记录');
  const isOpen = Date.now() < at + secondsOpen.value * 1000;
  const named = skus.map(({ item_id, sku_id }) => ({ item_id, sku_id }));
  const open = isOpen ? named : [];
  // A refusal counts for every SKU of the report. Of three refused ones, all are unknown while the
  // report is open, then all failed with the same reason.
  const failed = isOpen || refusal === null ? [] : named.map((sku) => ({ ...sku, failed_reason: refusal }));
  return {
    biz_request_id,
    total_count: named.length,
    success_count: named.length - open.length - failed.length,
    fail_count: failed.length,
    unknown_count: open.length,
    failed_sku_list: failed,
    unknown_sku_list: open,
  };
}

export default serverApis({
  'korvex.item.stock.report.loss.add/1.0.0': (params) => {
    const { biz_request_id } = params;
    const lines = linesOf(params);
    // The right side runs only for a number not seen yet, so sending a report again doesn't book
    // the loss twice.
    reports.value[biz_request_id] ??= { at: Date.now(), refusal: refusalOf(() => book(lines)) };
    return resultOf(biz_request_id, lines);
  },

  'korvex.item.stock.report.loss.query.result/1.0.0': ({ biz_request_id, sku_list }) =>
    resultOf(biz_request_id, sku_list),
});

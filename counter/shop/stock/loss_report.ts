/*
 * Builds a report of what the current store wrote off, set against what it sold over a span of
 * days. The app submits the question, asks how the task stands, and fetches the result when it is
 * done; a result asked for too early is refused. The work is in reportOf, which brings losses and
 * sales into one form, filters both in the same way, and derives totals and daily rates from them.
 * Money is in fen and quantities are in thousandths of a unit.
 */
import { ListExt } from '@/common_plugin/utils/list_ext';
import { orders } from '../order/orders';
import { currentStore } from '../organisation/stores';
import { dateText, type Id, type Params, refuse, serverApis } from '../shop';
import { BUSINESS } from './business';
import { categoriesBelow } from './categories';
import { type Good, goods, nameOf } from './goods';
import { costText, priceRights } from './settings';
import { spus } from './spus';
import { ORDER_STATUS, stockOrders } from './stock_orders';
import { askFor, taskKind } from './tasks';
import { amountText, priceText } from './texts';

/** How a report stands, as the server numbers it. */
const STATUS = { underWay: 0, failed: 1, done: 2 };

/**
 * Losses and sales share this form, so one filter and one sum serve both.
 */
interface Entry {
  /**
   * A time in milliseconds, compared with the ends of the report and turned into its day.
   */
  at: number;
  skuId: Id;
  quantity: number;
  /** In fen. */
  retail: number;
  /**
   * In fen as well; sales carry 0 here, as the report gives cost only for losses.
   */
  cost: number;
}

/** What was written off in this store, for one reason or for all. */
const lossesOf = (reason: number | null): Entry[] =>
  stockOrders.rows
    .filter(({ business, status }) => business === BUSINESS.loss && status === ORDER_STATUS.finished)
    .filter(({ isReverted }) => !isReverted)
    .filter((order) => order.warehouseId === currentStore().id && (reason ?? order.reason) === order.reason)
    .flatMap(({ createdAt: at, lines }) =>
      lines.map(({ skuId, quantity }) => {
        // The loss is valued at the goods' price and cost at the time of the report, as the
        // order's own line is not asked for them.
        const { price, cost } = goods.get(skuId);
        // Each line is rounded to whole fen before summing: 2500 (2.5 units) at 399 fen is 997.5,
        // so 998.
        const worth = (fen: number) => Math.round((fen * quantity) / 1000);
        return { at, skuId, quantity, retail: worth(price), cost: worth(cost) };
      }),
    );

/** What was sold in this store; what came back counts against it. */
const salesOf = (): Entry[] =>
  orders.rows
    .filter(({ storeId, payments }) => storeId === currentStore().id && payments.length > 0)
    .flatMap(({ at, lines }) =>
      lines.map(({ skuId, quantity, amount, returned }) => ({
        at,
        skuId,
        quantity,
        retail: returned ? 0 : amount,
        cost: 0,
      })),
    );

const sumOf = (entries: readonly Entry[], key: 'quantity' | 'retail' | 'cost') =>
  entries.reduce((sum, entry) => sum + entry[key], 0);

/**
 * The share of losses in losses plus sales, both at retail value.
 */
function rateOf(lost: readonly Entry[], sold: readonly Entry[]) {
  const loss = sumOf(lost, 'retail');
  const all = loss + sumOf(sold, 'retail');
  // Rounding to hundredths of a percent happens before the division by 100: a loss of 1 against
  // sales of 2 gives 3333, so "33.33%". With neither losses nor sales the rate is 0%, where the
  // division would give NaN.
  return `${all === 0 ? 0 : Math.round((loss * 10_000) / all) / 100}%`;
}

function reportOf({ record_date_start, record_date_end, category_id, loss_reason, sku_no = '' }: Params) {
  // A category stands for those below it too; null means that goods of any category count.
  const wanted = category_id ? categoriesBelow([category_id]) : null;
  // The word may be part of the name but must be the whole barcode. Left out, it is an empty text,
  // which every name includes.
  const isMeant = (good: Good) =>
    (!wanted || wanted.has(spus.get(good.spuId).categoryId)) &&
    (nameOf(good).includes(sku_no) || good.barcode === sku_no);
  // Both ends of the span belong to the report.
  const inReport = ({ at, skuId }: Entry) =>
    at >= record_date_start && at <= record_date_end && isMeant(goods.get(skuId));
  // A missing or zero reason becomes null, which lossesOf takes as all reasons.
  const lost = lossesOf(loss_reason ? Number(loss_reason) : null).filter(inReport);
  const sold = salesOf().filter(inReport);
  const days = new Map<string, Entry[]>();
  // Each day gets an empty list beforehand, so that days without a loss still have a row and the
  // rows follow the calendar.
  for (let at = record_date_start; at <= record_date_end; at += 86_400_000) days.set(dateText(at), []);
  const lostByDay = ListExt.groupBy(lost, ({ at }) => dateText(at), days);
  // Sales need no empty days, because the rows come from the losses and a missing day is read as
  // an empty list.
  const soldByDay = ListExt.groupBy(sold, ({ at }) => dateText(at));
  // Goods written off in several orders count as one kind, while their quantities add up.
  const [kinds, quantity] = [new Set(lost.map(({ skuId }) => skuId)).size, sumOf(lost, 'quantity')];
  const [retail, cost, sales] = [sumOf(lost, 'retail'), sumOf(lost, 'cost'), sumOf(sold, 'retail')];
  // Figures go out as numbers and as text. The cost as a number is null unless priceRights[1] is
  // on.
  return {
    product_num: kinds,
    product_num_str: String(kinds),
    total_loss_out_num: quantity,
    total_loss_out_num_str: amountText(quantity),
    total_loss_out_retail_amount: retail,
    total_loss_out_retail_amount_str: priceText(retail),
    total_loss_out_cost_amount: priceRights[1].value ? cost : null,
    total_loss_out_cost_amount_str: costText(cost),
    total_sale_amount: sales,
    total_sale_amount_str: priceText(sales),
    total_loss_rate: rateOf(lost, sold),
    items: [...lostByDay].map(([date, ofDay]) => ({
      record_date: date,
      loss_rate: rateOf(ofDay, soldByDay.get(date) ?? []),
    })),
  };
}

const begin = taskKind('loss', reportOf);

export default serverApis({
  'korvex.retail.stock.lossout.report.search.submit/1.0.0': (params) => begin(params, true),

  'korvex.retail.stock.lossout.report.query.taskresult/1.0.0': (params) => {
    const end = askFor(params);
    // No end yet means that the task is still running, so the app has to ask again.
    if (!end) return { status: STATUS.underWay };
    return { status: end.ok ? STATUS.done : STATUS.failed, err_msg: end.message };
  },

  'korvex.retail.stock.lossout.query.reportresult/1.0.0': (params) =>
    askFor(params)?.result ?? refuse(400, '报表尚未生成'),
});

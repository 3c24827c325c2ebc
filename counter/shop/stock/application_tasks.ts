/*
 * Takes in what a store wants to order from its supplier. The create and update calls share one
 * task: `save` finds or begins an application, merges the sent items into its lines through
 * `lineOf`, and checks them with `problemOf`. The header fields and the new status are written
 * last, once no line is refused.
 */
import { CENTRAL_WAREHOUSE } from '../organisation/warehouses';
import { type Params, refuse, serverApis } from '../shop';
import {
  APPLICATION_STATUS,
  type Application,
  type ApplicationLine,
  applicationNoOf,
  applicationOf,
  applications,
  PAYMENT,
} from './applications';
import { goods } from './goods';
import { checkUnits, linesAfter } from './order_lines';
import { refuseLines } from './refused_lines';
import { stockOf } from './stock_of';
import { taskKind } from './tasks';
import { amountOf, timeOf } from './texts';

const { saved, inCentralReview } = APPLICATION_STATUS;

/** A line as the app sends it. */
function lineOf(item: Params): ApplicationLine {
  const good = goods.get(item.skuId);
  const { goodApplyUnit: unit = good.unit, goodsApplyNumStr: ordered, applyNumStr, skuRemark } = item;
  const quantity = amountOf(applyNumStr);
  checkUnits(good, quantity, ordered ?? null, unit);
  // `orderUnit` is null when the goods are ordered in their stock unit, so a value there means
  // another unit, such as a box.
  return {
    skuId: good.id,
    quantity,
    orderUnit: unit === good.unit ? null : unit,
    remark: skuRemark ?? null,
  };
}

function problemOf({ skuId, quantity }: ApplicationLine, isLimited: boolean): string | null {
  if (goods.get(skuId).isDeleted) return '商品已删除';
  // Written as a negation so that NaN is refused along with zero and negative quantities.
  if (!(quantity > 0)) return '要货数量必须大于0';
  // Asking for exactly what the central warehouse holds passes; stock is looked up only when the
  // limit applies.
  return isLimited && quantity > stockOf(CENTRAL_WAREHOUSE, skuId) ? '要货数量超过总部可分配库存' : null;
}

function begin(): Application {
  const id = applications.nextId();
  // Starts as `saved`, so it passes the same status check in `save` as an existing application.
  // The cast covers the fields that `save` assigns later, such as `arrival` and `priceType`.
  const begun = { id, billNo: applicationNoOf(id), status: saved, createdAt: Date.now(), lines: [] };
  return applications.add({ ...begun, paymentStatus: PAYMENT.unpaid } as unknown as Application);
}

/** Makes an application of what was sent, or changes a saved one. */
function save(header: Params, items: Params[]) {
  const order = header.biz_bill_no ? applicationOf(header.biz_bill_no) : begin();
  if (order.status !== saved) refuse(400, '该申请单当前状态不能修改，请刷新后重试');
  if (!header.estimated_arrival_time) refuse(400, '请填写期望送达时间');
  order.lines = linesAfter(
    order.lines,
    items.map((item) => ({ ...item, operate_type: item.operateType })),
    { lineOf, distinct: true },
  );
  if (order.lines.length === 0) refuse(400, '单据没有商品');
  refuseLines(
    order.lines.flatMap((line) => {
      // Only a literal `true` switches the stock limit on.
      const errorMsg = problemOf(line, header.allocatable_stock_limit === true);
      return errorMsg ? [{ skuId: line.skuId, errorMsg }] : [];
    }),
  );
  Object.assign(order, {
    status: header.commit_status === 1 ? inCentralReview : saved,
    businessTime: timeOf(header.business_time),
    arrival: header.estimated_arrival_time,
    priceType: header.price_type,
    templateNo: header.template_no ?? null,
    remark: header.remark ?? null,
  });
}

const task = taskKind('application', save);

/**
 * The bill number in the header, not the route, decides between a new application and a change.
 */
export default serverApis({
  'korvex.retail.stock.biz.goods.apply.api.task/1.0.0/create': (params) => task(params),
  'korvex.retail.stock.biz.goods.apply.api.task/1.0.0/update': (params) => task(params),
});

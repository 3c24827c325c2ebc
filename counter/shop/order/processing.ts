/*
 * Leads the lines that are made for an order from waiting through being made to done, and books
 * the stock when they are done. The status of a line's step decides which operation comes next,
 * for the buttons as for the server. Each operation adds a step to the part instead of changing an
 * earlier one, so the steps are also the log that the app can read.
 */
import { type Params, refuse, serverApis } from '../shop';
import { signedIn, staff } from '../staff/staff';
import { boms } from '../stock/boms';
import { BUSINESS } from '../stock/business';
import { goods, nameOf } from '../stock/goods';
import { moveStock } from '../stock/move_stock';
import { stockOf } from '../stock/stock_of';
import { amountText } from '../stock/texts';
import { linesOf, type OrderPart, partByNo, stepOf } from './fulfil_facts';
import { PROCESSING } from './fulfilments';
import type { OrderLine } from './orders';

interface Next {
  title: string;
  /** What the app is told to do. */
  event: string;
  /** What the server is asked for. */
  operation: string;
  /**
   * The status that the new step gets once the operation went through.
   */
  to: number;
}

/**
 * Keyed by the present status. Done has no entry, which is what ends the chain: no second button,
 * and any further operation is turned down.
 */
const NEXT: Record<number, Next | undefined> = {
  [PROCESSING.toBegin]: {
    title: '开始加工',
    event: 'process_manufacture_begin',
    operation: 'MANUFACTURE_BEGIN',
    to: PROCESSING.underWay,
  },
  [PROCESSING.underWay]: {
    title: '加工完成',
    event: 'process_manufacture_done',
    operation: 'MANUFACTURE_DONE',
    to: PROCESSING.done,
  },
};

const STATUS_NAMES: Record<number, string> = {
  [PROCESSING.toBegin]: '待加工',
  [PROCESSING.underWay]: '加工中',
  [PROCESSING.done]: '加工完成',
};

const nextOf = ({ part }: OrderPart, lineId: bigint) => NEXT[stepOf(part, lineId)?.status ?? 0];

/** What can be done about a line that is made for the order. */
export function processingButtons(of: OrderPart, { id }: OrderLine) {
  // A line without a step isn't made for the order, so it gets no buttons at all.
  if (!stepOf(of.part, id)) return [];
  const next = nextOf(of, id);
  const line = { order_no: of.order.orderNo, fulfill_no: of.part.fulfillNo, order_item_id: String(id) };
  const event = (code: string, params = {}) =>
    `operation?${new URLSearchParams({ code, ...line, ...params })}`;
  return [
    { title: '操作状态', event: event('goods_processing') },
    ...(next
      ? [
          {
            title: next.title,
            event: event(next.event, { operation_name: next.title, operation_code: next.operation }),
          },
        ]
      : []),
  ];
}

/** What a line is made of, and whether there is enough of it. */
function materialsFor({ skuId, quantity }: OrderLine, warehouseId: number) {
  // Goods without an enabled bom have no materials, so nothing can be missing. Quantities are in
  // thousandths: 300 of a material for 20000 of the goods needs 300 * 20000 / 1000 = 6000, which
  // is missing where only 4000 are there.
  const materials = boms.rows.find((bom) => bom.skuId === skuId && bom.isEnabled)?.materials ?? [];
  return materials
    .map((material) => ({
      ...material,
      needed: (material.quantity * quantity) / 1000,
      there: stockOf(warehouseId, material.skuId),
    }))
    .map((material) => ({ ...material, isMissing: material.needed > material.there }));
}

/** Puts what was made into stock, and takes what it was made of; no more than there is. */
function book({ part }: OrderPart, line: OrderLine) {
  const { warehouseId, fulfillNo: billNo } = part;
  // With 6000 needed and 4000 there, 4000 are taken. That happens when the app went on in spite of
  // the shortage.
  const used = materialsFor(line, warehouseId).map(({ skuId, needed, there }) => ({
    warehouseId,
    skuId,
    quantity: -Math.min(needed, there),
  }));
  moveStock({ billNo, business: BUSINESS.usedUp }, used);
  const { skuId, quantity } = line;
  // The whole quantity goes in, however much material was there, because sendPart takes the same
  // quantity out again.
  moveStock({ billNo, business: BUSINESS.made }, [{ warehouseId, skuId, quantity }]);
}

function process({ fulfill_no, order_item_id, operation_code, force_update }: Params) {
  const of = partByNo(fulfill_no);
  const line = linesOf(of).find(({ id }) => String(id) === order_item_id) ?? refuse(404, '没有找到商品');
  const next = nextOf(of, line.id);
  // The app names the operation it means, so a second tap or an outdated screen changes nothing
  // and gets a message.
  if (!next || next.operation !== operation_code)
    return { success: false, msg: '商品状态已变更，请刷新后重试' };
  // Looked at before both operations, since beginning reserves nothing and the stock can shrink
  // until the line is done.
  const missing = materialsFor(line, of.part.warehouseId).find(({ isMissing }) => isMissing);
  if (missing && !force_update) {
    const good = goods.get(missing.skuId);
    const [needed, there] = [missing.needed, missing.there].map(amountText);
    const msg = `原料库存不足：${nameOf(good)}需要 ${needed}${good.unit}，现有 ${there}${good.unit}`;
    return { success: false, operate_code: 'bom', msg };
  }
  // Beginning leaves the stock alone; only the step to done moves it.
  if (next.to === PROCESSING.done) book(of, line);
  of.part.steps?.push({ lineId: line.id, status: next.to, clerkId: signedIn().id, at: Date.now() });
  return { success: true };
}

/**
 * The log copies the steps before it turns them round, as reverse works in place and would
 * disorder the part's own.
 */
export default serverApis({
  'korvex.retail.ofc.dispatcher.update.processstatus/1.0.2': process,

  /** Which step is next for each line. */
  'korvex.retail.trademanager.fulfillorder/1.0.0/get': ({ fulfill_no }) => {
    const of = partByNo(fulfill_no);
    return {
      item_info: linesOf(of).map(({ id }) => ({
        item_id: id,
        process_operation_code: nextOf(of, id)?.operation ?? '',
        process_operation_desc: nextOf(of, id)?.title,
      })),
    };
  },

  /** The latest first. */
  'korvex.retail.ofc.dispatcher.list.processlog/1.0.0': ({ fulfill_no, order_no, order_item_id }) =>
    [...(partByNo(fulfill_no).part.steps ?? [])]
      .reverse()
      .filter(({ lineId }) => String(lineId) === order_item_id)
      .map(({ lineId, status, clerkId, at }) => ({
        order_no,
        fulfill_no,
        order_item_id: lineId,
        operator_id: clerkId,
        operator_name: staff.get(clerkId).name,
        process_status: status,
        process_status_desc: STATUS_NAMES[status],
        created_at: at,
      })),
});

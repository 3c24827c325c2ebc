/*
 * Calls couriers for the packs of an order, calls them off and shows what became of each call. A
 * pack keeps its calls in the order they were made, and the last one decides what is possible: a
 * new call needs the earlier one to be waiting or to have failed. Changes are made in place on the
 * orders table, and the history is built from it at each request.
 */
import { TakeoutStatusCode } from '@/trade_common_plugin/feature/order/model/list/order_codes';
import { refuse, serverApis, timeText } from '../shop';
import { signedIn } from '../staff/staff';
import { lastCall } from './fulfil_facts';
import type { CourierCall, Fulfilment, Pack } from './fulfilments';
import { orderByNo } from './order_details';
import { yuan } from './order_template';
import { type Order, orders } from './orders';

export const COURIER_STATES: Record<TakeoutStatusCode, string> = {
  [TakeoutStatusCode.wait]: '正在呼叫骑手',
  [TakeoutStatusCode.accept]: '骑手已接单',
  [TakeoutStatusCode.dispatching]: '配送中',
  [TakeoutStatusCode.completed]: '已送达',
  [TakeoutStatusCode.cancel]: '骑手已取消',
  [TakeoutStatusCode.expired]: '无人接单',
  [TakeoutStatusCode.unknown]: '',
};

const allPacks = () =>
  orders.rows.flatMap(({ fulfilments }) => fulfilments.flatMap(({ packs = [] }) => packs));

/** Nobody has taken the pack: another courier can be called. */
export const canBeRecalled = (call: CourierCall | undefined) =>
  !call || [TakeoutStatusCode.wait, TakeoutStatusCode.cancel, TakeoutStatusCode.expired].includes(call.state);

/**
 * Touches only a call that still waits; the result tells whether it did, and cancelling uses that
 * to count.
 */
function giveUp(call: CourierCall | undefined) {
  if (call?.state !== TakeoutStatusCode.wait) return false;
  call.state = TakeoutStatusCode.cancel;
  return true;
}

export function callCourier(part: Fulfilment, pack: Pack) {
  if (!canBeRecalled(lastCall(pack))) refuse(400, '骑手已接单，不能重新呼叫');
  // Ends a call still waiting before the next is added, so that a pack doesn't wait for two
  // couriers at once.
  giveUp(lastCall(pack));
  // One above the highest id in all orders: after 1, 2 and 5 comes 6. The 0 makes the first call 1
  // when there are none.
  const id = 1 + Math.max(0, ...allPacks().flatMap(({ calls }) => calls.map((one) => one.id)));
  pack.calls.push({ id, at: Date.now(), company: '闪达同城', state: TakeoutStatusCode.wait, fee: 650 });
  // Otherwise the planned automatic call would still be announced for this part.
  delete part.autoCallAt;
}

function callJson(order: Order, { id, at, company, courier, state, fee }: CourierCall) {
  // Only the time of the call is stored, so the second step is set five minutes after it: called
  // at 10:00, it shows 10:05. unshift puts the newest step first.
  const steps = [{ status: '已呼叫', context: `已向${company}发起呼叫`, time: at }];
  if (state !== TakeoutStatusCode.wait)
    steps.unshift({ status: COURIER_STATES[state], context: courier?.name ?? '系统', time: at + 5 * 60_000 });
  return {
    order_no: order.orderNo,
    dist_id: String(id),
    delivery_no: `PS${String(id).padStart(10, '0')}`,
    out_delivery_no: `SD${String(id * 7919).padStart(10, '0')}`,
    company_name: company,
    status_code: state,
    status_desc: COURIER_STATES[state],
    transporter_name: courier?.name,
    transporter_phone: courier?.phone,
    create_time: timeText(at),
    delivery_remark: order.remark ?? '',
    fee_desc: yuan(fee),
    data: steps,
    extra_info: { sent_name: signedIn().name },
  };
}

/**
 * Gives one entry for each call, so a pack called twice lists its goods twice, under two dist_ids.
 * Quantities are in thousandths: 2000 becomes 2, while 250 rounds to 0 and is raised to 1.
 */
const packJson = (order: Order, { lineIds, calls }: Pack) =>
  calls.map(({ id }) => ({
    order_no: order.orderNo,
    dist_id: String(id),
    dist_item_info: order.lines
      .filter((line) => lineIds.includes(line.id))
      .map((line) => ({
        item_id: String(line.id),
        num: Math.max(1, Math.round(line.quantity / 1000)),
        title: line.name,
      })),
  }));

export default serverApis({
  'korvex.retail.trademanager.delivery/1.0.0/recall': ({ order_no, pack_id }) => {
    for (const part of orderByNo(order_no).fulfilments) {
      const pack = part.packs?.find(({ id }) => id === pack_id);
      if (!pack) continue;
      callCourier(part, pack);
      return true;
    }
    return refuse(404, '没有找到包裹');
  },

  /** Also keeps the system from calling one by itself. */
  'korvex.retail.trademanager.cancelautocall.update/1.0.0': ({ order_no }) => {
    const parts = orderByNo(order_no).fulfilments;
    // Collected before the times are deleted, since the answer depends on how many there were.
    const stopped = parts.filter((part) => part.autoCallAt);
    for (const part of stopped) delete part.autoCallAt;
    const given = parts.flatMap(({ packs = [] }) => packs.filter((pack) => giveUp(lastCall(pack))));
    return stopped.length + given.length > 0;
  },

  /** The latest call first. */
  'korvex.retail.delivery.takeoutorder.query.history/1.0.0': ({ order_no, fulfill_no }) => {
    const order =
      orders.rows.find((one) =>
        order_no
          ? one.orderNo === order_no
          : one.fulfilments.some(({ fulfillNo }) => fulfillNo === fulfill_no),
      ) ?? refuse(404, '没有找到订单');
    const packs = order.fulfilments
      .filter(({ fulfillNo }) => !fulfill_no || fulfillNo === fulfill_no)
      .flatMap((part) => part.packs ?? []);
    // Ids grow with each call, so sorting by id puts the latest first.
    const calls = packs.flatMap((pack) => pack.calls).sort((a, b) => b.id - a.id);
    return {
      takeout_orders: calls.map((call) => callJson(order, call)),
      pack_infos: packs.flatMap((pack) => packJson(order, pack)),
    };
  },
});

/*
 * Turns a part of an order into the row that the sending list shows. It takes the JSON of the
 * whole order as a base and overrides what differs for the part: its goods, its expected time, its
 * packs and its state. Some values depend on the current time, so the same part can look different
 * at the next request.
 */
import { TakeoutStatusCode } from '@/trade_common_plugin/feature/order/model/list/order_codes';
import { warehouseName } from '../organisation/warehouses';
import { dateText, timeText } from '../shop';
import { COURIER_STATES, canBeRecalled } from './couriers';
import { EXPRESS_TYPE, lastCall, linesOf, type OrderPart, statusOf } from './fulfil_facts';
import type { Pack } from './fulfilments';
import { itemJson, orderJson } from './order_list';

const HALF_AN_HOUR = 30 * 60_000;

/** "14:30" */
const clock = (time: number) => timeText(time)?.slice(11, 16) ?? '';

/** "今天 14:30-15:00" */
export function expectedText(time: number | undefined) {
  if (!time) return null;
  const day = dateText(time) === dateText(Date.now()) ? '今天' : dateText(time);
  return `${day} ${clock(time)}-${clock(time + HALF_AN_HOUR)}`;
}

/**
 * The last three digits of the order's id, filled up with zeros: 3007 gives A007. Codes repeat
 * after a thousand orders.
 */
export const pickUpCode = ({ order, part }: OrderPart) =>
  part.way === 'pickup' ? `A${String(order.id % 1000).padStart(3, '0')}` : null;

/** 1 is soon too late, 2 is too late. */
function timeoutOf({ part: { expectedAt, doneAt, way } }: OrderPart) {
  if (!expectedAt || doneAt !== null || way !== 'delivery') return 0;
  // Counted to the end of the half-hour window. Expected at 14:30, that is 15:00: at 14:20 there
  // are 40 minutes left, which gives 0; at 14:40 there are 20, which gives 1; after 15:00 it is 2.
  const left = expectedAt + HALF_AN_HOUR - Date.now();
  return left < 0 ? 2 : Number(left < HALF_AN_HOUR);
}

const SENT_BY = { courier: 21, own: 22, post: 14 };

/**
 * An express pack counts as post even with a call; otherwise a call means a courier and none means
 * the shop's own delivery. The buttons follow the rules for calls: recall while nobody has the
 * pack, cancel only while the last call waits.
 */
function packJson(of: OrderPart, pack: Pack) {
  const call = lastCall(pack);
  const isParcel = of.part.way === 'express';
  return {
    pack_id: pack.id,
    express_type: EXPRESS_TYPE[of.part.way],
    send_type: isParcel ? SENT_BY.post : call ? SENT_BY.courier : SENT_BY.own,
    ...(pack.problem && { express_detail: { tansit_info: { abnormal_logistics_info: pack.problem } } }),
    ...(call && {
      takeout_express_detail: {
        status_code: call.state,
        status_info: COURIER_STATES[call.state],
        create_time: timeText(call.at),
      },
    }),
    operations: [
      { code: 'delivery_recall', text: '重新呼叫', disabled: !canBeRecalled(call) },
      { code: 'delivery_call_cancel', text: '取消呼叫', disabled: call?.state !== TakeoutStatusCode.wait },
    ],
  };
}

/** A part of an order as it stands in the list of what is to be sent. */
export function fulfilJson(of: OrderPart) {
  const { order, part } = of;
  // Goods and total payment cover just these lines, so an order in two parts shows each row's own
  // share.
  const lines = linesOf(of);
  // Spread first below, so that the part's fields replace those of the order.
  const shown = orderJson(order);
  // Decides together with autoCallAt whether the automatic call is announced: a part already done
  // doesn't show one.
  const isWaiting = part.doneAt === null;
  return {
    ...shown,
    main_order_info: {
      ...shown.main_order_info,
      pick_up_code: pickUpCode(of),
      is_modify_logistics: (order.addressChanges ?? []).length > 0,
    },
    item_info: lines.map(itemJson),
    order_address_info: {
      ...(shown.order_address_info ?? { receiver_name: shown.buyer_info?.name }),
      [part.way === 'pickup' ? 'expect_self_fetch_time_desc' : 'expect_delivery_time_desc']: expectedText(
        part.expectedAt,
      ),
    },
    order_express_info: {
      order_no: order.orderNo,
      auto_call_info: {
        is_show: isWaiting && part.autoCallAt !== undefined,
        auto_delivery_desc: part.autoCallAt && `系统将于 ${clock(part.autoCallAt)} 自动呼叫骑手`,
        operations: [
          { code: 'delivery_recall', text: '立即呼叫', disabled: false },
          { code: 'delivery_call_cancel', text: '取消呼叫', disabled: false },
        ],
      },
      packs: (part.packs ?? []).map((pack) => packJson(of, pack)),
    },
    fulfill_order: {
      fulfill_no: part.fulfillNo,
      order_no: order.orderNo,
      warehouse_id: part.warehouseId,
      warehouse_name: warehouseName(part.warehouseId),
      dist_type: EXPRESS_TYPE[part.way],
      fulfill_status_desc: statusOf(part),
      delivery_timeout: timeoutOf(of),
      delivery_distance: part.way === 'delivery' ? `${(order.id % 40) / 10 + 0.5}km` : null,
      reminder_status: part.isUrged ? 1 : 0,
      print_info: {
        picking_ticket_print_state: part.printed ? 1 : 0,
        picking_ticket_print_times: part.printed ?? 0,
      },
      multi_warehouse: new Set(order.fulfilments.map(({ warehouseId }) => warehouseId)).size > 1,
      fulfill_total_payment: lines.reduce((sum, { amount }) => sum + amount, 0),
    },
  };
}

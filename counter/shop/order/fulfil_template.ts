/*
 * Lays out one part of an order as the page of sections and buttons that the app shows for a
 * fulfilment number. The part is looked up by that number and comes with its order, so both are at
 * hand for the whole layout. People, goods and order numbers are drawn by the same helpers as the
 * page of a whole order; contacts, delivery and the operations of the part are added here.
 */
import { warehouseName } from '../organisation/warehouses';
import { serverApis, timeText } from '../shop';
import { linesOf, type OrderPart, partByNo, statusOf } from './fulfil_facts';
import { expectedText, pickUpCode } from './fulfil_json';
import { buyerOf, maskedPhone } from './order_facts';
import { goodsOf, numbersOf, peopleOf } from './order_template';
import type { Order } from './orders';
import { privacyToken } from './privacy';
import { processingButtons } from './processing';

/**
 * Gives a list of one section or none, so callers can spread it and a missing or empty content
 * leaves no blank row.
 */
const info = (title: string, content: string | null | undefined, more: object = {}) =>
  content ? [{ type: 'normalInfo', title, content, ...more }] : [];

/**
 * URLSearchParams escapes the values, so JSON with quotes or & survives as one parameter.
 */
const event = (code: string, params: Record<string, string> = {}) =>
  `operation?${new URLSearchParams({ code, ...params })}`;

/** As the app reads an earlier address of an order. */
const changesOf = ({ addressChanges = [] }: Order) =>
  addressChanges.map(({ at, bySeller, name, phone, district, street }) => ({
    role: bySeller ? 'seller' : 'buyer',
    address: { province: '浙江省', city: '杭州市', district, detail: street },
    receiverName: name,
    receiverTel: phone,
    addressModifyTime: at,
  }));

function contactsOf(order: Order) {
  // The phone of the delivery address goes before that of the member; with neither, the section
  // drops out whole.
  const phone = order.address?.phone ?? buyerOf(order)?.phone;
  if (!phone) return [];
  const changes = changesOf(order);
  return info('联系电话', maskedPhone(phone), {
    buttons: [
      { title: '查看电话', event: event('see_tel', { arr: JSON.stringify([maskedPhone(phone)]) }) },
      ...(changes.length > 0
        ? [{ title: '变更记录', event: event('history_address', { list: JSON.stringify(changes) }) }]
        : []),
    ],
  });
}

const deliveryOf = (of: OrderPart) => [
  ...info(of.part.way === 'pickup' ? '自提时间' : '送达时间', expectedText(of.part.expectedAt)),
  ...info('取货号', pickUpCode(of)),
  ...info('发货方', warehouseName(of.part.warehouseId)),
];

/** A part of an order as the server lays it out. */
function fulfilTemplate(of: OrderPart) {
  const { order, part } = of;
  // Decides both the finishing time in the header and whether the send button is disabled.
  const isDone = part.doneAt !== null;
  const send = part.way === 'pickup' ? '确认自提' : '发货';
  return {
    title: '发货单详情',
    header: {
      title: statusOf(part),
      desc: isDone ? `完成时间 ${timeText(part.doneAt)}` : null,
      need_show_star_view: false,
      out_meal: pickUpCode(of),
    },
    body: {
      sections: [
        [...peopleOf(order), ...contactsOf(order), ...deliveryOf(of)],
        linesOf(of).map((line) => ({ ...goodsOf(line), operations: processingButtons(of, line) })),
        [info('发货单号', part.fulfillNo)[0], numbersOf(order)],
      ],
    },
    operations: [
      { title: '打印拣货小票', event: event('print_picking_ticket') },
      {
        title: send,
        event: event('send'),
        highlight: true,
        disable: isDone,
        attributes: { reason_desc: `${statusOf(part)}的订单不能再${send}` },
      },
    ],
    more_operations: part.way === 'delivery' ? [{ title: '呼叫记录', event: event('view_delivery') }] : [],
    encrypt_str: privacyToken(order),
    show_privacy_info_btn: true,
    order_no: order.orderNo,
  };
}

export default serverApis({
  'korvex.retailapp.fulfill.order.query.detail/1.0.0': ({ fulfill_order_no }) =>
    fulfilTemplate(partByNo(fulfill_order_no)),
});

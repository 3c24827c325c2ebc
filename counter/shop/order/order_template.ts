/*
 * Turns an order into the page that the app draws: a header, cards of sections, operations and a
 * privacy token. Names, phones and addresses are masked on the way, and each masked section
 * carries a key and a button for opening it. Prices run from the parts through the total to the
 * payments and refunds. The state is worked out anew from the order for each page. The functions
 * for people, goods and numbers also stand alone, so the page of a single fulfilment can use them.
 */
import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import { timeText } from '../shop';
import { payWays } from '../staff/pay_ways';
import { staff } from '../staff/staff';
import { goods, specText } from '../stock/goods';
import { amountText } from '../stock/texts';
import {
  buyerOf,
  maskedName,
  maskedPhone,
  ORDER_STATE,
  payWayNames,
  saleWayOf,
  stateOf,
} from './order_facts';
import type { Order, OrderLine } from './orders';
import { privacyToken } from './privacy';

export const yuan = (fen: number) => `￥${AmountUtils.toYuanByFen(fen)}`;

const eye = {
  event: 'operation?code=show_privacy_info',
  attributes: { align: 'left', sub_type: 'show_privacy_info' },
};

/** A line that is masked until the clerk opens it. */
const masked = (key: string, title: string, content: string) => ({
  type: 'normalInfo',
  key,
  title,
  content,
  buttons: [eye],
});

/**
 * An order without a member still gets a buyer row, but a plain one without key or eye, as there
 * is nothing to open. Receiver rows need an address, and of that only the district is shown.
 */
export function peopleOf(order: Order) {
  const [buyer, { address, remark }] = [buyerOf(order), order];
  return [
    buyer
      ? masked('buyer_info', '买家', `${maskedName(buyer.name)} ${maskedPhone(buyer.phone)}`)
      : { type: 'normalInfo', title: '买家', content: '匿名买家' },
    ...(address
      ? [
          masked('receiver', '收货人', `${maskedName(address.name)} ${maskedPhone(address.phone)}`),
          {
            ...masked('receiver_address', '收货地址', `${address.district}****`),
            content_split: [address.district, '', '', ''],
          },
        ]
      : []),
    ...(remark ? [{ type: 'normalInfo', title: '商家备注', content: remark }] : []),
  ];
}

/**
 * Name and prices come from the line, unit and specification from the good as it is now. A partial
 * return sets the tag just like a whole one.
 */
export function goodsOf({ id, skuId, name, price, formerPrice, quantity, amount, returned }: OrderLine) {
  const good = goods.get(skuId);
  return {
    type: 'goodsInfo',
    item_id: id,
    title: name,
    unit: good.unit,
    num_str: amountText(quantity),
    other_infos: [
      { title: [specText(good), good.skuNo].filter(Boolean).join(' ') },
      ...(returned ? [{ tags: ['已退货'] }] : []),
    ],
    right_price_infos: [
      { content: yuan(amount), color: 'highlighted', to_column: true },
      { content: yuan(price), price_type: 'unitPrice' },
      ...(formerPrice
        ? [{ content: yuan(formerPrice), price_type: 'unitOriginPrice', need_underline: true }]
        : []),
      { content: `x${amountText(quantity)}${good.unit}` },
    ],
  };
}

const price = (title: string, content: string, more: object = {}) => ({
  type: 'orderPriceInfo',
  title,
  content,
  ...more,
});

/**
 * Puts the minus before the currency sign, where yuan alone would have it after.
 */
const signed = (fen: number) => (fen < 0 ? `-${yuan(-fen)}` : yuan(fen));

/** What the total is made of. */
function partsOf({ lines, promotion, postage, priceChange }: Order): [title: string, fen: number][] {
  // Changes to single lines and to the whole order are one sum: lines with -100 and -200 and an
  // order with 50 give -250.
  const changes = lines.reduce((sum, line) => sum + (line.priceChange ?? 0), priceChange ?? 0);
  const parts: [string, number][] = [
    ['商品总价', lines.reduce((sum, { amount }) => sum + amount, 0)],
    [promotion?.name ?? '', -(promotion?.amount ?? 0)],
    ['改价', changes],
    ['运费', postage ?? 0],
  ];
  // The goods total stays even at 0, the others drop out. That also removes the untitled row of a
  // missing promotion, whose amount is -0 and so equals 0.
  return parts.filter(([, fen], index) => index === 0 || fen !== 0);
}

function pricesOf(order: Order) {
  const parts = partsOf(order).map(([title, fen]) => ({ title, content: signed(fen) }));
  // Compared by identity, which works because stateOf hands out the very objects of ORDER_STATE; a
  // copy would not match.
  const total = stateOf(order) === ORDER_STATE.toPay ? '应收金额' : '实收金额';
  const returned = order.payments.filter(({ kind }) => kind === 'refund');
  return [
    ...parts.map(({ title, content }) => price(title, content)),
    price(total, yuan(order.amount), {
      content_font_size: 'Big',
      need_highlight: true,
      sub_info: payWayNames(order).join('、') || null,
      popover_data: {
        title: '金额明细',
        detail_list: parts,
        result: { title: total, content: yuan(order.amount) },
      },
    }),
    ...paymentsOf(order),
    ...returned.map(({ way, amount }) => price(`退款（${payWays[way].name}）`, `-${yuan(amount)}`)),
  ];
}

/** Small devices leave them out. */
const paymentsOf = ({ payments }: Order) =>
  payments
    .filter(({ kind }) => kind === 'sale')
    .map(({ way, amount }) => ({ type: 'orderPayInfo', title: payWays[way].name, content: yuan(amount) }));

export function numbersOf({ orderNo, at, clerkId, payments: [first], closedAt }: Order) {
  // Rows with null content are left out below, so an online order shows no cashier and an unpaid
  // one no time of payment.
  const lines = [
    ['订单编号', orderNo],
    ['收银员', clerkId === null ? null : staff.get(clerkId).name],
    ['创建时间', timeText(at)],
    ['付款时间', first ? timeText(first.at) : null],
    ['关闭时间', closedAt ? timeText(closedAt) : null],
  ];
  return {
    type: 'orderInfo',
    order_infos: lines.flatMap(([title, content]) => (content ? [{ title, content }] : [])),
  };
}

/** What can be done with an order; what can't be done now says why. */
function operationsOf(order: Order) {
  const state = stateOf(order);
  const onlyUnpaid = {
    disable: state !== ORDER_STATE.toPay,
    attributes: { reason_desc: `${state.name}的订单不能修改` },
  };
  return [
    { title: '取消订单', event: 'operation?code=cancel', ...onlyUnpaid },
    { title: '改价', event: 'operation?code=change_price', ...onlyUnpaid },
    { title: '打印订单', event: 'operation?code=print_order', highlight: true },
  ];
}

/** How the server lays an order out: a card for each list of sections. */
export function orderTemplate(order: Order) {
  const { orderNo, at, stars } = order;
  // The people must stay the first section, as the page of a sale order adds the relations there.
  return {
    title: '订单详情',
    header: {
      title: stateOf(order).name,
      star_num: stars ?? 0,
      need_show_star_view: true,
      tag: saleWayOf(order).name,
      info: `${timeText(at)}    |    订单编号  ${orderNo}`,
      copy: orderNo,
    },
    body: { sections: [peopleOf(order), order.lines.map(goodsOf), pricesOf(order), [numbersOf(order)]] },
    operations: operationsOf(order),
    more_operations: [],
    encrypt_str: privacyToken(order),
    show_privacy_info_btn: true,
    order_no: orderNo,
  };
}

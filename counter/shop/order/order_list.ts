/*
 * Searches the orders by time, state, way of sale, payment, delivery and free text, and gives back
 * one page of them as JSON. The filters see the full data of an order, while the JSON masks the
 * buyer's name and phone. Matches are gathered and sorted before the page is cut, so the total
 * counts them all and not just those on the page.
 */
import { type Params, pageOf, serverApis } from '../shop';
import { goods, specText } from '../stock/goods';
import { spus } from '../stock/spus';
import { buyerOf, buyWayOf, expressTypeOf, maskedName, maskedPhone, saleWayOf, stateOf } from './order_facts';
import { type Order, type OrderLine, orders } from './orders';
import { privacyToken } from './privacy';

/**
 * Looks for the word as a plain part of the text, case and all. A missing address adds no texts
 * and a missing member only empty ones, which match nothing but an empty word.
 */
export const isNamed = (order: Order, word: string) =>
  [
    order.orderNo,
    ...order.lines.map(({ name }) => name),
    ...Object.values(order.address ?? {}),
    buyerOf(order)?.name ?? '',
    buyerOf(order)?.phone ?? '',
  ].some((text) => text.includes(word));

/** The latest first. Who has paid in advance has ordered nothing. */
function found({ search_field, start_time, end_time, sale_way, order_state, buy_way, express_type }: Params) {
  // A filter that isn't given lets everything pass; a number never fits an order whose code is
  // null.
  const isAsked = (asked: number | undefined, code: number | null) => asked === undefined || asked === code;
  // The filter makes a new array, so sorting leaves the stored rows in their order.
  return orders.rows
    .filter(
      (order) =>
        order.lines.length > 0 &&
        order.at >= (start_time ?? 0) &&
        order.at <= (end_time ?? Number.POSITIVE_INFINITY) &&
        isAsked(sale_way, saleWayOf(order).code) &&
        isAsked(order_state, stateOf(order).code) &&
        isAsked(buy_way, buyWayOf(order)) &&
        isAsked(express_type, expressTypeOf(order)) &&
        (!search_field || isNamed(order, search_field)),
    )
    .sort((a, b) => b.at - a.at || b.id - a.id);
}

/**
 * The num stays in thousandths of the unit, and a line is marked as refunded even if only part of
 * it came back.
 */
export function itemJson({ id, skuId, name, price, quantity, returned }: OrderLine) {
  const good = goods.get(skuId);
  return {
    item_id: id,
    goods_no: spus.get(good.spuId).no,
    title: name,
    sku_desc: specText(good),
    sku_code: good.skuNo,
    unit_price: price,
    num: quantity,
    unit: good.unit,
    pricing_strategy: good.isWeighed ? 10 : 0,
    refund_state_desc: returned ? '退款成功' : null,
  };
}

/** An order as it stands in lists, its buyer masked. */
export function orderJson(order: Order) {
  const [state, saleWay, buyer] = [stateOf(order), saleWayOf(order), buyerOf(order)];
  const { address } = order;
  // The payment leaves out the postage: an amount of 5800 with 800 postage gives 5000, and
  // total_payment stays 5800.
  return {
    main_order_info: {
      create_time: order.at,
      order_no: order.orderNo,
      state: state.code,
      state_desc: state.name,
      sale_way: saleWay.code,
      sale_way_desc: saleWay.name,
    },
    item_info: order.lines.map(itemJson),
    payment_info: { payment: order.amount - (order.postage ?? 0), total_payment: order.amount },
    remark_info: { seller_memo_desc: order.remark ?? null },
    buyer_info: buyer && { name: maskedName(buyer.name), buyer_phone: maskedPhone(buyer.phone) },
    order_address_info: address && {
      receiver_name: maskedName(address.name),
      receiver_tel: maskedPhone(address.phone),
      delivery_district: address.district,
      delivery_street: '****',
    },
    encrypt_str: privacyToken(order),
  };
}

export default serverApis({
  'korvex.retail.trademanager.order.list.search/1.0.1': (params) => {
    const rows = found(params);
    const { page_no, page_size } = params;
    return { total: rows.length, page_no, page_size, data: pageOf(rows, params, orderJson).items };
  },
});

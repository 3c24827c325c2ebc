/*
 * Gives the buyer's and the receiver's data for the token of an order. No token is stored: each is
 * made from the order's id, and the API makes them again until one matches.
 */
import { refuse, serverApis } from '../shop';
import { buyerOf } from './order_facts';
import { type Order, orders } from './orders';

/** Opens the buyer's data of one order; nothing where nobody is known. */
export const privacyToken = (order: Order) =>
  order.memberId === null ? null : `PRIV-${(order.id * 7919).toString(36).toUpperCase()}`;

export default serverApis({
  'korvex.retail.trademanager.query.decryptBackInfo/2.0.0': ({ encrypt_str }) => {
    // Without the check of encrypt_str, a null would match the first order that has no member.
    const order =
      orders.rows.find((one) => encrypt_str && privacyToken(one) === encrypt_str) ??
      refuse(400, '加密信息无效');
    const [buyer, { address }] = [buyerOf(order), order];
    return {
      buyer_info: { buyer_id: buyer?.id, name: buyer?.name, buyer_phone: buyer?.phone },
      order_address_info: {
        receiver_name: address?.name,
        receiver_tel: address?.phone,
        delivery_district: address?.district,
        delivery_street: address?.street,
      },
    };
  },
});

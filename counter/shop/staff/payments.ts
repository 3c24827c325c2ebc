import { type Order, type OrderPayment, orders } from '../order/orders';

/** Money that was taken or given back, with what the reports want to know of its order; amounts in fen. */
export interface Payment extends OrderPayment {
  /** Several payments of one order are a combined payment. */
  orderId: number;
  isOnline: boolean;
  /** What the order was reduced by, with its first payment. */
  promotion?: Order['promotion'];
  ofMember: boolean;
  /** The customer became a member with this order. */
  joined: boolean;
}

const paymentsOf = (order: Order): Payment[] =>
  order.payments.map((payment, index) => ({
    ...payment,
    orderId: order.id,
    isOnline: order.clerkId === null,
    ofMember: order.memberId !== null,
    joined: index === 0 && order.joined === true,
    promotion: index === 0 ? order.promotion : undefined,
  }));

/** All figures of shifts and days are sums of these. */
export const allPayments = () => orders.rows.flatMap(paymentsOf);

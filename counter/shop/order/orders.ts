import { type Id, records } from '../shop';
import type { PayWay } from '../staff/pay_ways';
import { firstOrders } from './first_orders';
import type { Fulfilment } from './fulfilments';

export interface OrderLine {
  /** 19 digits, as the server gives them. */
  id: bigint;
  skuId: Id;
  /** Name, price and amounts stay as they were when it was sold. */
  name: string;
  /** Thousandths of the unit. */
  quantity: number;
  /** How much of it was brought back, and when. */
  returned?: { quantity: number; at: number };
  /** Fen for one unit. */
  price: number;
  /** What one unit cost before that was changed. */
  formerPrice?: number;
  /** Fen for the whole line. */
  amount: number;
  /** What the shop has put on it before it was paid, or taken off. */
  priceChange?: number;
}

/** Money that was taken for an order, or given back. */
export interface OrderPayment {
  kind: 'sale' | 'refund' | 'recharge';
  at: number;
  /** Null for what the online shop takes. */
  shiftId: bigint | null;
  way: Exclude<PayWay, 'combine'>;
  /** In fen. */
  amount: number;
  /** The part of a gift card or stored value that the shop had given on top. */
  bonus?: number;
  /** What a marked payment was marked as. */
  mark?: string;
  /** A coupon of another platform; its face value is more than it pays. */
  coupon?: { channel: string; faceValue: number };
}

/** Where a delivery goes. */
interface OrderAddress {
  name: string;
  phone: string;
  district: string;
  /** With the house. */
  street: string;
}

/** An earlier address of an order, and who has changed it. */
interface AddressChange extends OrderAddress {
  at: number;
  bySeller: boolean;
}

/** Goods that the customer has brought back for others. */
export interface Exchange {
  exchangeNo: string;
  /** As customers know it. */
  refundId: string;
  at: number;
  clerkId: number;
  reason: string;
  explanation: string;
  lines: (Pick<OrderLine, 'skuId' | 'name' | 'quantity' | 'amount'> & { isBack: boolean })[];
}

/** Something that was ordered, at the counter or in the online shop; amounts in fen. */
export interface Order {
  id: number;
  orderNo: string;
  at: number;
  storeId: number;
  /** Null in the online shop. */
  clerkId: number | null;
  memberId: number | null;
  /** The customer became a member with this order. */
  joined?: boolean;
  /** None where a member has paid in advance. */
  lines: OrderLine[];
  /** What the order was reduced by. */
  promotion?: { name: string; amount: number };
  /** For bringing it; part of the amount. */
  postage?: number;
  /** What the shop has put on the whole price before it was paid, or taken off. */
  priceChange?: number;
  /** What there is to pay. */
  amount: number;
  /** None as long as it is unpaid. */
  payments: OrderPayment[];
  fulfilments: Fulfilment[];
  /** Of deliveries. */
  address?: OrderAddress;
  /** Where it was to go before. */
  addressChanges?: AddressChange[];
  exchanges?: Exchange[];
  /** When it was given up without having been paid. */
  closedAt?: number;
  /** The clerk's mark, up to five. */
  stars?: number;
  remark?: string;
  /** For whom of the member's relations it is. */
  relationIds?: Id[];
}

/** All sales. Payments, shifts, reports and the first days of the stock's ledger follow from them. */
export const orders = records<Order>('orders', () => firstOrders());

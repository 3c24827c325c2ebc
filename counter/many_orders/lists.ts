/*
 * Tells, for each kind of order the editors know, which orders exist, which of them a store can go
 * on with, and what a new one starts from. Stock orders and transfers are read from the shop's
 * rows at every call, so a list shows what was booked a moment ago. Most kinds come from `drafts`;
 * the three for transfers differ in who may act, and when.
 */
import type { EditorName } from '@/stock_pad_plugin/order_editors';
import type { Id } from '../shop/shop';
import { BUSINESS, CHECK_STATUS } from '../shop/stock/business';
import { PRICE_TYPE, TRANSFER_STATUS, TRANSFER_TYPE } from '../shop/stock/first_transfers';
import { ORDER_STATUS, stockOrders } from '../shop/stock/stock_orders';
import { transfers } from '../shop/stock/transfers';
import { HERE, THERE } from './books';

interface Order {
  billNo: string;
  lines: { skuId: Id; quantity: number }[];
}

/** What a store sees of one kind of order. */
export interface List {
  all(): Order[];
  /** Those that a page can go on with. */
  open(store: number): Order[];
  /** The header of a new one; without it, a page only goes on with what others have begun, as it is. */
  begin?(store: number): object;
}

const ofBusiness = (business: number) => stockOrders.rows.filter((order) => order.business === business);

/**
 * The draft status is a parameter because stock checks have a status number of their own.
 */
const drafts = (business: number, draft: number = ORDER_STATUS.draft): List => ({
  all: () => ofBusiness(business),
  open: (store) =>
    ofBusiness(business).filter(({ status, warehouseId }) => status === draft && warehouseId === store),
  begin: () => ({}),
});

/**
 * The side decides who sees a transfer: one from HERE to THERE is open to HERE while it is to be
 * sent, and to THERE while it is to be received.
 */
const transfersOf = (side: 'fromId' | 'toId', status: number) => (store: number) =>
  transfers.rows.filter((transfer) => transfer.status === status && transfer[side] === store);

export const lists: Partial<Record<EditorName, List>> = {
  报损: drafts(BUSINESS.loss),
  其他出库: drafts(BUSINESS.otherOut),
  其他入库: drafts(BUSINESS.otherIn),
  采购入库: drafts(BUSINESS.purchaseIn),
  盘点: drafts(BUSINESS.check, CHECK_STATUS.draft),
  调拨: {
    all: () => transfers.rows,
    open: transfersOf('fromId', TRANSFER_STATUS.draft),
    begin: (store) => ({
      ...{ fromLpnId: store, toLpnId: store === HERE ? THERE : HERE, estimatedArrivalTime: '2030-01-01' },
      ...{ businessType: TRANSFER_TYPE.between, priceType: PRICE_TYPE.cost },
    }),
  },
  调拨出库: {
    // `all` gives the stock orders that sending has made, but `open` gives the transfers still to
    // be sent, so a bill number from one is not looked up in the other.
    all: () => ofBusiness(BUSINESS.transferOut),
    open: transfersOf('fromId', TRANSFER_STATUS.toSend),
  },
  调拨入库: {
    all: () => ofBusiness(BUSINESS.transferIn),
    open: transfersOf('toId', TRANSFER_STATUS.toReceive),
  },
};

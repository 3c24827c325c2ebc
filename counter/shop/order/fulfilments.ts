import type { TakeoutStatusCode } from '@/trade_common_plugin/feature/order/model/list/order_codes';

/** A courier whom the shop has called. */
export interface CourierCall {
  id: number;
  at: number;
  company: string;
  /** Nobody has taken the call yet where it is absent. */
  courier?: { name: string; phone: string };
  state: TakeoutStatusCode;
  /** In fen. */
  fee: number;
}

/** What is sent in one piece. */
export interface Pack {
  id: string;
  lineIds: bigint[];
  /** The last one is on his way; without any the shop's own staff brings it, or the post. */
  calls: CourierCall[];
  /** What has gone wrong with a parcel. */
  problem?: string;
}

/** How far the goods of a line are made, as the server numbers it. */
export const PROCESSING = { toBegin: 10, underWay: 11, done: 60 } as const;

/** A step of making the goods of one line. */
export interface ProcessingStep {
  lineId: bigint;
  status: number;
  clerkId: number;
  at: number;
}

/** How goods get to the customer, from one warehouse; most orders go out in one piece. */
export interface Fulfilment {
  /** Counts those of one order. */
  id: number;
  fulfillNo: string;
  way: 'counter' | 'pickup' | 'delivery' | 'express';
  warehouseId: number;
  /** The lines that go out with it. */
  lineIds: bigint[];
  doneAt: number | null;
  /** When the customer wants it. */
  expectedAt?: number;
  /** The customer has asked where it is. */
  isUrged?: boolean;
  packs?: Pack[];
  /** When a courier is called for the first pack without anybody doing it. */
  autoCallAt?: number;
  /** Of goods that are made for the order, oldest first. */
  steps?: ProcessingStep[];
  /** How often its pick ticket was printed. */
  printed?: number;
}

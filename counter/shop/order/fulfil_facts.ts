import { TakeoutStatusCode } from '@/trade_common_plugin/feature/order/model/list/order_codes';
import { refuse } from '../shop';
import { type Fulfilment, PROCESSING, type ProcessingStep } from './fulfilments';
import { type Order, orders } from './orders';

/** A part of an order on its way to the customer. */
export interface OrderPart {
  order: Order;
  part: Fulfilment;
}

/** All that is sent or fetched. Nobody works on what isn't paid yet. */
export const sentParts = (): OrderPart[] =>
  orders.rows
    .filter(({ payments, closedAt }) => payments.length > 0 && !closedAt)
    .flatMap((order) =>
      order.fulfilments.filter(({ way }) => way !== 'counter').map((part) => ({ order, part })),
    );

export const partByNo = (fulfillNo: string): OrderPart =>
  sentParts().find(({ part }) => part.fulfillNo === fulfillNo) ?? refuse(404, `没有找到发货单 ${fulfillNo}`);

/** How the server numbers the ways. */
export const EXPRESS_TYPE = { express: 0, pickup: 1, delivery: 2, counter: -1 } as const;

export function statusOf({ way, doneAt }: Fulfilment) {
  if (way === 'pickup') return doneAt === null ? '待自提' : '已自提';
  return doneAt === null ? '待发货' : '已发货';
}

export const linesOf = ({ order, part }: OrderPart) =>
  order.lines.filter(({ id }) => part.lineIds.includes(id));

/** The courier whom a pack waits for. */
export const lastCall = ({ calls }: NonNullable<Fulfilment['packs']>[number]) => calls.at(-1);

const FAILED: readonly unknown[] = [TakeoutStatusCode.cancel, TakeoutStatusCode.expired];

/** No courier brings the pack any more. */
export const hasNoCourier = ({ packs = [] }: Fulfilment) =>
  packs.some((pack) => FAILED.includes(lastCall(pack)?.state));

/** The last step of a line that is made for the order; absent for all others. */
export const stepOf = ({ steps = [] }: Fulfilment, lineId: bigint): ProcessingStep | undefined =>
  steps.findLast((step) => step.lineId === lineId);

export const isBeingMade = (part: Fulfilment) =>
  part.lineIds.some((id) => (stepOf(part, id)?.status ?? PROCESSING.done) !== PROCESSING.done);

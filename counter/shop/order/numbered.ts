import { dateText } from '../shop';
import type { Fulfilment, Pack, ProcessingStep } from './fulfilments';
import type { Order, OrderLine } from './orders';

/** Lines are named by their places, as long as they have no numbers. */
type Made<T> = Omit<T, 'lineIds' | 'lineId'>;
type MadePack = Made<Omit<Pack, 'id'>> & { lines?: number[] };
type MadeStep = Made<ProcessingStep> & { line: number };

/** With all lines, and from the order's own store, unless it says otherwise. */
type MadeFulfilment = Pick<Fulfilment, 'way' | 'doneAt'> &
  Partial<Omit<Fulfilment, 'id' | 'fulfillNo' | 'lineIds' | 'packs' | 'steps'>> & {
    lines?: number[];
    packs?: MadePack[];
    steps?: MadeStep[];
  };

/** An order before it has its numbers. */
export type MadeOrder = Omit<Order, 'id' | 'orderNo' | 'lines' | 'fulfilments'> & {
  lines: Omit<OrderLine, 'id'>[];
  fulfilments: MadeFulfilment[];
};

const LINES = 1_880_000_000_000_000_000n;

/** The order with its number and those of its parts; one that was made elsewhere keeps its own. */
export function numbered(
  order: MadeOrder,
  id: number,
  orderNo = `E${dateText(order.at).replaceAll('-', '')}${String(id).padStart(10, '0')}`,
): Order {
  const lines = order.lines.map((line, index) => ({ id: LINES + BigInt(id * 1000 + index), ...line }));
  const idsOf = (places = [...lines.keys()]) => places.flatMap((place) => lines[place]?.id ?? []);
  const fulfilments = order.fulfilments.map(({ lines: own, packs, steps, ...made }, index): Fulfilment => {
    const fulfillNo = `F${orderNo.slice(1)}${index + 1}`;
    return {
      id: index + 1,
      fulfillNo,
      warehouseId: order.storeId,
      lineIds: idsOf(own),
      ...made,
      ...(packs && {
        packs: packs.map(({ lines: packed = own, ...pack }, at) => ({
          id: `${fulfillNo}${at + 1}`,
          lineIds: idsOf(packed),
          ...pack,
        })),
      }),
      ...(steps && {
        steps: steps.map(({ line, ...step }) => ({ lineId: lines[line]?.id ?? 0n, ...step })),
      }),
    };
  });
  return { id, orderNo, ...order, lines, fulfilments };
}

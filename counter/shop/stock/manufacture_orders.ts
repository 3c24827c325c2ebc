import { type Id, moment, records } from '../shop';
import { boms } from './boms';

/** How far an order is, as the server numbers it. */
export const MANUFACTURE_STATUS = {
  finished: 1,
  exception: 2,
  waiting: 3,
  processing: 4,
  canceled: 5,
  partFinished: 11,
} as const;

export interface ManufacturedLine {
  skuId: Id;
  bomNo: string;
  /** In thousandths: how much is planned, how much has been made, and how much of that is bad. */
  planned: number;
  made: number;
  lost: number;
  produceDate?: string | null;
}

/** An order that makes products of materials. */
export interface ManufactureOrder {
  id: number;
  billNo: string;
  status: number;
  warehouseId: number;
  createdAt: number;
  start: number;
  end: number;
  products: ManufacturedLine[];
  /** How much there should be for it, and how much was used, in thousandths. */
  materials: { skuId: Id; standard: number; actual: number }[];
  remark?: string | null;
  groupId?: Id | null;
  cancelReason?: string | null;
}

/** On the first day one plan is for tomorrow, and one order has gone wrong. */
export const manufactureOrders = records<ManufactureOrder>('manufacture_orders', () => {
  const [bom] = boms.rows;
  const order = (id: number, status: number, day: number, planned: number): ManufactureOrder => ({
    id,
    billNo: `JG000${id}`,
    status,
    warehouseId: 41001,
    createdAt: moment(-1, '10:00'),
    start: moment(day, '08:00'),
    end: moment(day, '20:00'),
    products: [{ skuId: bom?.skuId ?? 0, bomNo: bom?.no ?? '', planned, made: 0, lost: 0 }],
    materials: (bom?.materials ?? []).map(({ skuId, quantity }) => {
      const needed = (quantity * planned) / 1000;
      return { skuId, standard: needed, actual: needed };
    }),
  });
  return [order(1, MANUFACTURE_STATUS.waiting, 1, 20_000), order(2, MANUFACTURE_STATUS.exception, -1, 4000)];
});

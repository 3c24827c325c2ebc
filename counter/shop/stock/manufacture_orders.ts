import { type Id, moment, records } from '../shop';
import { boms, GROUP } from './boms';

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
  finishedAt?: number | null;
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

/** A product that is under way is finished by itself, however much was made; else it is as far as its order. */
export function statusOf({ status }: ManufactureOrder, { finishedAt }: ManufacturedLine) {
  const { finished, partFinished, processing } = MANUFACTURE_STATUS;
  if (status !== processing && status !== partFinished) return status;
  return finishedAt ? finished : processing;
}

/** What it takes to make so much, in thousandths, by its recipe. */
export function neededFor({ bomNo }: ManufacturedLine, quantity: number) {
  const { materials = [] } = boms.rows.find(({ no }) => no === bomNo) ?? {};
  return materials.map((material) => ({
    skuId: material.skuId,
    quantity: (material.quantity * quantity) / 1000,
  }));
}

/** On the first day one plan is for tomorrow, one order has gone wrong, and a group is at work on another. */
export const manufactureOrders = records<ManufactureOrder>('manufacture_orders', () => {
  const order = (
    id: number,
    status: number,
    day: number,
    plans: Record<number, number>,
  ): ManufactureOrder => {
    const products = Object.entries(plans).map(([bomId, planned]) => {
      const { skuId, no: bomNo } = boms.get(bomId);
      return { skuId, bomNo, planned, made: 0, lost: 0 };
    });
    return {
      id,
      billNo: `JG000${id}`,
      status,
      warehouseId: 41001,
      createdAt: moment(-1, '10:00'),
      start: moment(day, '08:00'),
      end: moment(day, '20:00'),
      products,
      // Some of it is always spoiled.
      materials: products
        .flatMap((product) => neededFor(product, product.planned))
        .map(({ skuId, quantity }) => ({ skuId, standard: quantity, actual: quantity + 100 })),
    };
  };
  const { waiting, exception, processing } = MANUFACTURE_STATUS;
  return [
    order(1, waiting, 1, { 1: 20_000 }),
    order(2, exception, -1, { 1: 4000 }),
    {
      ...order(3, processing, 0, { 1: 10_000, 3: 6000 }),
      start: moment(-1, '12:00'),
      end: moment(1, '20:00'),
      groupId: GROUP.id,
    },
  ];
});

import { records } from '../shop';
import { stores } from './stores';

export interface Warehouse {
  id: number;
  name: string;
  /** 1 is a warehouse of its own, 2 a store. */
  type: number;
}

/** Warehouses that are no store. */
export const warehouses = records<Warehouse>('warehouses', () => [
  { id: 41900, name: '青禾生活·中央仓', type: 1 },
]);

/** All that can hold stock: a store's id is also the id of its warehouse. */
export const allWarehouses = (): Warehouse[] => [
  ...stores.rows.map(({ id, name }) => ({ id, name, type: 2 })),
  ...warehouses.rows,
];

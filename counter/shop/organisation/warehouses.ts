import { type Id, idsOf, type Params, pageOf, records, serverApis } from '../shop';
import { stores } from './stores';

/** 1 and 0 are warehouses, 2 a store, 3 exists on paper only, 4 stands near the customers. */
type Kind = 0 | 1 | 2 | 3 | 4;

export interface Warehouse {
  id: number;
  name: string;
  type: Kind;
  isOpen: boolean;
  /** 1 is run by the chain itself, 2 is a franchise, 0 is no store. */
  joinType: number;
}

export const CENTRAL_WAREHOUSE = 41900;

const CITIES = '杭州 宁波 温州 绍兴 嘉兴 湖州 金华 台州 衢州 丽水 舟山'.split(' ');
const KINDS: readonly (readonly [name: string, type: Kind])[] = [
  ['配送仓', 1],
  ['前置仓', 4],
  ['虚拟仓', 3],
];
const IN_ALL = 126;

/** Warehouses that are no store. All but the first are empty. */
export const warehouses = records<Warehouse>('warehouses', () =>
  Array.from({ length: IN_ALL }, (_, index) => {
    const [kind, type] = KINDS[index % KINDS.length] ?? ['仓', 0];
    const city = CITIES[index % CITIES.length];
    const number = 1 + Math.floor(index / (CITIES.length * KINDS.length));
    return {
      id: CENTRAL_WAREHOUSE + index,
      name: index === 0 ? '青禾生活·中央仓' : `${city}${kind} ${number} 号`,
      type,
      isOpen: true,
      joinType: 0,
    };
  }),
);

/** All that can hold stock: a store's id is also the id of its warehouse. */
export const allWarehouses = (): Warehouse[] => [
  ...stores.rows.map(({ id, name, status, role }) => ({
    id,
    name,
    type: 2 as const,
    isOpen: status !== 'close',
    joinType: role === 7 ? 2 : 1,
  })),
  ...warehouses.rows,
];

export const warehouseName = (wanted: Id) => allWarehouses().find(({ id }) => id === wanted)?.name ?? null;

function search(params: Params) {
  const { store_name = '', status } = params;
  const ids = idsOf(params.warehouse_ids).map(String);
  const types = idsOf(params.types).map(Number);
  const found = allWarehouses().filter(
    ({ id, name, type, isOpen }) =>
      name.includes(store_name) &&
      (ids.length === 0 || ids.includes(String(id))) &&
      (types.length === 0 || types.includes(type)) &&
      (status !== 0 || isOpen),
  );
  return pageOf(found, params, ({ id, name, type, isOpen, joinType }) => ({
    warehouse_id: id,
    name,
    type,
    status: isOpen ? 0 : 1,
    join_type: joinType,
    contact_name: '仓库管理员',
    contact_phone: '13900020001',
    address: `${name}，物流路 8 号`,
    group_id: stores.rows[0]?.hqId ?? null,
  }));
}

export default serverApis({
  'korvex.retail.purchase.warehouse.query/1.0.0': search,
  'korvex.retail.stock.warehouse/1.0.0/query': search,
  'korvex.retail.stock.warehouse.query/1.0.0': search,
});

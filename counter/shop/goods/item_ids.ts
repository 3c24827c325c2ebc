import { idsOf, refuse } from '../shop';
import { type Spu, spus } from '../stock/spus';
import { kindsOf } from './kinds';

/**
 * The server knows one goods by four numbers, and takes only the right one for each change: prices and display go by
 * the item's, stock by that of the store, groups by the SPU's.
 */
const ITEM = 5_000_000;
const ONLINE = 6_000_000;
const OFFLINE = 7_000_000;

/** Goods that the server has only a part of, as after a broken import. */
const WITHOUT_SPU = '赣南脐橙';
const WITHOUT_STORE = '黄心土豆';

export const itemIdOf = ({ id }: Spu) => ITEM + id;
export const onlineIdOf = ({ id }: Spu) => ONLINE + id;
export const offlineIdOf = ({ id, name }: Spu) => (name === WITHOUT_STORE ? null : OFFLINE + id);
export const spuIdOf = ({ id, name }: Spu) => (name === WITHOUT_SPU ? null : id);

type IdOf = (spu: Spu) => number | null;

/** The goods that has this number, of one of these kinds, unless it has been deleted. */
export function findSpu(id: unknown, ...kinds: IdOf[]): Spu | undefined {
  const own = Number(id) % 1_000_000;
  const spu = spus.find(own);
  const isMeant = spu && kinds.some((idOf) => idOf(spu) === Number(id));
  return isMeant && kindsOf(spu).length > 0 ? spu : undefined;
}

export const getSpu = (id: unknown, ...kinds: IdOf[]): Spu =>
  findSpu(id, ...kinds) ?? refuse(404, `没有找到商品 ${id}`);

/** The goods of a list of numbers, without those that aren't any. */
export const spusOf = (ids: unknown, ...kinds: IdOf[]): Spu[] =>
  idsOf(ids).flatMap((id) => findSpu(id, ...kinds) ?? []);

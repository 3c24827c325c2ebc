/*
 * Finds the listed goods that belong to an SPU, and adds up what the current store has of them.
 */
import { currentStore } from '../organisation/stores';
import { type Good, listedGoods } from '../stock/goods';
import type { Spu } from '../stock/spus';
import { stockOf } from '../stock/stock_of';

/**
 * Empty when none is listed, which findSpu takes as deleted.
 */
export const kindsOf = ({ id }: Spu): Good[] => listedGoods().filter(({ spuId }) => spuId === id);

/** What this store has of all these kinds. */
export const stockHere = (kinds: readonly Good[]) =>
  kinds.reduce((sum, { id }) => sum + stockOf(currentStore().id, id), 0);

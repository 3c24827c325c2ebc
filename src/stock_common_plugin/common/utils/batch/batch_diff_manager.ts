import { ListExt } from '@/common_plugin/utils/list_ext';
import type { Goods } from '../../../feature/product/model/goods';

/** What the server does with a line that is sent. */
export enum SupplyBatchOperateType {
  add = 1,
  normalUpdate = 2,
  delete = 3,
}

/** What differs between two lists whose parts have a key: lines, their lots, their serial numbers. */
export interface Difference<Part> {
  added: Part[];
  deleted: Part[];
  kept: [was: Part, now: Part][];
}

/** Of two parts with the same key, the later counts. */
export function diffBy<Part>(
  saved: readonly Part[],
  current: readonly Part[],
  keyOf: (part: Part) => unknown,
): Difference<Part> {
  const before = new Map(saved.map((part) => [keyOf(part), part]));
  const after = new Map(current.map((part) => [keyOf(part), part]));
  return {
    added: [...after].flatMap(([key, part]) => (before.has(key) ? [] : [part])),
    deleted: [...before].flatMap(([key, part]) => (after.has(key) ? [] : [part])),
    kept: [...after].flatMap(([key, now]) => {
      const was = before.get(key);
      return was === undefined ? [] : [[was, now]];
    }),
  };
}

/** All lines of one SKU, of which an order has several: they go out as a whole. */
interface ReplacedLines<Line> {
  saved: readonly Line[];
  current: readonly Line[];
}

/** What has changed between the saved lines of an order and its current ones. */
export class SupplyBatchDiffResults<Line> {
  constructor(
    readonly addedGoods: readonly Line[],
    readonly deletedGoods: readonly Line[],
    readonly updatedGoods: readonly (readonly [origin: Line, current: Line])[],
    readonly replacedGoods: readonly ReplacedLines<Line>[],
  ) {}

  /** The changes as the server takes them; one line can be several. */
  toServerUploadItems<Item>(
    convert: (origin: Line | null, current: Line | null, type: SupplyBatchOperateType) => Item[],
  ): Item[] {
    const add = (line: Line) => convert(null, line, SupplyBatchOperateType.add);
    const remove = (line: Line) => convert(line, null, SupplyBatchOperateType.delete);
    return [
      ...this.addedGoods.flatMap(add),
      ...this.deletedGoods.flatMap(remove),
      ...this.updatedGoods.flatMap(([origin, current]) =>
        convert(origin, current, SupplyBatchOperateType.normalUpdate),
      ),
      // The other way round, the deletion would take the new lines, too.
      ...this.replacedGoods.flatMap(({ saved, current }) => [
        ...saved.flatMap(remove),
        ...current.flatMap(add),
      ]),
    ];
  }
}

/** Whether two lists have the same lines. The server may give those of one SKU in another order at each reading. */
function haveSame<Line>(
  saved: readonly Line[],
  current: readonly Line[],
  isSame: (saved: Line, current: Line) => boolean,
) {
  const left = [...current];
  for (const line of saved) {
    const at = left.findIndex((one) => isSame(line, one));
    if (at < 0) return false;
    left.splice(at, 1);
  }
  return left.length === 0;
}

export const SupplyBatchDiffManager = {
  /**
   * Compares the lines of an order, so that only what has changed is sent. The server knows a saved line by its SKU
   * alone: where a SKU has several lines, all of them are replaced when one has changed.
   */
  diffGoods<Line extends Goods>(
    saved: readonly Line[],
    current: readonly Line[],
    isSame: (saved: Line, current: Line) => boolean,
  ): SupplyBatchDiffResults<Line> {
    const before = ListExt.groupBy(saved, ({ skuId }) => skuId);
    const after = ListExt.groupBy(current, ({ skuId }) => skuId);
    const updated: [Line, Line][] = [];
    const replaced: ReplacedLines<Line>[] = [];
    for (const [skuId, now] of after) {
      const was = before.get(skuId);
      if (!was || haveSame(was, now, isSame)) continue;
      if (was.length === 1 && now.length === 1) updated.push([was[0] as Line, now[0] as Line]);
      else replaced.push({ saved: was, current: now });
    }
    return new SupplyBatchDiffResults(
      current.filter(({ skuId }) => !before.has(skuId)),
      saved.filter(({ skuId }) => !after.has(skuId)),
      updated,
      replaced,
    );
  },
};

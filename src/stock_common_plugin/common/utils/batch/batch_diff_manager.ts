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

/** What has changed between the saved lines of an order and its current ones. */
export class SupplyBatchDiffResults<Line> {
  constructor(
    readonly addedGoods: readonly Line[],
    readonly deletedGoods: readonly Line[],
    readonly updatedGoods: readonly (readonly [origin: Line, current: Line])[],
  ) {}

  /** The changes as the server takes them; one line can be several. */
  toServerUploadItems<Item>(
    convert: (origin: Line | null, current: Line | null, type: SupplyBatchOperateType) => Item[],
  ): Item[] {
    return [
      ...this.addedGoods.flatMap((line) => convert(null, line, SupplyBatchOperateType.add)),
      ...this.deletedGoods.flatMap((line) => convert(line, null, SupplyBatchOperateType.delete)),
      ...this.updatedGoods.flatMap(([origin, current]) =>
        convert(origin, current, SupplyBatchOperateType.normalUpdate),
      ),
    ];
  }
}

export const SupplyBatchDiffManager = {
  /** Compares the lines of an order by SKU, so that only what has changed is sent. */
  diffGoods<Line extends Goods>(
    saved: readonly Line[],
    current: readonly Line[],
    isSame: (saved: Line, current: Line) => boolean,
  ): SupplyBatchDiffResults<Line> {
    const { added, deleted, kept } = diffBy(saved, current, ({ skuId }) => skuId);
    return new SupplyBatchDiffResults(
      added,
      deleted,
      kept.filter(([was, now]) => !isSame(was, now)),
    );
  },
};

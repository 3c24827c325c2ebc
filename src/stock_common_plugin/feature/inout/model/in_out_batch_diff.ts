import {
  diffBy,
  SupplyBatchDiffManager,
  SupplyBatchOperateType,
} from '../../../common/utils/batch/batch_diff_manager';
import { type InOutPart, partsOf } from './in_out_parts';
import type { StockInOutOrderGoods } from './stock_in_out_order_goods';

type Json = Record<string, unknown>;

const { add, normalUpdate, delete: remove } = SupplyBatchOperateType;

const send = (parts: readonly InOutPart[], operate_type: SupplyBatchOperateType): Json[] =>
  parts.map(({ json }) => ({ ...json, operate_type }));

const update = ([was, now]: [InOutPart, InOutPart]): Json[] =>
  was.isJoined ? [...send([was], remove), ...send([now], add)] : send([now], normalUpdate);

const isEqual = ({ json: was }: InOutPart, { json: now }: InOutPart) =>
  Object.keys({ ...was, ...now }).every((key) => was[key] === now[key]);

/** What an update of a saved order sends: what differs between its lines then and now. */
export function inOutBatchDiff<Line extends StockInOutOrderGoods>({ hasDates = false } = {}) {
  const partsDiff = (saved: Line | null, current: Line | null) =>
    diffBy(
      saved ? partsOf(saved, hasDates) : [],
      current ? partsOf(current, hasDates) : [],
      ({ key }) => key,
    );

  const isSame = (saved: Line, current: Line) => {
    const { added, deleted, kept } = partsDiff(saved, current);
    return added.length === 0 && deleted.length === 0 && kept.every(([was, now]) => isEqual(was, now));
  };

  return {
    diffOrderItemsForSubmit: (current: readonly Line[], saved: readonly Line[]): Json[] =>
      SupplyBatchDiffManager.diffGoods(saved, current, isSame).toServerUploadItems(itemToServerParams),
  };

  /** Lots and serial numbers are added, changed and deleted one by one. Of a lot line that has changed, all are sent. */
  function itemToServerParams(saved: Line | null, current: Line | null): Json[] {
    const { added, deleted, kept } = partsDiff(saved, current);
    const changed = current?.isLotCodeItem ? kept : kept.filter(([was, now]) => !isEqual(was, now));
    const [more, less] = [[...send(added, add), ...changed.flatMap(update)], send(deleted, remove)];
    // A serial number leaves the order before another one takes its place.
    return (current ?? saved)?.isLotCodeItem ? [...more, ...less] : [...less, ...more];
  }
}

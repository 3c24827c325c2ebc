import { ServiceError } from '@/qel_net_plugin';
import {
  SupplyBatchDiffManager,
  SupplyBatchOperateType,
} from '../../../common/utils/batch/batch_diff_manager';
import type { PurchaseInOrderGoods } from '../model/purchase_in_order_goods';

type Line = PurchaseInOrderGoods;
type Item = Record<string, unknown>;

const hasShelfLife = ({ isShelfLifeWarning }: Line) => isShelfLifeWarning === 1;

const isSame = (saved: Line, current: Line) =>
  // 1.235 箱 of 12.5 千克 are saved as 15.438 千克, which are a little more.
  saved.stockAmount === current.stockAmount &&
  saved.remark === current.remark &&
  saved.unitName === current.unitName &&
  (!hasShelfLife(current) || saved.appProduceDate === current.appProduceDate);

/** Goods of another day are another batch to the server. */
const isOtherBatch = (was: Line, now: Line) =>
  hasShelfLife(now) && was.appProduceDateStr !== now.appProduceDateStr;

const diff = (saved: readonly Line[], current: readonly Line[], withPrices: boolean) =>
  SupplyBatchDiffManager.diffGoods(
    saved,
    current,
    (was, now) => isSame(was, now) && (!withPrices || was.sentPurchasePrice === now.sentPurchasePrice),
  );

/** The lines that are not as they were, also for those who could not send them. */
export const changedPurchaseLines = (saved: readonly Line[], current: readonly Line[]) =>
  diff(saved, current, true).toServerUploadItems((was, now) => [now ?? was]);

/** What has changed in an order, line by line. Its prices count where they are sent. */
export function purchaseInChanges(
  saved: readonly Line[],
  current: readonly Line[],
  itemOf: (line: Line, type: SupplyBatchOperateType) => Item,
  { withPrices }: { withPrices: boolean },
): Item[] {
  const { add, delete: remove } = SupplyBatchOperateType;
  const changes = diff(saved, current, withPrices);
  // Where costs are sent, a new batch has none but that.
  const canBegin = ({ appPurchasePrice }: Line) => !withPrices || appPurchasePrice !== null;
  if (withPrices) refuseToLoseCosts(changes.replacedGoods.flatMap((lines) => lines.current));
  return changes.toServerUploadItems((was, now, type) =>
    was && now && isOtherBatch(was, now) && canBegin(now)
      ? [itemOf(was, remove), itemOf(now, add)]
      : [itemOf((now ?? was) as Line, type)],
  );
}

/** Lines that are replaced bring their costs along, as far as they are known. */
function refuseToLoseCosts(replaced: readonly Line[]) {
  const line = replaced.find(({ appPurchasePrice }) => appPurchasePrice === null);
  if (!line) return;
  const name = line.productName ?? line.name ?? '商品';
  throw new ServiceError({ message: `${name}在单据中有多行，采购价未知时不能修改` });
}

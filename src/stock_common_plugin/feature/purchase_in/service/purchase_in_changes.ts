import {
  SupplyBatchDiffManager,
  SupplyBatchOperateType,
} from '../../../common/utils/batch/batch_diff_manager';
import type { PurchaseInOrderGoods } from '../model/purchase_in_order_goods';

type Line = PurchaseInOrderGoods;
type Item = Record<string, unknown>;

const hasShelfLife = ({ isShelfLifeWarning }: Line) => isShelfLifeWarning === 1;

const isSame = (saved: Line, current: Line) =>
  saved.appPurchaseAmount === current.appPurchaseAmount &&
  saved.remark === current.remark &&
  saved.currentUnitName === current.currentUnitName &&
  (!hasShelfLife(current) || saved.appProduceDate === current.appProduceDate);

/** What has changed in an order, line by line. Its prices count where they are sent. */
export function purchaseInChanges(
  saved: readonly Line[],
  current: readonly Line[],
  itemOf: (line: Line, type: SupplyBatchOperateType) => Item,
  { withPrices }: { withPrices: boolean },
): Item[] {
  const { add, delete: remove } = SupplyBatchOperateType;
  return SupplyBatchDiffManager.diffGoods(
    saved,
    current,
    (was, now) => isSame(was, now) && (!withPrices || was.appPurchasePrice === now.appPurchasePrice),
  ).toServerUploadItems((was, now, type) => {
    // Goods of another day are another batch to the server.
    if (was && now && hasShelfLife(now) && was.appProduceDateStr !== now.appProduceDateStr)
      return [itemOf(was, remove), itemOf(now, add)];
    return [itemOf((now ?? was) as Line, type)];
  });
}

import {
  diffBy,
  SupplyBatchDiffManager,
  SupplyBatchOperateType,
} from '../../../common/utils/batch/batch_diff_manager';
import type { StockOutOrderGoods } from '../../inout/model/stock_out_order_goods';

type Line = StockOutOrderGoods;
type Json = Record<string, unknown>;

const { add, normalUpdate, delete: remove } = SupplyBatchOperateType;

const serialNoDiff = (saved: Line | null, current: Line | null) =>
  diffBy(saved?.appSerialNos ?? [], current?.appSerialNos ?? [], (serialNo) => serialNo);

const lotDiff = (saved: Line | null, current: Line | null) =>
  diffBy(saved?.appLotCodes ?? [], current?.appLotCodes ?? [], ({ lotCode }) => lotCode);

/** What an update of an order out of stock sends. */
export const OtherOutBatchDiffManager = {
  diffOrderItemsForSubmit: (current: readonly Line[], saved: readonly Line[]): Json[] =>
    SupplyBatchDiffManager.diffGoods(saved, current, isSame).toServerUploadItems(
      OtherOutBatchDiffManager.itemToServerParams,
    ),

  /** Lots and serial numbers are added, changed and deleted one by one. */
  itemToServerParams(saved: Line | null, current: Line | null, type: SupplyBatchOperateType): Json[] {
    const line = current ?? saved;
    const item = (operate_type: SupplyBatchOperateType, more: Json) => ({
      sku_id: line?.skuId,
      unit: line?.unit,
      operate_type,
      ...more,
    });
    if (line?.isSerialItem) {
      const { added, deleted } = serialNoDiff(saved, current);
      const serial = (operation: SupplyBatchOperateType) => (serial_no: string) =>
        item(operation, { serial_no, stock_num_str: '1' });
      return [...deleted.map(serial(remove)), ...added.map(serial(add))];
    }
    if (line?.isLotCodeItem) {
      const { added, deleted, kept } = lotDiff(saved, current);
      const lot = (operation: SupplyBatchOperateType) => (one: Line['appLotCodes'][number]) =>
        item(operation, { lot_code: one.lotCode, stock_num_str: one.stockNumStr });
      return [
        ...added.map(lot(add)),
        ...kept.map(([, now]) => lot(normalUpdate)(now)),
        ...deleted.map(lot(remove)),
      ];
    }
    return [item(type, { stock_num_str: line?.appStockOutAmountStr })];
  },
};

function isSame(saved: Line, current: Line): boolean {
  if (saved.appStockOutAmount !== current.appStockOutAmount) return false;
  if (saved.isLotCodeItem) {
    const { added, deleted, kept } = lotDiff(saved, current);
    const isKept = kept.every(([was, now]) => was.appLotCodeAmount === now.appLotCodeAmount);
    return added.length === 0 && deleted.length === 0 && isKept;
  }
  return !saved.isSerialItem || serialNoDiff(saved, current).deleted.length === 0;
}

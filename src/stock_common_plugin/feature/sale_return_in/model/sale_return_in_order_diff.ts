/*
 * Finds what has changed in a receipt of returned goods and writes it as items for the server.
 * Lines are matched with the saved ones by SKU; goods with lots are then compared lot by lot,
 * others by their good and damaged amounts. The same comparison serves a new receipt, which is
 * held against an empty list so that its entries come out as additions. The two builders differ in
 * the keys for the good and damaged amounts, and in that an update also names its operation.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import type { Id } from '@/toolkit/model';
import { diffBy, SupplyBatchOperateType } from '../../../common/utils/batch/batch_diff_manager';
import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import type { ReturnedLotCode, SaleReturnInOrderGoods } from './sale_return_in_order_goods';

type Line = SaleReturnInOrderGoods;

/** A line that has changed, or one of its lots. Quantities are texts in units. */
export interface SaleReturnInOrderDiffModel {
  skuId: Id;
  unit: string | null;
  goodNumStr: string;
  lossNumStr: string;
  /** Both together. */
  stockNumStr: string;
  operateType: SupplyBatchOperateType;
  lotCode: string | null;
}

const { add, normalUpdate, delete: remove } = SupplyBatchOperateType;
const { toAmountStr, valueOrZero } = StockNumberConvert;

/**
 * Gives no entry or one. Good and damaged are compared apart: from 2000 and 0 to 1500 and 500 the
 * sum stays 2000, yet the line is an update with "1.5", "0.5" and "2".
 */
function lineChange(line: Line, saved: Line | undefined): SaleReturnInOrderDiffModel[] {
  if (saved && saved.goodAmount === line.goodAmount && saved.lossAmount === line.lossAmount) return [];
  const { skuId, unit, goodAmountStr: goodNumStr, lossAmountStr: lossNumStr } = line;
  const stockNumStr = toAmountStr(line.appAmount);
  const operateType = saved ? normalUpdate : add;
  return [{ skuId, unit, goodNumStr, lossNumStr, stockNumStr, operateType, lotCode: null }];
}

/**
 * Compares values and not texts, so another way to write the same number is no change. A null
 * counts like an empty text.
 */
const isSameLot = (was: ReturnedLotCode, now: ReturnedLotCode) =>
  valueOrZero(was.goodStockNumStr ?? '') === valueOrZero(now.goodStockNumStr ?? '') &&
  valueOrZero(was.lossStockNumStr ?? '') === valueOrZero(now.lossStockNumStr ?? '');

function lotChanges(line: Line, saved: Line | undefined): SaleReturnInOrderDiffModel[] {
  const { skuId, unit } = line;
  // Takes the operation first and gives a function of a lot, which can be handed to map as it is.
  // The SKU and the unit come from the line.
  const change = (operateType: SupplyBatchOperateType) => (lot: ReturnedLotCode) => ({
    ...{ skuId, unit, operateType, lotCode: lot.lotCode },
    goodNumStr: lot.goodStockNumStr ?? '0',
    lossNumStr: lot.lossStockNumStr ?? '0',
    stockNumStr: toAmountStr(lot.appAmount),
  });
  const update = ([was, now]: [ReturnedLotCode, ReturnedLotCode]) => {
    // Nothing can be entered of a lot without a code.
    if (!now.lotCode || isSameLot(was, now)) return [];
    // A saved lot with isJoined is taken out with its old amounts and added with the new ones;
    // another is updated in place.
    return was.isJoined ? [change(remove)(was), change(add)(now)] : [change(normalUpdate)(now)];
  };
  const { added, deleted, kept } = diffBy(
    saved?.appLotCodes ?? [],
    line.appLotCodes,
    ({ lotCode }) => lotCode,
  );
  // Removals come first and carry the saved amounts. A new lot needs a code and more than 0, while
  // a kept one that goes down to 0 is still sent as an update.
  return [
    ...deleted.map(change(remove)),
    ...added.filter((lot) => lot.lotCode && lot.appAmount > 0).map(change(add)),
    ...kept.flatMap(update),
  ];
}

export const SaleReturnInOrderDiffUtil = {
  /** What has changed in a receipt. All of a new one is new: there are no saved lines. */
  fetchDiffData(lines: readonly Line[], saved: readonly Line[]): SaleReturnInOrderDiffModel[] {
    // Holds one saved line for each SKU; of two with the same SKU the later one counts.
    const before = new Map(saved.map((line) => [line.skuId, line]));
    return lines.flatMap((line) =>
      (line.isLotCodeItem ? lotChanges : lineChange)(line, before.get(line.skuId)),
    );
  },

  /** The lines of a new receipt, as the server takes them. */
  buildCommonSubmitItemsParam: (lines: readonly Line[]) =>
    SaleReturnInOrderDiffUtil.fetchDiffData(lines, []).map((change) =>
      MapExt.present({
        ...commonKeys(change),
        good_stock_num_str: change.goodNumStr,
        loss_stock_num_str: change.lossNumStr,
      }),
    ),

  /** What has changed in a saved one. */
  buildUpdateSubmitItemsParam: (lines: readonly Line[], saved: readonly Line[]) =>
    SaleReturnInOrderDiffUtil.fetchDiffData(lines, saved).map((change) =>
      MapExt.present({
        ...commonKeys(change),
        good_num_str: change.goodNumStr,
        loss_num_str: change.lossNumStr,
        operate_type: change.operateType,
      }),
    ),
};

/**
 * The keys that both builders share. As a const it has to be set before a builder runs, which
 * holds once the module has loaded.
 */
const commonKeys = ({ skuId, unit, lotCode, stockNumStr }: SaleReturnInOrderDiffModel) => ({
  sku_id: skuId,
  unit,
  lot_code: lotCode,
  stock_num_str: stockNumStr,
});

import { MapExt } from '@/common_plugin/utils/map_ext';
import {
  diffBy,
  SupplyBatchDiffManager,
  SupplyBatchOperateType,
} from '../../../common/utils/batch/batch_diff_manager';
import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import type { EditableLotCode } from '../../product/model/editable_lot_code';
import type { CheckOrderGoods } from '../model/check_goods';

type Line = CheckOrderGoods;
type Item = Record<string, unknown>;

const { add, normalUpdate, delete: remove } = SupplyBatchOperateType;
const { scaleAmount } = StockNumberConvert;

const serialDiff = (saved: Line | null, current: Line | null) =>
  diffBy(saved?.serialNos ?? [], current?.serialNos ?? [], (serialNo) => serialNo);

const lotDiff = (saved: Line | null, current: Line | null) =>
  diffBy(saved?.editableLotCodes ?? [], current?.editableLotCodes ?? [], ({ lotCode }) => lotCode);

const isSameLot = (was: EditableLotCode, now: EditableLotCode) =>
  was.isCounted === now.isCounted &&
  was.appLotCodeAmount === now.appLotCodeAmount &&
  was.remark === now.remark;

function isSame(saved: Line, current: Line): boolean {
  if (saved.realAmountStr !== current.realAmountStr) return false;
  // Each lot has its own remark; that of the line is of whichever lot the server names first.
  if (saved.isLotCodeItem) {
    const { added, deleted, kept } = lotDiff(saved, current);
    return !added.length && !deleted.length && kept.every(([was, now]) => isSameLot(was, now));
  }
  if (saved.remark !== current.remark) return false;
  return !saved.isSerialItem || serialDiff(saved, current).deleted.length === 0;
}

type ItemOf = (operate_type: SupplyBatchOperateType, more: Item) => Item;

/**
 * Each serial number that is new or gone. The SKU itself comes and goes with a "0" of its own. One that was saved before
 * is never named again, not even for another remark: its "1" could be taken for the count of the whole SKU.
 */
function serialItems(saved: Line | null, current: Line | null, itemOf: ItemOf): Item[] {
  const { added, deleted } = serialDiff(saved, current);
  const is_delete_sku = current === null;
  const none = { real_amount_str: '0', is_delete_sku };
  return [
    ...deleted.map((serial_no) => itemOf(remove, { serial_no, real_amount_str: '1', is_delete_sku })),
    ...added.map((serial_no) => itemOf(add, { serial_no, real_amount_str: '1' })),
    ...(saved === null ? [itemOf(add, none)] : []),
    ...(current === null && deleted.length === 0 ? [itemOf(remove, none)] : []),
  ];
}

/** What nobody has counted must not go out as 0: its stock would be gone. */
const isCounted = (part: { isCounted: boolean }) => part.isCounted;

function lotItems(saved: Line | null, current: Line | null, itemOf: ItemOf): Item[] {
  const { added, deleted, kept } = lotDiff(saved, current);
  const lot = (type: SupplyBatchOperateType) => (one: EditableLotCode) =>
    itemOf(type, {
      lot_code: one.lotCode,
      real_amount_str: scaleAmount(one.appLotCodeAmount),
      remark: one.remark,
    });
  return [
    ...added.filter(isCounted).map(lot(add)),
    ...kept
      .map(([, now]) => now)
      .filter(isCounted)
      .map(lot(normalUpdate)),
    ...deleted.map(lot(remove)),
  ];
}

function itemsOf(saved: Line | null, current: Line | null, type: SupplyBatchOperateType): Item[] {
  const line = (current ?? saved) as Line;
  const itemOf: ItemOf = (operate_type, more) =>
    MapExt.present({ sku_id: line.skuId, operate_type, remark: line.remark, ...more });
  if (line.isSerialItem) return serialItems(saved, current, itemOf);
  if (line.isLotCodeItem) return lotItems(saved, current, itemOf);
  if (current && !isCounted(current)) return [];
  return [itemOf(type, { real_amount_str: scaleAmount(line.appCheckAmount) })];
}

/** A SKU is in a check once: the later line counts. */
const lineOfEachSku = (lines: readonly Line[]) => [
  ...new Map(lines.map((line) => [line.skuId, line])).values(),
];

/** What has changed in a check, line by line, lot by lot and serial number by serial number. */
export const checkChanges = (saved: readonly Line[], current: readonly Line[]): Item[] =>
  SupplyBatchDiffManager.diffGoods(lineOfEachSku(saved), lineOfEachSku(current), isSame).toServerUploadItems(
    itemsOf,
  );

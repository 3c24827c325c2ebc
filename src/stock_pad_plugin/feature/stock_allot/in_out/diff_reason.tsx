/*
 * Shows why a received quantity differs from the sent one, and lets the clerk choose that reason.
 * A press on the cell gets the list for the line's kind of difference, from the shop's cache or
 * the service, opens a popover and writes the choice into the row.
 */
import { showChoicePopover } from '@/common_plugin/widget/choice_popover/show_choice_popover';
import type { GoodsRow } from '@/common_plugin/widget/goods_grid';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { StockServiceImpl } from '@/stock_common_plugin/feature/product/service/stock_service';
import type {
  AllotInDiffType,
  AllotInGoods,
} from '@/stock_common_plugin/feature/stock_allot/model/allot_in_goods';
import { ItemActionInputMoreCell } from '../../../common/widget/stock_receipt/edit/cells';
import type { AllotInOutShop } from './allot_in_out_order';

/** A failure or an empty list is asked for again. */
async function reasonsFor(anchor: Element, type: AllotInDiffType, { discrepancyTypeCache }: AllotInOutShop) {
  const reasons =
    discrepancyTypeCache.get(type) ??
    (await KQLoading.reading(anchor, () => StockServiceImpl.queryDiscrepancyTypeList(type)));
  // The cache belongs to the shop object, so lines with the same kind of difference share a list
  // once it has been fetched.
  if (reasons?.length) discrepancyTypeCache.set(type, reasons);
  return reasons;
}

/** Lets the clerk say why another quantity has come than was sent. */
async function onSelectDiffReason(
  cell: Element,
  line: AllotInGoods,
  row: GoodsRow<AllotInGoods>,
  shop: AllotInOutShop,
) {
  const choices = await reasonsFor(cell, line.diffType, shop);
  // A missing list ends the press without a message here; only an empty one is reported below.
  if (!choices) return;
  if (choices.length === 0) return KQToast.showError(cell, '差异原因获取失败');
  const chosen = await showChoicePopover(cell, {
    choices,
    textOf: ({ discrepancyTypeStr }) => discrepancyTypeStr ?? '',
    isChosen: ({ discrepancyType }) => discrepancyType === line.discrepancyType,
    title: '选择差异原因',
  });
  if (!chosen) return;
  const { discrepancyType, discrepancyTypeStr: discrepancyName } = chosen;
  // The choice goes into the row's present line, not into `line`, which was captured before the
  // waits above. Type and name are set together, so the text in the cell fits the type that is
  // committed.
  row.change((now) => Object.assign(now, { discrepancyType, discrepancyName }).forgetReason());
}

/** The reason of a difference; nothing where there is none. */
export const diffReasonCell = (shop: AllotInOutShop) => (line: AllotInGoods, row: GoodsRow<AllotInGoods>) =>
  line.difference === 0 ? (
    '-'
  ) : (
    <ItemActionInputMoreCell
      text={line.discrepancyName}
      placeHolder="选择差异原因"
      placeHolderFontSize={12}
      errorText={row.showError && !line.isExplained ? '请选择差异原因' : null}
      onPressed={(cell) => onSelectDiffReason(cell, line, row, shop)}
    />
  );

/*
 * Lets the clerk pick a production date for lines with a shelf life warning and shows a dash for
 * others. An error appears once the row shows its errors and the check finds the date missing.
 */
import { showDateTimePopover } from '@/common_plugin/widget/date_time_picker/show_date_time_popover';
import type { GoodsRow } from '@/common_plugin/widget/goods_grid';
import type { PurchaseInOrderGoods } from '@/stock_common_plugin/feature/purchase_in/model/purchase_in_order_goods';
import { ItemActionInputMoreCell } from '../../../common/widget/stock_receipt/edit/cells';
import { isProduceDateMissing } from '../check_goods';

interface Props {
  line: PurchaseInOrderGoods;
  row: GoodsRow<PurchaseInOrderGoods>;
}

export const dateError = (line: Props['line'], { showError }: Props['row']) =>
  showError && isProduceDateMissing(line) ? '生产日期不能为空' : null;

/** The day on which goods were made whose shelf life is watched. */
export function ProduceDateCell({ line, row }: Props) {
  // Null counts like any value other than 1: no date is asked for.
  if (line.isShelfLifeWarning !== 1) return '-';
  const set = (time: number) => row.change((now) => Object.assign(now, { appProduceDate: time }));
  const choose = (cell: Element) => {
    // Most of what comes in was made today: then there is nothing to turn.
    if (line.appProduceDate === null) set(Date.now());
    // The line held here is the one that was drawn and need not show the date just set, so the
    // picker falls back to the present once more.
    const date = new Date(line.appProduceDate ?? Date.now());
    return showDateTimePopover(cell, date, (day) => set(day.getTime()), { maximumDate: new Date() });
  };
  return (
    <ItemActionInputMoreCell
      text={line.appProduceDateStr}
      placeHolder="请选择日期"
      errorText={dateError(line, row)}
      onPressed={choose}
    />
  );
}

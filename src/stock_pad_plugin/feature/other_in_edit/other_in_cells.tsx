/*
 * Adds the production and expiry date cells to the shared cells of a stock-in order. Both go
 * through _dateCell, which draws one button for the line or one for each lot, and a press leads to
 * _chooseDate. The chosen date is written through the inherited change, on the line as it is at
 * that time and not on the one that was drawn.
 */
import type { ReactNode } from 'preact/compat';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { showDateTimePopover } from '@/common_plugin/widget/date_time_picker/show_date_time_popover';
import type { GoodsRow } from '@/common_plugin/widget/goods_grid';
import type { InOutLotCode } from '@/stock_common_plugin/feature/inout/model/in_out_lot_code';
import type { StockInOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_in_order_goods';
import { InOutCells } from '../../common/in_out_edit/in_out_cells';
import { ItemActionInputMoreCell } from '../../common/widget/stock_receipt/edit/cells';

type Line = StockInOrderGoods;

/**
 * The keys are fields that lines and lots both have, and update names the method that sets the
 * date. With as const these names stay literal types, so now[update] can be checked by the
 * compiler.
 */
const dates = {
  produceDateStr: { title: '选择生产日期', update: 'updateShelfLifeProductionDate' },
  expiryDateStr: { title: '选择过期日期', update: 'updateShelfLifeExpiryDate' },
} as const;

type DateField = keyof typeof dates;

/** Goods whose shelf life is watched come in with their dates: one for the line, or one for each lot. */
export class OtherInCells extends InOutCells<Line> {
  /**
   * An arrow field, because the column takes the bare function; a plain method would lose its this
   * there.
   */
  readonly productionDateCell = (line: Line, row: GoodsRow<Line>) =>
    this._dateCell('produceDateStr', line, row);
  readonly expiryDateCell = (line: Line, row: GoodsRow<Line>) => this._dateCell('expiryDateStr', line, row);

  private _dateCell(field: DateField, line: Line, row: GoodsRow<Line>): ReactNode | ReactNode[] {
    if (line.isShelfLifeWarning !== 1) return '-';
    // A lot without a date of its own shows that of the line. Null stands for the line itself.
    const cell = (lot: InOutLotCode | null) => (
      <ItemActionInputMoreCell
        key={lot?.lotCode ?? ''}
        text={lot?.[field] ?? line[field]}
        placeHolder="请选择日期"
        onPressed={(anchor) => this._chooseDate(anchor, field, lot, line, row)}
      />
    );
    // A line with lot codes but no lot chosen yet still gets one cell, for its own date.
    return line.isLotCodeItem && line.appLotCodes.length > 0 ? line.appLotCodes.map(cell) : cell(null);
  }

  private _chooseDate(
    anchor: Element,
    field: DateField,
    lot: InOutLotCode | null,
    line: Line,
    row: GoodsRow<Line>,
  ) {
    const { title, update } = dates[field];
    // Falls back in the same order as the text of the cell, so the picker opens at the date shown,
    // or at the present time if there is none.
    const time = DateFormatUtils.timeOf(lot?.[field] ?? line[field]);
    return showDateTimePopover(
      anchor,
      new Date(time ?? Date.now()),
      (date) =>
        this.change(row, (now) => {
          // Found again by its code, since the lot that was drawn need not be the object that the
          // line holds now. For a cell of the line it stays undefined, and the date goes to the
          // line.
          const lotCode = lot ? now.appLotCodes.find((own) => own.lotCode === lot.lotCode) : undefined;
          // The lot may be gone by now; its date is nothing for the line.
          if (!lot || lotCode) now[update](date, { lotCode });
        }),
      { showConfirmButton: true, title },
    );
  }
}

/*
 * Draws the lot, quantity and remove cells of a goods table and turns what is entered there into
 * changes of the line. A cell is drawn from the line as it was at that time, but edits go through
 * `row.change` and work on the line handed to them, because a popup can stay open while scans
 * alter the order. With two or more lots, the three cells each give one entry per lot, in the
 * order of `appLotCodes`, so that the entries match. Amounts are thousandths in the code and units
 * on the screen.
 */
import type { ComponentProps, ReactNode } from 'preact/compat';
import type { GoodsRow } from '@/common_plugin/widget/goods_grid';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { InOutLotCode } from '@/stock_common_plugin/feature/inout/model/in_out_lot_code';
import { thousandthsOf } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_goods';
import { amountMeant } from '@/stock_common_plugin/feature/multi_unit/model/multi_unit';
import type { Id } from '@/toolkit/model';
import type { Anchor } from '@/toolkit/page_container';
import {
  ItemActionDisplayCell,
  ItemActionInputMoreCell,
  ItemActionStepperCell,
  ItemMoreAction,
} from '../widget/stock_receipt/edit/cells';
import type { OrderEditState } from '../widget/stock_receipt/edit_main';
import { chooseLots } from './choose_lots';
import type { ErrorMarks } from './error_marks';
import type { InOutLine, InOutRules } from './in_out_rules';

const { toAmountStr } = StockNumberConvert;

type StepperProps = ComponentProps<typeof ItemActionStepperCell>;

/** Its shop says where lots and serial numbers are. */
type CellsOrder<Line extends InOutLine> = OrderEditState<unknown, Line, { warehouseId: Id }>;

/** The cells of a line: one way to enter its lots, serial numbers and quantity for all tables that it stands in. */
export class InOutCells<Line extends InOutLine> {
  constructor(
    protected readonly rules: InOutRules<Line>,
    protected readonly order: CellsOrder<Line>,
    /** None: only a table whose lines all say it tells what is wrong. */
    private readonly _marks: ErrorMarks | null,
    /** Room for a quantity, in pixels. */
    private readonly _minInputWidth?: number,
  ) {}

  /**
   * Sets the mark of the line along with the edit. Quantity changes pass `showsError`, so a
   * quantity of 0 is reported at once; choosing lots or serial numbers, or removing a lot, takes
   * the mark back.
   */
  protected change(row: GoodsRow<Line>, edit: (line: Line) => void, { showsError = false } = {}) {
    row.change((line) => {
      this._marks?.set(line.uniqueId, showsError);
      edit(line);
      return line;
    });
  }

  /**
   * Without marks the optional call gives undefined, so `row.showError` alone decides.
   */
  private _error(isWrong: boolean, text: string, line: Line, row: GoodsRow<Line>) {
    return isWrong && (row.showError || this._marks?.isShown(line.uniqueId)) ? text : null;
  }

  private _choosing(line: Line) {
    const { allLines, shop } = this.order;
    return { line, goodsList: allLines, warehouseId: shop.warehouseId };
  }

  async chooseLots(anchor: Anchor, line: Line, row: GoodsRow<Line>) {
    const edit = await chooseLots(anchor, this.rules, this._choosing(line));
    if (edit) this.change(row, edit);
  }

  private async _chooseSerialNos(anchor: Anchor, line: Line, row: GoodsRow<Line>) {
    const chosen = await this.rules.chooseSerialNos(anchor, this._choosing(line));
    if (!chosen) return;
    // Holds what the popup could have shown as ticked, plus what was chosen. If the line had a and
    // b, the clerk leaves a and c ticked, and d is scanned meanwhile, the result is a, c, d: b was
    // offered and dropped, d was never offered.
    const offered = new Set([...line.appSerialNos, ...chosen]);
    this.change(row, (now) => {
      // Those that were scanned meanwhile stay.
      now.appSerialNos = [...chosen, ...now.appSerialNos.filter((code) => !offered.has(code))];
    });
  }

  readonly lotCodeCell = (line: Line, row: GoodsRow<Line>): ReactNode | ReactNode[] => {
    if (!line.isLotCodeItem) return '-';
    const { lotHint, lotHintSize } = this.rules;
    const field = (lotCode: string | null) => (
      <ItemActionInputMoreCell
        key={lotCode ?? ''}
        text={lotCode}
        placeHolder={lotHint}
        placeHolderFontSize={lotHintSize}
        errorText={this._error(!lotCode, lotHint, line, row)}
        onPressed={(cell) => this.chooseLots(cell, line, row)}
      />
    );
    // A line without lots still gets one empty field, otherwise there would be nothing to press to
    // choose the first lot.
    return line.appLotCodes.length > 0 ? line.appLotCodes.map(({ lotCode }) => field(lotCode)) : field(null);
  };

  readonly goodsAmountCell = (line: Line, row: GoodsRow<Line>): ReactNode | ReactNode[] => {
    // Quantities belong to the lots here, so a line that has none yet shows a stepper at 0 that is
    // switched off by its maximum of 0.
    if (line.isLotCodeItem)
      return line.appLotCodes.length > 0
        ? line.appLotCodes.map((lot) => this._lotAmount(lot, line, row))
        : this._stepper('0', 0, { onChanged: () => {} });
    // The quantity is only displayed: it follows from the serial numbers, and the button changes
    // those.
    if (line.isSerialItem) {
      const { serialTitle } = this.rules;
      return (
        <ItemActionDisplayCell
          text={this.rules.amountHint?.(line, null) ?? this._amountText(line.appAmount)}
          buttonTitle={serialTitle}
          errorText={this._error(line.appAmount <= 0, `请${serialTitle}`, line, row)}
          onPressed={(button) => this._chooseSerialNos(button, line, row)}
        />
      );
    }
    const max = this.rules.maxOf(line, null);
    return this._stepper(this._amountText(line.appAmount), max, {
      hintText: this.rules.amountHint?.(line, null),
      errorText: this._noAmount(line.appAmount, line, row),
      // `max` dates from the last drawing of the cell, while `unitTimes` is read from the line at
      // the moment of the change.
      onChanged: (units) =>
        this.change(row, (now) => Object.assign(now, { appAmount: amountMeant(units, now.unitTimes, max) }), {
          showsError: true,
        }),
    });
  };

  private _amountText(amount: number) {
    return (this.rules.amountText ?? toAmountStr)(amount);
  }

  private _noAmount(amount: number, line: Line, row: GoodsRow<Line>) {
    return this._error(amount <= 0 && !this.rules.canBeNone, `${this.rules.way}数量不能为0`, line, row);
  }

  private _lotAmount(lot: InOutLotCode, line: Line, row: GoodsRow<Line>) {
    // A lot without a code cannot be found again by the edit below, and the maximum of 0 switches
    // its stepper off.
    const max = lot.lotCode ? this.rules.maxOf(line, lot) : 0;
    const edit = (units: string) => (now: Line) => {
      // Looked up by code, because the line may hold other lot objects by now than the one drawn.
      // If the lot has gone, the quantity entered is dropped.
      const own = now.appLotCodes.find(({ lotCode }) => lotCode === lot.lotCode);
      // Lots keep their quantity as text in units, so 1500 thousandths are stored as '1.5'.
      if (own) own.stockNumStr = String(amountMeant(units, now.unitTimes, max) / 1000);
    };
    return this._stepper(this._amountText(thousandthsOf(lot.stockNumStr)), max, {
      key: lot.lotCode ?? '',
      hintText: this.rules.amountHint?.(line, lot),
      errorText: this._noAmount(lot.appLotCodeAmount, line, row),
      onChanged: (units) => this.change(row, edit(units), { showsError: true }),
    });
  }

  /** Nothing can be entered where nothing is allowed. */
  private _stepper(
    value: string,
    max: number,
    { key, ...props }: { key?: string } & Pick<StepperProps, 'hintText' | 'errorText' | 'onChanged'>,
  ) {
    // The stepper works in units: a `max` of 3000 lets the clerk enter up to 3.
    return (
      <ItemActionStepperCell
        key={key}
        value={value}
        maxValue={max / 1000}
        enable={max > 0}
        minInputWidth={this._minInputWidth}
        {...props}
      />
    );
  }

  readonly removeCell = (line: Line, row: GoodsRow<Line>): ReactNode | ReactNode[] => {
    // With one lot or none, the button removes the whole line by giving null in its place. Of two
    // lots, the first removal leaves a line with the other one, and the next removal takes the
    // line.
    if (!line.isLotCodeItem || line.appLotCodes.length < 2)
      return <ItemMoreAction title="移除" onPressed={() => row.change(() => null)} />;
    return line.appLotCodes.map(({ lotCode }) => (
      <ItemMoreAction
        key={lotCode}
        title="移除"
        onPressed={() =>
          this.change(row, (now) => {
            now.appLotCodes = now.appLotCodes.filter((lot) => lot.lotCode !== lotCode);
          })
        }
      />
    ));
  };
}

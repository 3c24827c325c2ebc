/*
 * Builds the cells in which a check is counted: lot, amount and further actions, used by the main
 * grid and by the panel for the kinds of one goods. A line with lots gives one entry per lot in
 * each of the three cells, in the same order, so that they stand level with each other. Steppers
 * and choosers do not touch the drawn line; they pass an edit to row.change, which applies it to
 * the line as it is by then.
 */
import type { ComponentProps, ReactNode } from 'preact/compat';
import type { GoodsRow } from '@/common_plugin/widget/goods_grid';
import { StockNumericConstraint } from '@/stock_common_plugin/common/model/stock_numeric_constraint';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { EditableLotCode } from '@/stock_common_plugin/feature/product/model/editable_lot_code';
import type { CheckOrderGoods } from '@/stock_common_plugin/feature/stock_check/model/check_goods';
import {
  ItemActionDisplayCell,
  ItemActionInputMoreCell,
  ItemActionStepperCell,
  ItemMoreAction,
} from '../../common/widget/stock_receipt/edit/cells';
import style from './check_cells.module.css';
import type { CheckEditState } from './check_order';
import { chooseLots, chooseSerialNos, enterAmount, inTurn, setCount } from './choose_parts';
import { editRemark } from './edit_remark';

type Line = CheckOrderGoods;
type Row = GoodsRow<Line>;
/**
 * An array holds one entry for each lot of the line.
 */
type Cell = (line: Line, row: Row) => ReactNode | ReactNode[];
type StepperProps = Pick<ComponentProps<typeof ItemActionStepperCell>, 'value' | 'enable' | 'errorText'>;

const { scaleAmount } = StockNumberConvert;

/**
 * The edit changes the line in place, while row.change expects a line back; a null in its place
 * would remove the row.
 */
const edited = (edit: (now: Line) => void) => (now: Line) => {
  edit(now);
  return now;
};

/** How a line of a check is counted, wherever it stands. */
export function checkCells(order: CheckEditState): Record<'lotCode' | 'amount' | 'moreActions', Cell> {
  // The choice takes time, and inTurn settles when it may open. What comes back is an edit and not
  // a finished line, so changes made meanwhile are kept. No answer leaves the line alone.
  const ask = async (row: Row, choose: () => ReturnType<typeof chooseLots>) => {
    const answer = await inTurn(order, choose);
    if (answer) row.change(edited(answer));
  };

  // lotCode says which count is meant, with null for the line as a whole. Goods with several units
  // open enterAmount on a tap. props come last, so they win over what is set here.
  const stepper = (line: Line, row: Row, lotCode: string | null, props: StepperProps) => (
    <ItemActionStepperCell
      key={lotCode ?? ''}
      allowEmpty
      maxValue={Number(StockNumericConstraint.maxValue)}
      inputClick={line.isMultiUnit ? (field) => ask(row, () => enterAmount(field, line, lotCode)) : undefined}
      onChanged={(units) => row.change(edited(setCount(lotCode, units)))}
      {...props}
    />
  );

  // A lot without a code cannot be counted, so its stepper is disabled. After a check for missing
  // entries, an uncounted lot shows an empty field and the error, where it would otherwise show
  // its amount.
  const lotAmount = (lot: EditableLotCode, line: Line, row: Row) =>
    stepper(line, row, lot.lotCode, {
      // Where a number is asked for, a 0 would look like the answer.
      value: row.showError && !lot.isCounted ? '' : scaleAmount(lot.appLotCodeAmount),
      enable: !!lot.lotCode,
      errorText: row.showError && !lot.isCounted ? '请输入数量' : null,
    });

  return {
    lotCode(line, row) {
      if (!line.isLotCodeItem) return '-';
      const field = (lotCode: string | null) => (
        <ItemActionInputMoreCell
          key={lotCode ?? ''}
          text={lotCode}
          placeHolder="请选择批号"
          errorText={row.showError && !lotCode ? '请选择批号' : null}
          onPressed={(cell) => ask(row, () => chooseLots(cell, order, line))}
        />
      );
      // Before any lot is chosen, one empty field stands there to open the chooser. Each field
      // opens the same chooser, for the whole line.
      const lots = line.editableLotCodes;
      return lots.length > 0 ? lots.map(({ lotCode }) => field(lotCode)) : field(null);
    },

    // The order of the cases matters. Serial goods come first, as their amount follows from the
    // chosen numbers and is not typed; then existing lots, then lot goods that have none yet, and
    // last plain goods.
    amount(line, row) {
      if (line.isSerialItem)
        return (
          <ItemActionDisplayCell
            text={line.realAmountStr}
            buttonTitle={order.detail.isBlindCheck ? '录入唯一码' : '选择唯一码'}
            onPressed={(button) => ask(row, () => chooseSerialNos(button, order, line))}
          />
        );
      const lots = line.editableLotCodes;
      if (lots.length > 0) return lots.map((lot) => lotAmount(lot, line, row));
      // An amount needs a lot to belong to, so this 0 cannot be changed until one is chosen.
      if (line.isLotCodeItem) return stepper(line, row, null, { value: '0', enable: false });
      return stepper(line, row, null, {
        value: line.realAmountStr,
        errorText: row.showError && !line.isCounted ? '请输入数量' : null,
      });
    },

    moreActions(line, row) {
      const remark = (lot?: EditableLotCode) => (
        <ItemMoreAction title="备注" onPressed={(link) => editRemark(link, line, row, lot)} />
      );
      const lots = line.editableLotCodes;
      // Without lots, "移除" takes away the whole line. Lot goods get no remark here, because theirs
      // are written on each lot.
      if (lots.length === 0)
        return (
          <div className={style.actions}>
            {!line.isLotCodeItem && remark()}
            <ItemMoreAction title="移除" onPressed={() => row.change(() => null)} />
          </div>
        );
      const removeLot = ({ lotCode }: EditableLotCode) =>
        row.change(
          edited((now) => {
            // Filters the lots of now and not those of the drawn line, so a lot added since stays.
            // Only the lot goes; the line remains even when this was its last.
            now.appLotCodes = now.editableLotCodes.filter((own) => own.lotCode !== lotCode);
          }),
        );
      return lots.map((lot) => (
        <div key={lot.lotCode} className={style.actions}>
          {remark(lot)}
          <ItemMoreAction title="移除" onPressed={() => removeLot(lot)} />
        </div>
      ));
    },
  };
}

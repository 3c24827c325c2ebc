import { StockNumberConvert } from '../../utils/convert/stock_number_convert';
import style from './stock_check_confirm_dialog_content.module.css';

interface Props {
  /** How many kinds of goods were counted. */
  kinds: number;
  /** Quantities in units. One that is not given leaves its place empty. */
  counted: number;
  surplus?: number | null;
  loss?: number | null;
  even?: number | null;
}

/**
 * What a clerk confirms before a count is booked:
 *
 *     const answer = await showAlert(anchor, <StockCheckConfirmDialogContent {...totals} />, ['取消', '确定']);
 */
export const StockCheckConfirmDialogContent = ({ kinds, counted, surplus, loss, even }: Props) => (
  <div className={style.content}>
    <h2>盘点信息确认</h2>
    <dl>
      <Total title="盘点商品" value={`${kinds}种`} />
      <Total title="实盘数量" value={amount(counted)} />
      <Total title="盘盈数量" value={amount(surplus)} />
      <Total title="盘亏数量" value={amount(loss)} />
      <Total title="盘平数量" value={amount(even)} />
    </dl>
    <strong>确定后，系统将自动调整实物库存</strong>
  </div>
);

const amount = (units?: number | null) =>
  units === null || units === undefined
    ? null
    : StockNumberConvert.removeSurplusZero(units, { fractionDigits: 3 });

const Total = ({ title, value }: { title: string; value: string | null }) => (
  <div>
    {value !== null && (
      <>
        <dt>{title}：</dt>
        <dd>{value}</dd>
      </>
    )}
  </div>
);

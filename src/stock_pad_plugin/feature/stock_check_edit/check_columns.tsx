/*
 * Puts together the columns of a check being edited, once for the main grid and once for the panel
 * that counts the kinds of one goods. The cells for input come from checkCells; those here only
 * show what follows from the line: book stock with its difference, price, and gain or loss in
 * money. Quantities are compared as whole thousandths. A blind check leaves out each column from
 * which the book stock could be read or worked out.
 */
import { fixedText } from '@/common_plugin/utils/number_text';
import type { GoodsColumn } from '@/common_plugin/widget/goods_grid';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { CheckOrderGoods } from '@/stock_common_plugin/feature/stock_check/model/check_goods';
import { GoodsBasicItem } from '../../common/widget/stock_receipt/edit/cells';
import { checkCells } from './check_cells';
import style from './check_cells.module.css';
import { figuresOf, stockUnitRetailPrice, thousandthsOf } from './check_figures';
import type { CheckEditState } from './check_order';

type Line = CheckOrderGoods;
type Column = GoodsColumn<Line>;

const { toAmountStr, decimalText } = StockNumberConvert;

/** What the books say, and behind it by how much the count differs. */
const BookStock = ({
  book,
  unit,
  counted,
}: {
  book: string | null;
  unit: string | null;
  /**
   * In thousandths; null where nobody has counted, which shows no badge, whereas a counted 0
   * against a book of 1 shows a loss.
   */
  counted: number | null;
}) => {
  // A count of 5 against a book of "3" gives 5000 - 3000 = 2000, a gain. In whole thousandths
  // "0.3" and "0.30" are equal, with no remainder to raise a false badge.
  const difference = counted === null ? 0 : counted - thousandthsOf(book);
  return (
    <>
      {book || '0'}
      {unit}
      {difference !== 0 && (
        <span className={style.badge} data-loss={difference < 0 || undefined}>
          {difference > 0 ? '盘盈' : '盘亏'}
          {toAmountStr(Math.abs(difference))}
        </span>
      )}
    </>
  );
};

const goods: Column = {
  title: '商品',
  fixed: 'left',
  width: 136,
  cell: ({ productName, specifications, skuNo }) => (
    <GoodsBasicItem title={productName} texts={[specifications, skuNo]} />
  ),
};

const bookStock: Column = {
  title: '账面库存',
  width: 108,
  // Goods in lots are compared lot by lot, so a gain in one does not hide a loss in another. Until
  // a lot is chosen there is no book to show, and the cell reads 0.
  cell(line) {
    const { unit, isLotCodeItem, oldAmountStr, editableLotCodes } = line;
    // appAmount is already in thousandths. The amount of a lot is in units and is multiplied
    // below, then rounded, because 1.005 * 1000 is slightly less than 1005 in floating point.
    if (!isLotCodeItem)
      return <BookStock book={oldAmountStr} unit={unit} counted={line.isCounted ? line.appAmount : null} />;
    if (editableLotCodes.length === 0) return '0';
    return editableLotCodes.map((lot) => (
      <BookStock
        key={lot.lotCode}
        book={lot.stockNumStr}
        unit={unit}
        counted={lot.isCounted ? Math.round(lot.appLotCodeAmount * 1000) : null}
      />
    ));
  },
};

const retailPrice: Column = {
  title: '零售价',
  width: 120,
  tip: '多单位商品零售价根据销售主单位的零售价&倍数进行换算',
  // The price is for one stock unit: a box of 12 at 30 reads "2.50元". The test for null lets a
  // price of "0" through.
  cell(line) {
    const price = stockUnitRetailPrice(line);
    return price === null ? '-' : `${price}元`;
  },
};

const profit: Column = {
  title: '盈亏零售金额',
  width: 130,
  // Without counted parts the cell stays empty, since "0.00元" would claim that the count agrees
  // with the books.
  cell(line) {
    const { parts, profit: amount } = figuresOf(line);
    return parts.length > 0 ? `${fixedText(amount, 2)}元` : '';
  },
};

const unit: Column = { title: '库存单位', width: 100, cell: (line) => line.unit };

/** The columns of a check. A blind one shows nothing that the books say. */
export function checkColumns(order: CheckEditState, showRetailPrice: boolean): Column[] {
  // The unit normally stands behind the book stock; a blind check lacks that column and gets one
  // for the unit instead. Profit needs both prices and books, as it would give the difference
  // away.
  const { isBlindCheck, lotSupport } = order.detail;
  const cells = checkCells(order);
  // Lots, count and books stand side by side, also on a tablet of 1024 pixels.
  return [
    goods,
    ...(lotSupport ? [{ title: '批号', width: 140, cell: cells.lotCode }] : []),
    { title: '实盘数量', width: 180, cell: cells.amount },
    ...(isBlindCheck ? [] : [bookStock]),
    ...(showRetailPrice ? [retailPrice] : []),
    ...(isBlindCheck ? [unit] : []),
    ...(showRetailPrice && !isBlindCheck ? [profit] : []),
    { title: '操作', fixed: 'right', width: 100, cell: cells.moreActions },
  ];
}

/** Those of the panel in which the kinds of one goods are counted. */
export function checkSkuColumns(order: CheckEditState, isLotCodeItem: boolean): Column[] {
  // The lot column depends on the goods being counted here, not on lotSupport as in the main grid.
  const cells = checkCells(order);
  // A missing number or "-" is caught before it is turned into thousandths, and reads "-".
  const book = ({ stockNumStr }: Line) =>
    stockNumStr && stockNumStr !== '-' ? decimalText(thousandthsOf(stockNumStr)) : '-';
  return [
    ...(isLotCodeItem ? [{ title: '批号', width: 168, cell: cells.lotCode }] : []),
    { title: '实盘数量', width: 178, cell: cells.amount },
    { title: '单位', width: 80, cell: (line) => line.unit },
    ...(order.detail.isBlindCheck ? [] : [{ title: '账面库存', width: 80, cell: book }]),
  ];
}

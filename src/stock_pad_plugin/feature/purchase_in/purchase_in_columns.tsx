import type { GoodsColumn, GoodsRow } from '@/common_plugin/widget/goods_grid';
import type { PurchaseInOrderGoods } from '@/stock_common_plugin/feature/purchase_in/model/purchase_in_order_goods';
import { ErrorMarks } from '../../common/in_out_edit/error_marks';
import { GoodsOfLine, ItemActionInputCell, removeColumn } from '../../common/widget/stock_receipt/edit/cells';
import { PriceCell, priceText, subtotalText } from './purchase_in_price';
import { GoodsAmountCell } from './widget/goods_amount_cell';
import { dateError, ProduceDateCell } from './widget/produce_date_cell';
import { UnitCell } from './widget/unit_cell';

type Line = PurchaseInOrderGoods;
type Column = GoodsColumn<Line>;
type Row = GoodsRow<Line>;

/** Beside the goods to choose from, the column of the date is out of sight. */
const goodsColumn = (isDateInSight: boolean): Column => ({
  title: '商品',
  fixed: 'left',
  width: 160,
  cell: (line, row) => <GoodsOfLine line={line} errorText={isDateInSight ? null : dateError(line, row)} />,
});

const unitColumn: Column = {
  title: '入库单位',
  width: 96,
  cell: (line, row) => <UnitCell line={line} row={row} />,
};

const amountColumn: Column = {
  title: '入库数量',
  width: 178,
  cell: (line, row) => <GoodsAmountCell line={line} row={row} />,
};

const priceColumn = (isRelated: boolean): Column =>
  isRelated
    ? { title: '采购单价', width: 120, cell: (line) => `${priceText(line)} 元` }
    : {
        title: '含税采购单价',
        width: 148,
        cell: (line, row) => <PriceCell line={line} row={row} suffix="元" />,
      };

const produceDateColumn: Column = {
  title: '生产日期',
  width: 160,
  cell: (line, row) => <ProduceDateCell line={line} row={row} />,
};

const remarkColumn: Column = {
  title: '商品备注',
  cell: ({ remark }, row) => (
    <ItemActionInputCell
      text={remark}
      placeHolder="备注"
      onChanged={(text) => row.change((now) => Object.assign(now, { remark: text }))}
    />
  ),
};

/** Once a line has been changed, its cells say what is wrong with it. */
function saysErrorsOnceChanged(columns: Column[]): Column[] {
  const marks = new ErrorMarks(false);
  const marked = ({ uniqueId }: Line, row: Row): Row => ({
    showError: row.showError || marks.isShown(uniqueId),
    change(edit) {
      marks.set(uniqueId, true);
      row.change(edit);
    },
  });
  return columns.map((column) => ({ ...column, cell: (line, row) => column.cell(line, marked(line, row)) }));
}

/**
 * The lines of an order. Those of a purchase order have its prices. On a tablet all stands side by side, or all up to
 * the subtotal where there are goods to choose from. Where lines are mended, what can be wrong with them comes first.
 */
export function purchaseInColumns(isRelated: boolean, isMending: boolean): Column[] {
  const prices: Column[] = [
    priceColumn(isRelated),
    { title: '含税小计(元)', width: 112, cell: subtotalText },
    { title: '零售价', width: 112, cell: ({ salePriceStr }) => `${salePriceStr ?? '-'} 元` },
  ];
  const pricesAndDate = isMending ? [produceDateColumn, ...prices] : [...prices, produceDateColumn];
  return saysErrorsOnceChanged([
    goodsColumn(isRelated || isMending),
    unitColumn,
    amountColumn,
    ...pricesAndDate,
    remarkColumn,
    removeColumn,
  ]);
}

/** The kinds of one goods. They come in no other unit than that of the stock. */
export const skuColumns: Column[] = [
  { title: '入库单位', width: 90, cell: ({ unitName }) => unitName },
  { title: '入库数量', width: 178, cell: (line, row) => <GoodsAmountCell line={line} row={row} /> },
  {
    title: '含税采购价',
    width: 154,
    cell: (line, row) => <PriceCell line={line} row={row} suffix={`元/${line.unitName ?? ''}`} />,
  },
];

/*
 * Supplies the goods grid of the loss editor with its columns: goods, amount, sellable stock and
 * retail price. The amount column is built for a given order and its error marks, while the others
 * are constants that read nothing but the line. Missing stock or prices show as a dash.
 */
import type { GoodsColumn } from '@/common_plugin/widget/goods_grid';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import type { StockInfo } from '@/stock_common_plugin/feature/stock/model/stock_info';
import type { ErrorMarks } from '../../common/in_out_edit/error_marks';
import { InOutCells } from '../../common/in_out_edit/in_out_cells';
import type { InOutOrder } from '../../common/in_out_edit/in_out_order';
import { GoodsOfLine } from '../../common/widget/stock_receipt/edit/cells';
import { lossOutRules } from './loss_out_rules';

type Line = StockOutOrderGoods;
type Column = GoodsColumn<Line>;

const { removeTailingZero } = StockNumberConvert;

export const goodsColumn: Column = {
  title: '商品',
  fixed: 'left',
  cell: (line) => <GoodsOfLine line={line} />,
};

/** Goods in lots or with serial numbers can come by a scan or in a saved report: they are shown, not counted. */
export function amountColumn(order: InOutOrder<Line>, marks: ErrorMarks | null): Column {
  // Taken off its object and called without it, so goodsAmountCell must not depend on how it is
  // called. The column holds this order and these marks, and has to be built again when either
  // changes.
  const { goodsAmountCell } = new InOutCells(lossOutRules, order, marks);
  return {
    title: '报损数量',
    width: 178,
    cell: (line, row) => {
      // Lots are checked first: a line with both flags gets the text about lots.
      if (line.isLotCodeItem) return '暂不支持批号商品';
      return line.isSerialItem ? '暂不支持唯一码商品' : goodsAmountCell(line, row);
    },
  };
}

/** How much of a goods there is to sell. */
export const stockText = (stock: StockInfo | null | undefined) =>
  removeTailingZero(stock?.inSaleStockStr ?? '') || '-';

export const stockColumn: Column = {
  title: '可用库存',
  width: 120,
  cell: ({ appStockInfo }) => stockText(appStockInfo),
};

export const priceColumn: Column = {
  title: '零售价',
  width: 120,
  // Tests the string and not its value, so a price of '0' still shows as ￥0.
  cell: ({ salePriceStr }) => (salePriceStr ? `￥${salePriceStr}` : '-'),
};

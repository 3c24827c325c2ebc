import type { GoodsColumn } from '@/common_plugin/widget/goods_grid';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { StockInOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_goods';
import { GoodsOfLine } from '../widget/stock_receipt/edit/cells';
import { countText } from '../widget/stock_receipt/edit/line_texts';

const { toAmountStr, toPriceStrForShow, totalPriceStrForShow } = StockNumberConvert;

/** `problemOf` says what is wrong with a line in columns that may be out of sight. */
export const goodsColumn = <Line extends StockInOutOrderGoods>(
  problemOf?: (line: Line) => string | null,
): GoodsColumn<Line> => ({
  title: '商品',
  fixed: 'left',
  cell: (line, { showError }) => (
    <GoodsOfLine
      line={line}
      texts={[`零售价：${line.salePriceStr ?? '-'} 元`]}
      errorText={showError ? problemOf?.(line) : null}
    />
  ),
});

/** What the line costs in the shop. */
export const retailTotalColumn: GoodsColumn<StockInOutOrderGoods> = {
  title: '零售小计',
  cell: ({ salePriceStr, appAmount }) =>
    totalPriceStrForShow(salePriceStr, toAmountStr(appAmount), { showPirceUnit: true }),
};

export const unitColumn: GoodsColumn<StockInOutOrderGoods> = {
  title: '单位',
  width: 80,
  cell: ({ unit }) => unit,
};

/** The sum of an order, or of the kinds of one goods. */
export function inOutSummary(lines: readonly StockInOutOrderGoods[]): string {
  const price = lines.reduce((sum, line) => sum + (line.appAmount / 1000) * (line.salePrice ?? 0), 0);
  return `${countText(lines)}，合计零售金额 ${toPriceStrForShow(price, 2)} 元`;
}

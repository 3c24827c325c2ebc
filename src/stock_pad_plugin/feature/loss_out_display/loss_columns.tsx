/*
 * Rearranges the standard goods columns for a loss report: goods first, then the amount under a
 * title of its own, the retail price, and the total.
 */
import type { GoodsColumn } from '@/common_plugin/widget/goods_grid';
import type { Line } from '../../common/in_out_display/in_out_display';
import { goodsCell } from '../../common/widget/stock_receipt/detail/goods_cells';

const goods: GoodsColumn<Line> = {
  title: '商品',
  fixed: 'left',
  width: 180,
  cell: goodsCell,
};

const price: GoodsColumn<Line> = {
  title: '零售价',
  width: 120,
  cell: ({ customFieldMap }) => `${customFieldMap?.salePriceStr ?? '-'}元`,
};

/** The price has a column of its own. */
export const lossColumns = (standard: readonly GoodsColumn<Line>[]): GoodsColumn<Line>[] => {
  // Relies on amount and total being the last two standard columns, in that order; a missing one
  // is left out.
  const [amount, total] = standard.slice(-2);
  return [goods, ...(amount ? [{ ...amount, title: '报损数量' }] : []), price, ...(total ? [total] : [])];
};

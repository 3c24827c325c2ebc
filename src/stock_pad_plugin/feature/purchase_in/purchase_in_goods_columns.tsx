/*
 * Lays out the goods table of a purchase receipt. The cells turn a line into text, choosing
 * between prices per order unit and per stock unit, and show a dash for what is absent.
 */
import type { GoodsColumn } from '@/common_plugin/widget/goods_grid';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { Line } from '../../common/in_out_display/in_out_display';
import { orderedOf } from '../../common/in_out_display/in_out_texts';
import { goodsCell } from '../../common/widget/stock_receipt/detail/goods_cells';

/**
 * A null or missing price becomes -元, while 0 stays 0元.
 */
const yuan = (price: string | null | undefined) => `${price ?? '-'}元`;

function amountOf(line: Line) {
  const [amount, name] = orderedOf(line);
  return `${StockNumberConvert.removeTailingZero(amount ?? '-')} ${name ?? ''}`;
}

/** The goods of an order, in the units that they were ordered in. */
export const purchaseInGoodsColumns: GoodsColumn<Line>[] = [
  {
    title: '商品名称',
    fixed: 'left',
    width: 180,
    cell: goodsCell,
  },
  { title: '入库数量', width: 100, cell: amountOf },
  {
    title: '采购单价',
    width: 100,
    // Goods with several units show the price of the order unit, to match the unit that amountOf
    // prints beside the amount.
    cell: ({ isMultiUnit, orderUnitWithTaxCostStr, withTaxCostStr }) =>
      yuan(isMultiUnit ? orderUnitWithTaxCostStr : withTaxCostStr),
  },
  { title: '入库小计', width: 120, cell: ({ withTaxAmountStr }) => yuan(withTaxAmountStr) },
  {
    title: '零售价',
    width: 120,
    // customFieldMap may be absent, which ends in a dash like a missing price.
    cell: ({ isMultiUnit, customFieldMap }) =>
      yuan(isMultiUnit ? customFieldMap?.orderUnitSalePriceStr : customFieldMap?.salePriceStr),
  },
  {
    title: '上次采购单价',
    width: 120,
    cell: ({ isMultiUnit, customFieldMap }) =>
      yuan(isMultiUnit ? customFieldMap?.orderUnitLastWithTaxCostStr : customFieldMap?.lastWithTaxCostStr),
  },
];

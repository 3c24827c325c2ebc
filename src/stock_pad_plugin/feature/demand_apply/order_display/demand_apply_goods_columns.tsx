/*
 * Builds the columns of the goods table, each with a cell function that turns one line into its
 * text. The order settles two things for the whole table: whether delivery prices may be seen and
 * whether the checked ones apply. Each line then settles by isMultiUnit in which unit its asked
 * amount and its prices are given.
 */
import type { GoodsColumn } from '@/common_plugin/widget/goods_grid';
import type { DemandApplyOrderDetail } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_detail';
import type { DemandApplyOrderGoods } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_goods';
import { DemandApplyOrderStatus } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_status';
import { GoodsCell } from '../../../common/widget/stock_receipt/detail/goods_cells';

type Line = DemandApplyOrderGoods;
type Column = GoodsColumn<Line>;

/** Prices of other applications are those of the cost, and nobody's business here. */
export const hasOwnPrices = ({ priceType }: Pick<DemandApplyOrderDetail, 'priceType'>) => priceType === 2;

/**
 * The unit in which the goods was asked for. With goodApplyUnit '箱' and unit '瓶', a line of
 * several units gives '箱' and any other '瓶'; without a unit it is empty, so the amount stands
 * alone.
 */
const unitOf = ({ isMultiUnit, goodApplyUnit, unit }: Line) => (isMultiUnit ? goodApplyUnit : unit) ?? '';

const goods: Column = {
  title: '商品',
  fixed: 'left',
  width: 180,
  cell: ({ productName, specifications, skuNo, unit, isMultiUnit, customFieldMap }) => {
    // The retail price follows the unit of the order, while the stock unit in the lines below is
    // that of the stock in any case.
    const price = isMultiUnit ? customFieldMap?.orderUnitSalePriceStr : customFieldMap?.salePriceStr;
    const lines = [specifications, skuNo, `库存单位：${unit ?? '-'}`, `零售价：${price ?? '-'} 元`];
    return <GoodsCell name={productName} lines={lines} />;
  },
};

/**
 * These amounts carry the stock unit even on a line of several units, so '2箱' asked for may stand
 * beside '24瓶' allocated. They must not be given unitOf.
 */
const inStockUnit = (title: string, amountOf: (line: Line) => string | null): Column => ({
  title,
  width: 120,
  cell: (line) => `${amountOf(line) ?? '-'}${line.unit ?? ''}`,
});

/** The review may have changed the price. */
function deliveryPriceOf(line: Line, isReviewed: boolean): string {
  // Picks the pair for the unit first, then one of the two by the review. With '5' asked and '4'
  // checked for a '瓶', a reviewed order shows '4元/瓶', any other '5元/瓶'. A missing checked price
  // shows as '-' and does not fall back to the asked one.
  const [asked, checked] = line.isMultiUnit
    ? [line.withTaxRealDeliveryPriceStr, line.withTaxRealCheckedDeliveryPriceStr]
    : [line.withTaxDeliveryPriceStr, line.withTaxCheckedDeliveryPriceStr];
  return `${(isReviewed ? checked : asked) ?? '-'}元/${unitOf(line)}`;
}

/** The goods of an application. */
export function demandApplyGoodsColumns(order: DemandApplyOrderDetail): Column[] {
  const isReviewed = order.status === DemandApplyOrderStatus.reviewed;
  // Chosen once for the order: if it has no prices of its own, the cell ignores its line and
  // textOf is never called, so an amount that the server sent all the same stays hidden. A new
  // column with delivery prices has to go through this too.
  const price = (textOf: (line: Line) => string | null): Column['cell'] =>
    hasOwnPrices(order) ? (line) => textOf(line) ?? '-' : () => '-';
  // The remark uses || where the other cells use ??, so that an empty remark is shown as '-' just
  // like a missing one.
  return [
    goods,
    {
      title: '要货数量',
      width: 120,
      cell: (line) =>
        `${(line.isMultiUnit ? line.goodsApplyNumStr : line.applyNumStr) ?? '-'}${unitOf(line)}`,
    },
    {
      title: '申请零售小计',
      width: 120,
      cell: ({ customFieldMap }) => `${customFieldMap?.salePriceAmountStr ?? '-'} 元`,
    },
    inStockUnit('已配数量', ({ allocatedNumStr }) => allocatedNumStr),
    inStockUnit('未配数量', ({ waitAllocateNumStr }) => waitAllocateNumStr),
    { title: '配销价', width: 120, cell: price((line) => deliveryPriceOf(line, isReviewed)) },
    { title: '商品备注', width: 260, cell: ({ skuRemark }) => skuRemark || '-' },
    {
      title: '申请配销小计(元)',
      fixed: 'right',
      width: 120,
      cell: price(({ applyAmountStr }) => applyAmountStr),
    },
    {
      title: '已配小计(元)',
      fixed: 'right',
      width: 120,
      cell: price(({ allocatedAmountStr }) => allocatedAmountStr),
    },
  ];
}

import type { GoodsColumn } from '@/common_plugin/widget/goods_grid';
import { StockAllotStatus } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import type { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import type { AllotOrderGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_order_goods';
import { GoodsCell, TextCell } from '../../../common/widget/stock_receipt/detail/goods_cells';
import {
  deliveryPrices,
  getAllotPriceAmountTotalStr,
  getAmountDesStr,
  getAmountStr,
  hasOwnPrices,
} from './allot_amounts';

type Column = GoodsColumn<AllotOrderGoods>;

const goods: Column = {
  title: '商品',
  fixed: 'left',
  width: 160,
  cell: ({ productName, specifications, skuNo, unit, isMultiUnit, customFieldMap }) => {
    const price = isMultiUnit ? customFieldMap?.orderUnitSalePriceStr : customFieldMap?.salePriceStr;
    const lines = [specifications, skuNo, `库存单位：${unit ?? '-'}`, `零售价：${price ?? '-'} 元`];
    return <GoodsCell name={productName} lines={lines} />;
  },
};

const quantity = (title: string, quantityOf: (line: AllotOrderGoods) => number | null): Column => ({
  title,
  width: 120,
  cell(line) {
    const amount = quantityOf(line);
    if (amount === null) return '-';
    return <TextCell text={getAmountStr(amount, line)} subText={getAmountDesStr(amount, line)} />;
  },
});

/** The delivery price, and what the review has made of the one that was asked for. */
const priceCell = (isInReview: boolean) => (line: AllotOrderGoods) => {
  const [now, before] = deliveryPrices(line);
  const unit = (line.isMultiUnit ? line.orderUnit : line.unit) ?? '';
  const isChanged = isInReview && now !== before;
  const tip = isChanged ? `审核时将价格从${before}元/${unit}修改为${now}元/${unit}` : null;
  return <TextCell text={`${now} 元`} tip={tip} />;
};

export function allotGoodsColumns(order: AllotOrder): Column[] {
  const { checkPending, inPending, finished } = StockAllotStatus;
  const isReceived = order.status === finished;
  const isSent = isReceived || order.status === inPending;
  const isPriced = hasOwnPrices(order);
  return [
    goods,
    quantity('申请数量', ({ applyNum }) => applyNum),
    {
      title: '申请零售小计',
      width: 120,
      cell: ({ customFieldMap }) => `${customFieldMap?.salePriceAmountStr ?? '-'} 元`,
    },
    { title: '配销价', width: 120, cell: isPriced ? priceCell(order.status === checkPending) : () => '-' },
    {
      title: '配销小计',
      width: 120,
      cell: (line) => (isPriced ? `${getAllotPriceAmountTotalStr(line)} 元` : '-'),
    },
    quantity('出库数量', ({ actualOutNum }) => (isSent ? actualOutNum : null)),
    quantity('入库数量', ({ actualInNum }) => (isReceived ? actualInNum : null)),
  ];
}

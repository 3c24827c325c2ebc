/*
 * Builds the columns of the goods table of one transfer. The status decides what counts as sent
 * and received, and with it whether the quantity columns hold amounts or dashes. `sentLotsIn`
 * decides for each line whether its lots can be told; the lot column and both quantity columns
 * rely on it, so their rows of lots match. Prices show only if the order has its own, and during
 * the review they are compared with the price asked for. The link to serial numbers is dispatched
 * as an action.
 */
import { ListExt } from '@/common_plugin/utils/list_ext';
import type { GoodsColumn } from '@/common_plugin/widget/goods_grid';
import { KQLinkButton } from '@/qelkitplugins_ui';
import { thousandthsOf } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_goods';
import type { StockLotCodeInfo } from '@/stock_common_plugin/feature/product/model/lot_code';
import { StockAllotStatus } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import type { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import type { AllotOrderGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_order_goods';
import { compareDecimals } from '@/toolkit/decimal';
import type { Dispatch } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../../../common/definition/order_display_action';
import { GoodsCell, lotCodeCell, TextCell } from '../../../common/widget/stock_receipt/detail/goods_cells';
import {
  deliveryPrices,
  getAllotPriceAmountTotalStr,
  getAmountDesStr,
  getAmountStr,
  hasOwnPrices,
} from './allot_amounts';
import type { MovedLine } from './moved_serial_nos';

type Column = GoodsColumn<AllotOrderGoods>;

const goods: Column = {
  title: '商品',
  fixed: 'left',
  width: 160,
  cell: ({ productName, specifications, skuNo, unit, isMultiUnit, customFieldMap }) => {
    // Goods with several units show the price of the order unit, others the plain sale price; a
    // missing one becomes a dash.
    const price = isMultiUnit ? customFieldMap?.orderUnitSalePriceStr : customFieldMap?.salePriceStr;
    const lines = [specifications, skuNo, `库存单位：${unit ?? '-'}`, `零售价：${price ?? '-'} 元`];
    return <GoodsCell name={productName} lines={lines} />;
  },
};

/**
 * What says which lots of a line were sent. They are told by SKU: where that has several lines, nobody knows which lot
 * is whose.
 */
function sentLotsIn({ businessOrderItems }: AllotOrder) {
  // Grouped once per column and not per cell. A line gets its lots only if it is kept by lot, has
  // some, and is the only one of its SKU. Two lines of SKU 1 with 3 and 2 pieces both get null,
  // and the quantity columns then fall back to each line's own amount.
  const bySku = ListExt.groupBy(businessOrderItems ?? [], ({ skuId }) => skuId);
  return ({ skuId, isLotCodeItem, outLotCodes }: AllotOrderGoods) =>
    isLotCodeItem && outLotCodes?.length && bySku.get(skuId)?.length === 1 ? outLotCodes : null;
}

/** How much of each lot that was sent has moved. */
const lotAmounts = (
  line: AllotOrderGoods,
  sent: readonly StockLotCodeInfo[],
  moved: readonly StockLotCodeInfo[] | null,
  none: string,
) =>
  lotCodeCell(
    sent.map(({ lotCode }) => {
      // The rows follow the lots sent, whatever has moved. If A and B were sent and only A came
      // in, the receiving column still has two rows, and B reads `none`.
      const lot = moved?.find((one) => one.lotCode === lotCode);
      if (!lot) return { text: none };
      // A lot's stock is decimal text, while amounts are counted in thousandths: '5' becomes 5000,
      // the scale that `actualOutNum` uses as well.
      const amount = thousandthsOf(lot.stockNumStr);
      return { text: getAmountStr(amount, line), desc: getAmountDesStr(amount, line) };
    }),
  );

/** What has left the sender, or come to the receiver, with its lots or serial numbers. */
const movedColumn = (way: 'out' | 'in', order: AllotOrder, isMoved: boolean, dispatch: Dispatch): Column => {
  const isOut = way === 'out';
  const sentLotsOf = sentLotsIn(order);
  const cell = (line: AllotOrderGoods) => {
    const sent = sentLotsOf(line);
    // For the sender the sent lots stand on both sides, so each finds itself. For the receiver a
    // lot that is absent reads as a dash before the receipt and as zero with the unit after it.
    if (sent)
      return lotAmounts(line, sent, isOut ? sent : line.inLotCodes, isMoved ? `0${line.unit ?? ''}` : '-');
    // A dash keeps "not moved yet" apart from a real amount of zero.
    if (!isMoved) return '-';
    const amount = isOut ? line.actualOutNum : line.actualInNum;
    const { outBizBillNo, inBizBillNo, fromLpnId, toLpnId } = order;
    // Serial numbers are asked for by the order that moved the goods: the outbound bill with the
    // sender's id, or the inbound bill with the receiver's. The two must be switched together with
    // the amount above.
    const moved: MovedLine = {
      line,
      bizBillNo: isOut ? outBizBillNo : inBizBillNo,
      warehouseId: isOut ? fromLpnId : toLpnId,
    };
    const show = (link: Element) => dispatch(OrderDisplayAction.onGoodsSerialDetail({ line: moved, link }));
    return (
      <TextCell text={getAmountStr(amount, line)} subText={getAmountDesStr(amount, line)}>
        {line.isSerialItem && amount > 0 && <KQLinkButton text="查看唯一码" onPressed={show} />}
      </TextCell>
    );
  };
  return { title: isOut ? '出库数量' : '入库数量', width: 120, cell };
};

/**
 * Shown beside the quantity columns with the same lots in the same order. Lines whose lots cannot
 * be told get a dash.
 */
function lotsColumn(order: AllotOrder): Column {
  const sentLotsOf = sentLotsIn(order);
  const cell = (line: AllotOrderGoods) => {
    const sent = sentLotsOf(line);
    return sent ? lotCodeCell(sent.map(({ lotCode }) => ({ text: lotCode }))) : '-';
  };
  return { title: '批号', width: 100, cell };
}

const applied: Column = {
  title: '申请数量',
  width: 120,
  cell: (line) => (
    <TextCell text={getAmountStr(line.applyNum, line)} subText={getAmountDesStr(line.applyNum, line)} />
  ),
};

/** The delivery price, and what the review has made of the one that was asked for. */
const priceCell = (isInReview: boolean) => (line: AllotOrderGoods) => {
  // With 25.2 now and 24.5 before, the comparison is not zero and the tip names both prices. Equal
  // prices give 0, which `!!` turns to false just like NaN.
  const [now, before] = deliveryPrices(line);
  const unit = (line.isMultiUnit ? line.orderUnit : line.unit) ?? '';
  // What is unknown, or hidden from the clerk, is no number, and compares as NaN.
  const isChanged = isInReview && !!compareDecimals(now, before);
  const tip = isChanged ? `审核时将价格从${before}元/${unit}修改为${now}元/${unit}` : null;
  return <TextCell text={`${now} 元`} tip={tip} />;
};

export function allotGoodsColumns(order: AllotOrder, dispatch: Dispatch): Column[] {
  const { checkPending, inPending, finished } = StockAllotStatus;
  // A finished transfer counts as sent too, so both quantity columns are filled. One in
  // `inPending` fills only the outgoing column.
  const isReceived = order.status === finished;
  const isSent = isReceived || order.status === inPending;
  // Without prices of its own the order shows dashes in both the delivery price and its subtotal.
  const isPriced = hasOwnPrices(order);
  return [
    goods,
    applied,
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
    ...(isSent && order.businessOrderItems?.some(({ isLotCodeItem }) => isLotCodeItem)
      ? [lotsColumn(order)]
      : []),
    movedColumn('out', order, isSent, dispatch),
    movedColumn('in', order, isReceived, dispatch),
  ];
}

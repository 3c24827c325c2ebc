/*
 * Builds the columns of an order's goods and the texts that sum an order up. `goodsColumns`
 * assembles the standard set and lets the page rework it. The lot and quantity cells both go
 * through `lotsOf`, which keeps codes and quantities in the same order, side by side. The link to
 * serial numbers only dispatches an action, with the line and the link that its popover opens at.
 */
import type { GoodsColumn } from '@/common_plugin/widget/goods_grid';
import { KQLinkButton } from '@/qelkitplugins_ui';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { Dispatch } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../definition/order_display_action';
import { GoodsCell, lotCodeCell, TextCell } from '../widget/stock_receipt/detail/goods_cells';
import type { InOutDisplay, Line, Order } from './in_out_display';
import { orderedOf } from './in_out_texts';

const { removeTailingZero, yuanForShow } = StockNumberConvert;

const goods: GoodsColumn<Line> = {
  title: '商品',
  fixed: 'left',
  width: 180,
  cell: ({ productName, specifications, skuNo, unit, customFieldMap }) => (
    <GoodsCell
      name={productName}
      lines={[
        specifications,
        skuNo,
        `库存单位：${unit ?? '-'}`,
        `零售价：${customFieldMap?.salePriceStr ?? '-'}元`,
      ]}
    />
  ),
};

const lots: GoodsColumn<Line> = {
  title: '批号',
  width: 120,
  cell: (line) => {
    const codes = lotsOf(line);
    return codes ? lotCodeCell(codes.map(({ lotCode }) => ({ text: lotCode }))) : '-';
  },
};

const price: GoodsColumn<Line> = {
  title: '零售金额小计',
  width: 120,
  cell: ({ customFieldMap }) => `${customFieldMap?.salePriceAmountStr ?? '-'}元`,
};

/** Null for goods without lots, and when those could not be loaded. */
export const lotsOf = ({ isLotCodeItem, orderLotCodeInfos }: Line) =>
  isLotCodeItem && orderLotCodeInfos?.length ? orderLotCodeInfos : null;

/**
 * Goods in lots get one quantity per lot and no link to serial numbers. Lots of 3 and 5 with the
 * unit 盒 give "3盒" and "5盒"; without a unit, 件 is used.
 */
const amountOf = (dispatch: Dispatch) => (line: Line) => {
  const { amountStr, unit, isSerialItem } = line;
  const codes = lotsOf(line);
  if (codes)
    return lotCodeCell(codes.map(({ stockNumStr }) => ({ text: `${stockNumStr ?? ''}${unit ?? '件'}` })));
  // `orderedOf` picks both the amount and its unit. Trailing zeros are dropped here, whereas the
  // lots above show their quantities as they came.
  const [amount, name] = orderedOf(line);
  // The clicked element travels with the line, because the popover is placed by it. A missing or
  // zero `amountStr` isn't above 0, so such a line has no link.
  const showSerials = (link: Element) => dispatch(OrderDisplayAction.onGoodsSerialDetail({ line, link }));
  return (
    <TextCell text={`${removeTailingZero(amount ?? '')}${name ?? ''}`}>
      {isSerialItem && Number(amountStr) > 0 && <KQLinkButton text="查看唯一码" onPressed={showSerials} />}
    </TextCell>
  );
};

/** The columns of an order's goods. */
export const goodsColumns = (
  display: InOutDisplay,
  hasLots: boolean,
  dispatch: Dispatch,
): GoodsColumn<Line>[] => {
  const amount = { title: display.isStockIn ? '入库数量' : '出库数量', width: 120, cell: amountOf(dispatch) };
  // With lots the order is 商品, 批号, quantity, 零售金额小计. A page's `columns` gets this array and its
  // result is used as it is, so it has to return the standard columns that it wants to keep.
  const standard = [goods, ...(hasLots ? [lots] : []), amount, price];
  return display.columns?.(standard, dispatch) ?? standard;
};

/** "共 3 种，总数 12.5", with what a page adds. */
export const defaultGoodsAnalysis = ({ itemsNum, totalAmountStr }: Order, ...exts: string[]) =>
  [`共 ${itemsNum ?? '-'} 种`, `总数 ${removeTailingZero(totalAmountStr ?? '-')}`, ...exts].join('，');

/** What the order's goods would sell for. */
export const saleTotal = ({ customFieldMap }: Order) =>
  `合计零售金额 ${yuanForShow(customFieldMap?.totalSalePriceStr)}元`;

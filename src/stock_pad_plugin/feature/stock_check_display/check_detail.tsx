/*
 * Draws one opened check for reading: a header with its status and number, a block of basic facts,
 * and the goods below a line of totals. CheckDetail asks showRetailAmount once and gives the
 * answer to both the columns and summaryOf, so that grid and totals agree on whether prices
 * appear. Presses in the header or the grid go back to the page through dispatch.
 */
import { useMemo } from 'preact/compat';
import { GoodsGrid } from '@/common_plugin/widget/goods_grid';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { CheckOrder } from '@/stock_common_plugin/feature/stock_check/model/check_order';
import { Basic } from '../../common/widget/stock_receipt/detail/basic';
import { Goods } from '../../common/widget/stock_receipt/detail/goods';
import { Header } from '../../common/widget/stock_receipt/detail/sections';
import type { OpenOrder } from '../../common/widget/stock_receipt/display_main/order_display_kind';
import { checkGoodsColumns, showRetailAmount } from './check_goods_columns';
import type { CheckShop } from './stock_check_display';
import { statusText } from './stock_check_status_filter';

const { toAmountStr, toShowAmount } = StockNumberConvert;

const basicOf = (order: CheckOrder) => [
  { title: '仓库/门店', content: order.warehouseName },
  { title: '盘点开始时间', content: order.displayBusinessTime },
  { title: '制单时间', content: order.displayCreatedAt },
  { title: '制单人', content: order.operatorName },
  { title: '盘点模板', content: order.templateName },
  { title: '备注', content: order.remark },
];

/** "共 3 种，总数 94.5，盘盈 1，盘亏 3，盘盈零售金额 25.8 元，盘亏零售金额 41.7 元" */
function summaryOf(order: CheckOrder, checkVisible: boolean, hasPrices: boolean) {
  // A missing or empty gain or loss is shown as 0, while a missing retail amount below reads "-",
  // because an unknown sum of money is not a zero one.
  const { totalCheckInNumStr, totalCheckOutNumStr } = order;
  const { totalCheckInSalePriceStr, totalCheckOutSalePriceStr } = order;
  // hasPrices is never true without checkVisible, so a blind check keeps just the first two parts,
  // such as "共 3 种，总数 94.5".
  return [
    `共 ${order.totalSize ?? 0} 种`,
    `总数 ${toAmountStr(order.totalNum)}`,
    ...(checkVisible
      ? [
          `盘盈 ${toShowAmount(totalCheckInNumStr || '0')}`,
          `盘亏 ${toShowAmount(totalCheckOutNumStr || '0')}`,
        ]
      : []),
    ...(hasPrices
      ? [
          `盘盈零售金额 ${totalCheckInSalePriceStr || '-'} 元`,
          `盘亏零售金额 ${totalCheckOutSalePriceStr || '-'} 元`,
        ]
      : []),
  ].join('，');
}

export function CheckDetail({ order, shop, dispatch, sideways }: OpenOrder<CheckOrder, CheckShop>) {
  const hasPrices = showRetailAmount(shop, order);
  // The three dependencies are all that the columns are built from, so a redraw with the same
  // three hands the grid the same array.
  const columns = useMemo(() => checkGoodsColumns(shop, hasPrices, dispatch), [shop, hasPrices, dispatch]);
  return (
    <>
      <Header title={statusText(order.status)} billNo={order.bizBillNo ?? ''} dispatch={dispatch} />
      <Basic items={basicOf(order)} />
      <Goods title="商品信息" summary={summaryOf(order, shop.checkVisible, hasPrices)}>
        <GoodsGrid columns={columns} lines={order.stockCheckItems ?? []} sideways={sideways} />
      </Goods>
    </>
  );
}

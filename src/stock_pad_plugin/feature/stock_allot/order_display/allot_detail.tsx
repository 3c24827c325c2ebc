/*
 * Draws the detail pane of one transfer: the parcel if there is one, then status, reason of a
 * rejection, basic facts and the grid of goods. The helpers above the component turn the order
 * into plain rows and a summary text, and the component hands these to the shared sections. It
 * keeps no state of its own; what the user does goes out through dispatch.
 */
import { useMemo } from 'preact/compat';
import { GoodsGrid } from '@/common_plugin/widget/goods_grid';
import { StockAllotStatus } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import { type AllotOrder, hasParcel } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import { Basic, type BasicItemContent } from '../../../common/widget/stock_receipt/detail/basic';
import { Goods } from '../../../common/widget/stock_receipt/detail/goods';
import { Header, LogisticsItem, Notice } from '../../../common/widget/stock_receipt/detail/sections';
import type { OpenOrder } from '../../../common/widget/stock_receipt/display_main/order_display_kind';
import type { AllotVariant } from '../allot_variants';
import { getAllotPriceAmountTotalGoodsStr, hasOwnPrices } from './allot_amounts';
import type { AllotDisplayShop } from './allot_display_shop';
import { allotGoodsColumns } from './allot_goods_columns';
import { allotStatus } from './allot_status_text';

const { inPending, finished, rejected } = StockAllotStatus;

/**
 * A row that does not apply is left in the list as false instead of being filtered out. The time
 * of sending appears once the goods are on their way or have arrived, and the expected arrival
 * depends on the variant alone, not on the order.
 */
const basicOf = (order: AllotOrder, { hasArrival }: AllotVariant): (BasicItemContent | false)[] => [
  { title: '调出仓库/门店', content: order.fromLpnName },
  { title: '制单人', content: order.operatorName },
  { title: '调入仓库/门店', content: order.toLpnName },
  { title: '配销价类型', content: hasOwnPrices(order) ? '自定义配销价' : '成本价' },
  (order.status === inPending || order.status === finished) && {
    title: '出库时间',
    content: order.displaySendingGoodsTime,
  },
  hasArrival && { title: '期望送达时间', content: order.estimatedArrivalTime },
  { title: '制单时间', content: order.displayCreatedAt },
  { title: '备注', content: order.remark, isWide: true },
];

/**
 * Counts come ready from the order and cover the whole transfer. The last figure is added up from
 * the loaded lines, so it stays a dash until they are all there.
 */
const summaryOf = (order: AllotOrder) =>
  [
    `共 ${order.itemsNum} 种`,
    `申请总数 ${order.itemsCount}`,
    `出库总数 ${order.itemsOutCount}`,
    `入库总数 ${order.itemsInCount}`,
    `申请零售金额合计 ${order.customFieldMap?.totalSalePriceStr ?? '-'} 元`,
    `合计预配金额 ${getAllotPriceAmountTotalGoodsStr(order)}`,
  ].join(' ，');

interface Props extends OpenOrder<AllotOrder, AllotDisplayShop> {
  /**
   * Tells the kinds of transfer page apart; here it settles whether the row for the expected
   * arrival is shown.
   */
  variant: AllotVariant;
}

/**
 * The columns are kept from one render to the next until the number, status, price type or array
 * of lines is a different one. The array is compared by identity, so new lines must come in a new
 * array; pushing into the old one would leave the columns as they were.
 */
export function AllotDetail({ variant, order, dispatch, sideways }: Props) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: what else changes in an order changes none of its columns.
  const columns = useMemo(
    () => allotGoodsColumns(order, dispatch),
    [order.bizBillNo, order.status, order.priceType, order.businessOrderItems],
  );
  const { logisticsCompanyName, logisticsOrderNo, latestLogistics } = order;
  // Notice gets null unless the transfer was rejected, and a rejection without a reason shows a
  // dash.
  return (
    <>
      {hasParcel(order) && (
        <LogisticsItem
          companyName={logisticsCompanyName}
          orderNo={logisticsOrderNo}
          latestTime={latestLogistics?.time}
          latestStatus={latestLogistics?.context}
          dispatch={dispatch}
        />
      )}
      <Header title={allotStatus(order.status).text} billNo={order.bizBillNo ?? ''} dispatch={dispatch} />
      <Notice text={order.status === rejected ? `驳回原因：${order.refusedReason ?? '-'}` : null} />
      <Basic items={basicOf(order, variant)} />
      <Goods title="商品信息" summary={summaryOf(order)}>
        <GoodsGrid columns={columns} lines={order.businessOrderItems ?? []} sideways={sideways} />
      </Goods>
    </>
  );
}

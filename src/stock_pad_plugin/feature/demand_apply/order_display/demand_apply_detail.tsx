/*
 * Shows one open application: its status and number, the reason of a refusal, the basic facts, and
 * the goods with a summary above them. The texts are worked out from the order at each drawing,
 * and the columns are kept between drawings. Whether delivery prices may be seen is asked of
 * hasOwnPrices, here as in the columns, so that the summary and the table agree.
 */
import { useMemo } from 'preact/compat';
import { GoodsGrid } from '@/common_plugin/widget/goods_grid';
import type { DemandApplyOrderDetail } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_detail';
import { createdAt, timeOf } from '../../../common/in_out_display/in_out_texts';
import { Basic, type BasicItemContent } from '../../../common/widget/stock_receipt/detail/basic';
import { Goods } from '../../../common/widget/stock_receipt/detail/goods';
import { Header, Notice } from '../../../common/widget/stock_receipt/detail/sections';
import type { OpenOrder } from '../../../common/widget/stock_receipt/display_main/order_display_kind';
import type { DemandApplyDisplayShop } from './demand_apply_display_shop';
import { demandApplyGoodsColumns, hasOwnPrices } from './demand_apply_goods_columns';
import { statusOf } from './demand_apply_order_status_filter';

type Order = DemandApplyOrderDetail;

/**
 * Values may be null here and are passed on as they are; filling a gap is left to Basic.
 */
const basicOf = (order: Order): BasicItemContent[] => [
  { title: '期望送达时间', content: order.estimatedArrivalTime },
  { title: '要货模板', content: order.templateName },
  { title: '要货时间', content: timeOf(order.businessTime) },
  { title: '配销价类型', content: order.priceType === 1 ? '成本价' : '自定义配销价' },
  createdAt(order.createdAt),
  { title: '制单人', content: order.operatorName },
  { title: '备注', content: order.remark, isWide: true },
];

/** What the lines come to, as far as the server says it. */
function summaryOf(order: Order): string {
  const { itemsCountStr, totalAllocatedNumStr, totalApplyAmountStr, totalAllocatedAmountStr } = order;
  const totalSalePriceStr = order.customFieldMap?.totalSalePriceStr;
  // Hides an amount even when the server has sent one: '20' stays '20' for price type 2 and
  // becomes '-' for any other type.
  const price = (text: string | null) => (hasOwnPrices(order) ? (text ?? '-') : '-');
  // Parts that are null or empty fall out before the joining, so no stray commas are left. With
  // itemsNum 3, itemsCountStr '10' and the rest null this gives "共 3 种，申请 10". The first part
  // stays in any case, as "共 0 种" if the number is missing.
  return [
    `共 ${order.itemsNum ?? 0} 种`,
    itemsCountStr && `申请 ${itemsCountStr}`,
    totalAllocatedNumStr && `已配 ${totalAllocatedNumStr} `,
    totalSalePriceStr && `合计申请零售金额 ${totalSalePriceStr} 元`,
    totalAllocatedAmountStr && `合计申请配销金额 ${price(totalApplyAmountStr)} 元`,
    totalAllocatedAmountStr && `已配金额合计 ${price(totalAllocatedAmountStr)} 元`,
  ]
    .filter(Boolean)
    .join('，');
}

/**
 * The columns are built anew when another order is opened or its status changes, because a
 * reviewed order shows the checked price in place of the asked one. If a column comes to depend on
 * a further field that can change while the order is open, that field has to join the list of
 * dependencies, or the table will keep its old columns.
 */
export function DemandApplyDetail({ order, dispatch, sideways }: OpenOrder<Order, DemandApplyDisplayShop>) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: further lines of an order change none of its columns.
  const columns = useMemo(() => demandApplyGoodsColumns(order), [order.bizBillNo, order.status]);
  return (
    <>
      <Header title={statusOf(order.status).text} billNo={order.bizBillNo ?? ''} dispatch={dispatch} />
      <Notice text={order.refusedReason} />
      <Basic items={basicOf(order)} />
      <Goods title="商品信息" summary={summaryOf(order)}>
        <GoodsGrid columns={columns} lines={order.businessOrderItems ?? []} sideways={sideways} />
      </Goods>
    </>
  );
}

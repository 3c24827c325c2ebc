/*
 * Puts together the page that lists return orders and shows the chosen one. The convert object
 * tells the shared orderDisplayPage how to ask for rows and details and how to draw them, while
 * the effect table says what the button at the bottom does. The right that init asks for decides
 * whether requestOrderDetail fetches anything, and the loaded order then feeds the detail view,
 * the bottom bar and the effect.
 */
import { QelBizMenuPlugin } from '@/qel_biz_menu_plugin';
import { StockPermUtils } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import {
  SaleReturnInOrderDetailRequest,
  type SaleReturnInOrderDetailResult,
  SaleReturnInOrderDetailStatus,
  SaleReturnInOrderSearchRequest,
  type SaleReturnInOrderSearchResultItem,
  SaleReturnInOrderStatus,
} from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_search';
import { SaleReturnInService } from '@/stock_common_plugin/feature/sale_return_in/service/sale_return_in_service';
import { effectTable } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../../common/definition/order_display_action';
import { periodFilter } from '../../common/in_out_display/in_out_filters';
import { createdAt } from '../../common/in_out_display/in_out_texts';
import type { OrderDisplayKind } from '../../common/widget/stock_receipt/display_main/order_display_kind';
import { orderDisplayPage } from '../../common/widget/stock_receipt/display_main/order_display_page';
import type { OrderDisplayState } from '../../common/widget/stock_receipt/display_main/order_display_state';
import { orShowOrderAnew } from '../../common/widget/stock_receipt/display_main/send_about_order';
import { orderStatusFilter } from '../../common/widget/stock_receipt/list/list_filter';
import { descriptionNormal } from '../../common/widget/stock_receipt/list/page_item';
import { receiveReturn } from './receive_return';
import { SaleReturnInDetail } from './sale_return_in_detail';

type Row = SaleReturnInOrderSearchResultItem;
type Order = SaleReturnInOrderDetailResult;

interface Shop {
  /** Without the right to it, nothing is shown beside the list. */
  canSeeDetail: boolean;
}

const { all, waitingIn, waitingConfirm, finished } = SaleReturnInOrderStatus;

const statusTexts = {
  [all]: '全部',
  [waitingIn]: '待入库',
  [waitingConfirm]: '入库待确认',
  [finished]: '已入库',
};

const statusFilter = () =>
  orderStatusFilter([all, waitingIn, waitingConfirm, finished], (status) => statusTexts[status]);

const SaleReturnInOrderDisplayConvert: OrderDisplayKind<Row, Order, Shop> = {
  // A getter, so isNewSupplyChain is read whenever the title is asked for, not once while the
  // module loads.
  get title() {
    return StockPermUtils.isNewSupplyChain ? '退货入库单' : '退货入库';
  },
  hears: 'inOut',
  init: async () => ({ canSeeDetail: await QelBizMenuPlugin.hasPermission('PERM_STOCK_IN_MANAGE_DETAIL') }),
  // The filters are built anew on each call; what the clerk chooses in them comes back to
  // requestList as `params`.
  list: () => ({ emptyText: '暂无数据', filters: [periodFilter('选择时间'), statusFilter()] }),
  requestList: ({ page, nameOrNo, params }) =>
    SaleReturnInService.searchSaleReturnInOrder(SaleReturnInOrderSearchRequest(nameOrNo, page, params)),
  keyOf: ({ bizBillNo }) => bizBillNo ?? '',
  convertToPageItem: (row) => ({
    bizBillNo: row.bizBillNo ?? '',
    status: {
      text: row.status === null ? '-' : statusTexts[row.status],
      style: row.status === finished ? 'finish' : 'normal',
    },
    contents: [{ title: '入库仓库/门店', content: row.warehouseName }, createdAt(row.createdAt)],
    description: descriptionNormal(row.itemsNumStr, row.totalEstimateNumStr),
  }),

  // Without the right no request goes out and the order is null. The cast to never keeps that null
  // out of the declared type, so code that reads the order has to reckon with it although the
  // compiler will not say so.
  requestOrderDetail: async ({ bizBillNo }, { canSeeDetail }) =>
    canSeeDetail
      ? SaleReturnInService.requestSaleReturnInOrderDetail(SaleReturnInOrderDetailRequest(bizBillNo ?? ''))
      : (null as never),
  detailTitle: () => '退货入库单详情',
  convertDetail: (open) => <SaleReturnInDetail {...open} />,
  // Goods can be received only while the order is waitingIn; in the other states the bar is empty,
  // so createOrder is not offered there.
  bottomBar: ({ status }) =>
    status === SaleReturnInOrderDetailStatus.waitingIn
      ? [{ title: '退货入库', action: OrderDisplayAction.createOrder(), style: 'major', enabled: true }]
      : [],
};

const effects = effectTable<OrderDisplayState<Row, Order, Shop>>().on(
  OrderDisplayAction.createOrder,
  (context) => {
    // `asked` is the row that was chosen in the list, `value` the detail loaded for it.
    const { asked: row, value: order } = context.state.order;
    // Does nothing while no detail is loaded. Otherwise receiveReturn starts at once, being an
    // argument, and orShowOrderAnew gets its result together with the row.
    return order && orShowOrderAnew(context, row, receiveReturn(context.anchor, order));
  },
);

export const SaleReturnInOrderDisplayPage = orderDisplayPage(SaleReturnInOrderDisplayConvert, effects);

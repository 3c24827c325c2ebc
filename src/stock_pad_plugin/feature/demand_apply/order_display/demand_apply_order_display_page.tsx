/*
 * Describes applications to the shared page of orders: how to search them, what a row and the
 * detail show, and how further lines are fetched. The shop that init gives is handed on to the
 * list, the rows and the bottom bar. A chosen row leads to requestOrderDetail, and the lines
 * beyond the first page are added to that order through withPage. The effects are given beside it,
 * as they belong to applications alone.
 */
import type {
  DemandApplyOrderDetail,
  DemandApplyOrderItem,
} from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_detail';
import {
  DemandApplyOrderDetailRequest,
  DemandApplyOrderSearchRequest,
} from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_request';
import { DemandApplyService } from '@/stock_common_plugin/feature/demand_apply/service/demand_apply_service';
import { copyWith } from '@/toolkit/page_store';
import { periodFilter } from '../../../common/in_out_display/in_out_filters';
import { createdAt } from '../../../common/in_out_display/in_out_texts';
import type {
  OrderDisplayKind,
  OrderLines,
} from '../../../common/widget/stock_receipt/display_main/order_display_kind';
import { orderDisplayPage } from '../../../common/widget/stock_receipt/display_main/order_display_page';
import { demandApplyBottomBar } from './demand_apply_bottom_bar';
import { DemandApplyDetail } from './demand_apply_detail';
import { type DemandApplyDisplayShop, queryDemandApplyDisplayShop } from './demand_apply_display_shop';
import { demandApplyEffects } from './demand_apply_effect';
import { demandApplyOrderStatusFilter, paymentOf, statusOf } from './demand_apply_order_status_filter';

type Order = DemandApplyOrderDetail;

/**
 * Asks for nothing but the number, so a row, a loaded order and the bare object below all fit.
 * That last one serves only to read page_size, which keeps the page size the same as in the real
 * requests.
 */
const requestOf = ({ bizBillNo }: Pick<Order, 'bizBillNo'>) => DemandApplyOrderDetailRequest(bizBillNo ?? '');

const lines: OrderLines<Order, unknown> = {
  pageSize: requestOf({ bizBillNo: null }).page_size,
  of: ({ businessOrderItems }) => businessOrderItems,
  // An unknown number of kinds never counts as complete. With itemsNum 120, 50 loaded lines are
  // not all and 120 are; with itemsNum 0, no lines at all are enough.
  areAll: ({ businessOrderItems, itemsNum }) =>
    itemsNum !== null && (businessOrderItems?.length ?? 0) >= itemsNum,
  async withPage(order, page_no) {
    // page_no stands after the spread so that it replaces the one of the request. Only the lines
    // of the reply are used; the totals and the status stay those of the order already open.
    const more = await DemandApplyService.queryOrderDetail({ ...requestOf(order), page_no });
    // Appended in the order of arrival and without a look for duplicates, so each page may be
    // added only once, one after the other.
    const items = [...(order.businessOrderItems ?? []), ...(more.businessOrderItems ?? [])];
    return copyWith(order, { businessOrderItems: items });
  },
};

const DemandApplyOrderDisplayConvert: OrderDisplayKind<DemandApplyOrderItem, Order, DemandApplyDisplayShop> =
  {
    title: '要货申请单',
    hears: 'demandApply',
    init: queryDemandApplyDisplayShop,
    list({ permDemandApplyOrderNew, isSupplied }) {
      // The same two conditions that the effect for a new order checks. They also govern
      // startsNew, so the page does not begin by itself an order that the effect would refuse.
      const enabled = permDemandApplyOrderNew && isSupplied;
      return {
        emptyText: '暂无要货单',
        filters: [periodFilter('要货时间'), demandApplyOrderStatusFilter()],
        bottomBar: { title: '新建要货申请', enabled },
        startsNew: enabled,
      };
    },

    requestList: ({ page, nameOrNo, params }) =>
      DemandApplyService.applyOrderSearch(DemandApplyOrderSearchRequest(page, { nameOrNo, ...params })),
    keyOf: ({ bizBillNo }) => bizBillNo ?? '',
    // The payment tag is for shops that pay their supplier. An application at cost price, type 1,
    // shows '-' in place of its sum.
    convertToPageItem: (row, { isJoinShop }) => ({
      bizBillNo: row.bizBillNo ?? '',
      tag: isJoinShop ? paymentOf(row) : null,
      status: statusOf(row.status),
      contents: [
        { title: '期望送达时间', content: row.estimatedArrivalTime },
        { title: '制单人', content: row.operatorName },
        createdAt(row.createdAt),
      ],
      description: [
        { label: '共', value: row.itemsNum, unit: '种' },
        { label: '申请合计', value: row.priceType === 1 ? '-' : row.totalWithTaxAmountStr, unit: '元' },
      ],
    }),
    // Only these two fields go from the refreshed detail into the row; the rest stays as the
    // search gave it. Whatever else an action may change in a row has to be added here, or the
    // list will keep the old value.
    refreshedRow: (row, { status, paymentStatus }) => copyWith(row, { status, paymentStatus }),

    requestOrderDetail: (row) => DemandApplyService.queryOrderDetail(requestOf(row)),
    lines,
    detailTitle: () => '要货单详情',
    convertDetail: (open) => <DemandApplyDetail {...open} />,
    bottomBar: demandApplyBottomBar,
  };

export const DemandApplyOrderDisplayPage = orderDisplayPage(
  DemandApplyOrderDisplayConvert,
  demandApplyEffects,
);

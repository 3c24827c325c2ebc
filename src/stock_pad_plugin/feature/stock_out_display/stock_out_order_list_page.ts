/*
 * Describes the page of outgoing stock orders to the shared `inOutDisplayPage`, which builds the
 * page from it. The description holds the fixed part of the list request, the permissions, the
 * filters and the texts for rows and details. What is the same for all kinds of orders stays in
 * the shared code, so a change here affects this page alone.
 */
import { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import type { InOutDisplay } from '../../common/in_out_display/in_out_display';
import { inOutDisplayPage } from '../../common/in_out_display/in_out_display_page';
import { allStatuses, statusFilter, timeFilter } from '../../common/in_out_display/in_out_filters';
import { defaultGoodsAnalysis, saleTotal } from '../../common/in_out_display/in_out_goods';
import { createdAt, dateOf, timeOf } from '../../common/in_out_display/in_out_texts';
import { photosItem } from '../../common/widget/stock_receipt/detail/basic';
import { ignoringSameChoice } from '../../common/widget/stock_receipt/list/list_filter';
import { createOtherOut } from '../other_out_edit/create_other_out';
import { typeFilter } from './stock_out_type_filter';

/**
 * The order types are sent as a text holding a list, not as an array.
 */
const StockOutOrderListConvert: InOutDisplay = {
  title: '出库单',
  isStockIn: false,
  emptyText: '暂无出库单',
  request: { order_types: '[4]' },
  permissions: {
    create: 'PERM_STOCK_OUT_NEW_OTHER',
    edit: 'PERM_STOCK_OUT_DETAIL_EDIT',
    audit: 'PERM_STOCK_OUT_DETAIL_AUDIT',
    close: 'PERM_STOCK_OUT_DETAIL_CLOSE',
    revert: 'PERM_OTHER_OUT_REVERT',
  },
  create: { title: '新建其他出库', bizType: 'orderOut', open: createOtherOut },
  editRoute: '//stock/other_out_order_edit',
  // The type filter is built from the opener's arguments, and so a type chosen there narrows the
  // list from the first request on.
  filters: ({ args }) =>
    ignoringSameChoice([timeFilter(false), typeFilter(args), statusFilter(allStatuses, false)]),
  // True if the opener passed a type, which means that the list holds a part of the orders.
  isForSome: ({ args }) => !!args.selectedFilterItem,
  contents: ({ businessDetailName, warehouseName }) => [
    { title: '出库类型', content: businessDetailName },
    { title: '出库仓库/门店', content: warehouseName },
  ],
  // Without an order, or for one whose type has no name, the general word is used and the title
  // reads '出库单详情'.
  detailTitle: (order) => `${order?.businessDetailName ?? '出库单'}详情`,
  // The order of these entries is the order given to the details. The business time is passed on
  // as a date, the time of the audit with its own formatter, and the longer entries are marked
  // wide.
  basic: (order, dispatch) => [
    { title: '出库类型', content: order.businessDetailName },
    photosItem('出库凭证', order.attachmentPhotos, dispatch),
    { title: '关联单号', content: order.sourceOrderNo },
    { title: '制单人', content: order.operatorName },
    { title: '出库仓库/门店', content: order.warehouseName },
    createdAt(order.createdAt),
    { title: '出库日期', content: dateOf(order.businessTime) },
    { title: '审核人', content: order.auditName },
    { title: '审核时间', content: timeOf(order.auditTime), isWide: true },
    { title: '备注', content: order.remark, isWide: true },
  ],
  // The total for the summary is worked out by `saleTotal` from the same order.
  summary: (order) => defaultGoodsAnalysis(order, saleTotal(order)),
  // Losses, transfers and others are changed on pages of their own.
  canChange: ({ orderBizType }) => orderBizType === StockOrderBizType.goodsOut,
};

export const StockOutOrderListPage = inOutDisplayPage(StockOutOrderListConvert);

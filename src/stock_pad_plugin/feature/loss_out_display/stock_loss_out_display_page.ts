/*
 * Describes how loss reports are listed, filtered and shown in detail, and builds their page from
 * that description. The shared in-out display page takes the texts, request, permissions, filters
 * and columns from here, so this holds what is particular to losses. Names depend on whether the
 * shop is in the new supply chain.
 */
import { TimeRangeFilterMode } from '@/common_plugin/widget/time_range_filter/time_range_filter';
import { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import { StockPermUtils } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import { openPage } from '@/toolkit/page_container';
import type { InOutDisplay } from '../../common/in_out_display/in_out_display';
import { inOutDisplayPage } from '../../common/in_out_display/in_out_display_page';
import {
  chosenReason,
  reasonFilter,
  reviewedStatuses,
  statusFilter,
  timeFilter,
} from '../../common/in_out_display/in_out_filters';
import { defaultGoodsAnalysis } from '../../common/in_out_display/in_out_goods';
import { createdAt, dateOf, timeOf } from '../../common/in_out_display/in_out_texts';
import { photosItem } from '../../common/widget/stock_receipt/detail/basic';
import { ignoringSameChoice } from '../../common/widget/stock_receipt/list/list_filter';
import { lossColumns } from './loss_columns';

const done = '已完成';
/** What the shop calls its loss reports. */
const lossName = () => (StockPermUtils.isNewSupplyChain ? '库存报损单' : '报损单');

const StockLossOutDisplayConvert: InOutDisplay = {
  // A getter, so that the name is worked out when it is read and not once while the module loads.
  get title() {
    return lossName();
  },
  isStockIn: false,
  done,
  get emptyText() {
    return `暂无${lossName()}`;
  },
  request: { order_types: '[4]', stock_out_types: `[${StockOrderBizType.lossOut}]` },
  permissions: {
    create: 'PERM_STOCK_NEW_LOSS_OUT',
    edit: 'PERM_STOCK_LOSS_OUT_DETAIL_EDIT',
    audit: 'PERM_STOCK_LOSS_OUT_DETAIL_AUDIT',
    close: 'PERM_STOCK_LOSS_OUT_DETAIL_CLOSE',
  },
  create: {
    title: '新建报损单',
    bizType: 'lossOut',
    // Opens the editor without a number, which begins a new report; saved ones go to the same
    // route.
    open: (anchor) => openPage(anchor, '//stock/loss_out_edit', {}),
  },
  editRoute: '//stock/loss_out_edit',
  // The time and reason filters are wrapped to ignore a repeated choice; the status filter stands
  // outside that wrapper. The reason starts from the one that chosenReason finds for the shop.
  filters: (shop) => [
    ...ignoringSameChoice([
      timeFilter(false, TimeRangeFilterMode.all),
      reasonFilter(StockOrderBizType.lossOut, chosenReason(shop)),
    ]),
    statusFilter(reviewedStatuses(), false, { done }),
  ],
  // True when the list is asked for one loss reason; an empty or missing customType counts as
  // none.
  isForSome: ({ args }) => !!args.customType,
  contents: ({ customTypeName, warehouseName }) => [
    { title: '报损原因', content: customTypeName },
    { title: '仓库/门店', content: warehouseName },
  ],
  detailTitle: () => `${lossName()}详情`,
  // In the new supply chain the two audit entries become false instead of items, so whatever reads
  // this list has to pass over false.
  basic: (order, dispatch) => [
    { title: '仓库/门店', content: order.warehouseName },
    { title: '报损原因', content: order.customTypeName },
    createdAt(order.createdAt),
    { title: '制单人', content: order.operatorName },
    !StockPermUtils.isNewSupplyChain && { title: '审核时间', content: timeOf(order.auditTime) },
    !StockPermUtils.isNewSupplyChain && { title: '审核人', content: order.auditName },
    { title: '报损日期', content: dateOf(order.businessTime) },
    photosItem('报损凭证', order.attachmentPhotos, dispatch),
    { title: '备注', content: order.remark, isWide: true },
  ],
  // Either total can be missing from an order; its text then shows a dash before the unit.
  summary: (order) =>
    defaultGoodsAnalysis(
      order,
      `合计成本金额 ${order.totalWithTaxAmountStr ?? '-'} 元`,
      `合计零售金额 ${order.customFieldMap?.totalSalePriceStr ?? '-'} 元`,
    ),
  addsUpLots: true,
  columns: lossColumns,
};

export const StockLossOutDisplayPage = inOutDisplayPage(StockLossOutDisplayConvert);

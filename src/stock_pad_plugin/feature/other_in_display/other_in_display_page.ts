/*
 * Describes the list and detail pages of other stock-in orders as data, and lets inOutDisplayPage
 * build the page from it. The description gives the request, permissions, filters, texts and
 * columns; its functions are handed a row or an order and return what to show. Rows and details
 * share reasonOf, so a reason reads the same in both places.
 */
import type { GoodsColumn } from '@/common_plugin/widget/goods_grid';
import { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import { StockPermUtils } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import type { InOutDisplay, Line } from '../../common/in_out_display/in_out_display';
import { inOutDisplayPage } from '../../common/in_out_display/in_out_display_page';
import {
  reasonFilter,
  reviewedStatuses,
  statusFilter,
  timeFilter,
} from '../../common/in_out_display/in_out_filters';
import { defaultGoodsAnalysis, lotsOf, saleTotal } from '../../common/in_out_display/in_out_goods';
import { createdAt, dateOf, timeOf } from '../../common/in_out_display/in_out_texts';
import { photosItem } from '../../common/widget/stock_receipt/detail/basic';
import { lotCodeCell } from '../../common/widget/stock_receipt/detail/goods_cells';
import { ignoringSameChoice } from '../../common/widget/stock_receipt/list/list_filter';
import { createOtherIn } from '../other_in_edit/create_other_in';

/**
 * Cuts the kind of order off the reason: '其他入库-赠品' becomes '赠品'. A name without that prefix stays
 * as it is, and null stays null.
 */
const reasonOf = ({ businessDetailName }: { businessDetailName: string | null }) =>
  businessDetailName?.replace('其他入库-', '') ?? null;

/** Of the lots where there are any; a lot without a date has that of its line. */
const productionDate: GoodsColumn<Line> = {
  title: '生产日期',
  width: 120,
  cell(line) {
    // Any value but 1, null included, shows a dash, even if the line has a date.
    if (line.isShelfLifeWarning !== 1) return '-';
    const lots = lotsOf(line);
    // Serves both cases below: it is the whole cell of a line without lots, and the stand-by for a
    // lot without a date. With 2026-05-01 on the line, lots dated 2026-04-20 and null show
    // 2026-04-20 and 2026-05-01.
    const ofLine = line.produceDateStr ?? '-';
    return lots
      ? lotCodeCell(lots.map(({ produceDateStr }) => ({ text: produceDateStr ?? ofLine })))
      : ofLine;
  },
};

const StockOtherInDisplayConvert: InOutDisplay = {
  title: '其他入库单',
  isStockIn: true,
  emptyText: '暂无其他入库单',
  request: { order_types: '[2]', stock_in_type: StockOrderBizType.overFlowIn },
  permissions: {
    create: 'PERM_STOCK_IN_NEW_OTHER',
    edit: 'PERM_STOCK_IN_DETAIL_EDIT',
    audit: 'PERM_STOCK_IN_DETAIL_AUDIT',
    close: 'PERM_STOCK_IN_DETAIL_CLOSE',
  },
  create: { title: '新建其他入库单', bizType: 'orderIn', open: createOtherIn },
  editRoute: '//stock/other_in_order_edit',
  // Built on each call, so the reviewed statuses are asked for at that time and not when the
  // module loads.
  filters: () =>
    ignoringSameChoice([
      timeFilter(true),
      reasonFilter(StockOrderBizType.overFlowIn),
      statusFilter(reviewedStatuses(), true),
    ]),
  contents: (row) => [
    { title: '入库原因', content: reasonOf(row) },
    { title: '入库仓库/门店', content: row.warehouseName },
  ],
  detailTitle: () => '其他入库单详情',
  basic(order, dispatch) {
    // Under the new supply chain the related number, the auditor and the audit time are left out.
    // Their places in the list then hold false instead of an item, so the list must go to
    // something that skips false. The setting is read anew for each order.
    const isReviewed = !StockPermUtils.isNewSupplyChain;
    return [
      { title: '入库原因', content: reasonOf(order) },
      photosItem('入库凭证', order.attachmentPhotos, dispatch),
      isReviewed && { title: '关联单号', content: order.sourceOrderNo },
      { title: '制单人', content: order.operatorName },
      { title: '入库仓库/门店', content: order.warehouseName },
      createdAt(order.createdAt),
      { title: '入库日期', content: dateOf(order.businessTime) },
      isReviewed && { title: '审核人', content: order.auditName },
      isReviewed && { title: '审核时间', content: timeOf(order.auditTime) },
      { title: '备注', content: order.remark, isWide: true },
    ];
  },
  summary: (order) => defaultGoodsAnalysis(order, saleTotal(order)),
  // Puts the date just before the last standard column: a, b, c becomes a, b, date, c. Both slices
  // are copies, so the standard columns passed in stay unchanged.
  columns: (standard) => [...standard.slice(0, -1), productionDate, ...standard.slice(-1)],
};

export const StockOtherInDisplayPage = inOutDisplayPage(StockOtherInDisplayConvert);

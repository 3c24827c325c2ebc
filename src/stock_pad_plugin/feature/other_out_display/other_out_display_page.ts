/*
 * Describes how orders of goods leaving stock for other reasons are listed, filtered and shown in
 * detail. The object holds only settings and small functions from a row or an order to titled
 * texts; inOutDisplayPage turns it into the page. Creating starts from createOtherOut, which leads
 * to the same route that editRoute names, so the two have to change together.
 */
import { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import { StockPermUtils } from '@/stock_common_plugin/common/utils/stock_perm_utils';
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
import { createOtherOut } from '../other_out_edit/create_other_out';

/**
 * Takes the first '其他出库-' out of the name, so '其他出库-样品' shows as '样品'. A name without it is kept
 * as it is, and a missing one gives null.
 */
const reasonOf = ({ businessDetailName }: { businessDetailName: string | null }) =>
  businessDetailName?.replace('其他出库-', '') ?? null;

const StockOtherOutDisplayConvert: InOutDisplay = {
  title: '其他出库单',
  isStockIn: false,
  emptyText: '暂无其他出库单',
  request: { order_types: '[4]', stock_out_types: `[${StockOrderBizType.goodsOut}]` },
  permissions: {
    create: 'PERM_STOCK_OUT_NEW_OTHER',
    edit: 'PERM_STOCK_OUT_DETAIL_EDIT',
    audit: 'PERM_STOCK_OUT_DETAIL_AUDIT',
    close: 'PERM_STOCK_OUT_DETAIL_CLOSE',
  },
  create: { title: '新建其他出库单', bizType: 'orderOut', open: createOtherOut },
  editRoute: '//stock/other_out_order_edit',
  filters: (shop) =>
    ignoringSameChoice([
      timeFilter(false),
      reasonFilter(StockOrderBizType.goodsOut, chosenReason(shop)),
      statusFilter(reviewedStatuses(), false),
    ]),
  // A customType of 0 counts as none, just like a missing one.
  isForSome: ({ args }) => !!args.customType,
  contents: (row) => [
    { title: '出库原因', content: reasonOf(row) },
    { title: '出库仓库/门店', content: row.warehouseName },
  ],
  detailTitle: (order) => (order ? '其他出库单详情' : '其他出库详情'),
  // With isNewSupplyChain set, the two conditional entries become false instead of being left out,
  // so whatever reads this list has to skip false.
  basic: (order, dispatch) => [
    { title: '出库原因', content: reasonOf(order) },
    photosItem('出库凭证', order.attachmentPhotos, dispatch),
    !StockPermUtils.isNewSupplyChain && { title: '关联单号', content: order.sourceOrderNo },
    { title: '制单人', content: order.operatorName },
    { title: '出库仓库/门店', content: order.warehouseName },
    createdAt(order.createdAt),
    { title: '出库日期', content: dateOf(order.businessTime) },
    !StockPermUtils.isNewSupplyChain && { title: '审核人', content: order.auditName },
    { title: '审核时间', content: timeOf(order.auditTime) },
    { title: '备注', content: order.remark, isWide: true },
  ],
  summary: (order) => defaultGoodsAnalysis(order),
};

export const StockOtherOutDisplayPage = inOutDisplayPage(StockOtherOutDisplayConvert);

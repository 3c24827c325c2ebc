/*
 * Describes the purchase receipts to the shared list and detail page: how they are requested,
 * filtered and shown, and which rights their actions need. The description is a plain object of
 * texts, routes and callbacks, and inOutDisplayPage turns it into a page. Search text and filter
 * choices arrive in requestList, while the fetched order goes to the callbacks that build its
 * rows, summary and goods table.
 */
import { QelBizMenuPlugin, ShopAbilityStatus } from '@/qel_biz_menu_plugin';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { InOutOrderStatus } from '@/stock_common_plugin/feature/inout/model/in_out_order_status';
import type { PurchaseInOrderItem } from '@/stock_common_plugin/feature/purchase_in/model/purchase_in_order';
import { PurchaseInOrderListRequest } from '@/stock_common_plugin/feature/purchase_in/model/purchase_in_request';
import { PurchaseInService } from '@/stock_common_plugin/feature/purchase_in/service/purchase_in_service';
import type { InOutDisplay } from '../../common/in_out_display/in_out_display';
import { inOutDisplayPage } from '../../common/in_out_display/in_out_display_page';
import { periodFilter, statusFilter } from '../../common/in_out_display/in_out_filters';
import { defaultGoodsAnalysis } from '../../common/in_out_display/in_out_goods';
import { createdAt, dateOf, timeOf } from '../../common/in_out_display/in_out_texts';
import { photosItem } from '../../common/widget/stock_receipt/detail/basic';
import { ignoringSameChoice } from '../../common/widget/stock_receipt/list/list_filter';
import { vendorListFilter } from '../vendor/vendor_list_filter';
import { createPurchaseIn } from './create_purchase_in';
import { purchaseInGoodsColumns } from './purchase_in_goods_columns';

const { all, inOut1, preSubmit, preReview, rejected, discard } = InOutOrderStatus;

/**
 * Gives the text to show when receipts may not be made here, or null when they may. OutOfDate is
 * the one status that refuses; a failing status call rejects instead of answering null.
 */
async function refusal() {
  const status = await QelBizMenuPlugin.getShopAbilityStatus('PERM_SUBSHOP_PURCHASE_INDEPENDENT_ABILITY');
  return status === ShopAbilityStatus.OutOfDate ? '采购管理已关闭，可联系总部开启' : null;
}

const PurchaseInDisplayConvert: InOutDisplay = {
  title: '采购入库单',
  isStockIn: true,
  emptyText: '暂无采购入库单',
  // The params are spread last, so a filter that used the key nameOrNo would replace the search
  // text.
  requestList: ({ page, nameOrNo, params }) =>
    PurchaseInService.queryPurchaseInOrders(PurchaseInOrderListRequest(page, { nameOrNo, ...params })),
  permissions: {
    create: 'PERM_STOCK_IN_ADD',
    edit: 'PERM_STOCK_IN_DETAIL_EDIT',
    audit: 'PERM_STOCK_IN_DETAIL_AUDIT',
    close: 'PERM_PURCHASE_IN_CLOSE',
  },
  create: {
    title: '新建采购入库单',
    bizType: 'purchaseStorage',
    palesWithoutRight: true,
    refusal,
    open: createPurchaseIn,
  },
  editRoute: '//stock/purchase_in_order_edit',
  closesInReview: true,
  filters: () =>
    ignoringSameChoice([
      periodFilter('入库时间'),
      vendorListFilter(),
      statusFilter([all, inOut1, preSubmit, preReview, rejected, discard], true, {
        // The chosen status travels under the key that the request knows it by.
        params: (status) => ({ status }),
      }),
    ]),
  contents: ({ vendorName, operatorName }: PurchaseInOrderItem) => [
    { title: '供应商', content: vendorName },
    { title: '制单人', content: operatorName },
  ],
  detailTitle: () => '采购入库单详情',
  // A row guarded by !! becomes false when its value is empty. The audit time hangs on auditName
  // rather than on auditTime, so an order without an auditor shows neither of the two rows.
  basic: (order, dispatch) => [
    !!order.sourceOrderNo && { title: '关联单号', content: order.sourceOrderNo },
    { title: '供应商', content: order.vendorName },
    { title: '入库日期', content: dateOf(order.businessTime) },
    { title: '制单人', content: order.operatorName },
    createdAt(order.createdAt),
    !!order.auditName && { title: '审核人', content: order.auditName },
    !!order.auditName && { title: '审核时间', content: timeOf(order.auditTime) },
    photosItem('入库凭证', order.attachmentPhotos, dispatch),
    { title: '备注', content: order.remark, isWide: true },
  ],
  // The total is the amount with tax, put into yuan for display.
  summary: (order) =>
    defaultGoodsAnalysis(order, `总计 ${StockNumberConvert.yuanForShow(order.totalWithTaxAmountStr)}元`),
  addsUpLots: true,
  columns: () => purchaseInGoodsColumns,
};

export const PurchaseInDisplayPage = inOutDisplayPage(PurchaseInDisplayConvert);

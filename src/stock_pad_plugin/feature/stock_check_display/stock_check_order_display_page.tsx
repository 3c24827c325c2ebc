/*
 * Describes stock checks to the general page of orders: how to search and list them, how to load
 * one with its goods page by page, and what its bottom bar offers. queryCheckShop runs first, and
 * its answer is passed to the list, the loading of goods, the detail and the buttons. The presses
 * are handled by stockCheckEffects, which is joined to this description at the end.
 */
import {
  CheckOrder,
  CheckOrderDetailGoodsRequest,
  type CheckOrderPageItem,
  CheckOrderSearchRequest,
} from '@/stock_common_plugin/feature/stock_check/model/check_order';
import { CheckService } from '@/stock_common_plugin/feature/stock_check/service/check_service';
import { copyWith } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../../common/definition/order_display_action';
import type {
  OrderDisplayKind,
  OrderLines,
} from '../../common/widget/stock_receipt/display_main/order_display_kind';
import { orderDisplayPage } from '../../common/widget/stock_receipt/display_main/order_display_page';
import { descriptionNormal } from '../../common/widget/stock_receipt/list/page_item';
import { CheckDetail } from './check_detail';
import { LocalizedStockCheckInfo } from './localized_stock_check_info';
import { type CheckShop, queryCheckShop } from './stock_check_display';
import { stockCheckEffects } from './stock_check_effect';
import {
  isOpen,
  isOver,
  statusText,
  stockCheckStatusFilter,
  stockCheckTimeFilter,
} from './stock_check_status_filter';

/**
 * The request and lines.pageSize must use the same number, or pages would overlap or leave gaps.
 */
const PAGE_SIZE = 50;

/**
 * Goods are complete by kinds, not by lines: three lots of one goods are three lines but one
 * skuId, so with a totalSize of 2 another page is still needed. While totalSize is null, the goods
 * do not count as complete.
 */
const lines: OrderLines<CheckOrder, CheckShop> = {
  pageSize: PAGE_SIZE,
  of: ({ stockCheckItems }) => stockCheckItems,
  /** The header counts goods, of which each lot is a line. */
  areAll: ({ stockCheckItems, totalSize }) =>
    totalSize !== null && new Set(stockCheckItems?.map(({ skuId }) => skuId)).size >= totalSize,
  // Returns the newest answer, with its goods put behind those already held: 50 lines and a second
  // page of 30 give 80. Pages must be asked for in order and once each, since nothing here sorts
  // them or drops repeats. The order passed in is left unchanged.
  async withPage({ bizBillNo, stockCheckItems }, pageNo, { lpnId: warehouseId }) {
    const request = CheckOrderDetailGoodsRequest(bizBillNo ?? '', {
      pageNo,
      pageSize: PAGE_SIZE,
      warehouseId,
    });
    const next = await CheckService.checkOrderDetail(request);
    const items = [...(stockCheckItems ?? []), ...(next.stockCheckItems ?? [])];
    return copyWith(next, { stockCheckItems: items });
  },
};

/**
 * The titles are read through getters, so the name of a check is looked up when it is needed and
 * not when this module loads.
 */
const StockCheckOrderDisplayConvert: OrderDisplayKind<CheckOrderPageItem, CheckOrder, CheckShop> = {
  get title() {
    return LocalizedStockCheckInfo.listTitle;
  },
  hears: 'check',
  init: queryCheckShop,
  searchesScans: true,

  // The button goes by the right to edit, but startsNew by canCreate. A clerk with the right in a
  // shop whose switch is off can therefore press it, and newOrder tells why nothing opens.
  list: ({ permStockCheckEdit, canCreate }) => ({
    emptyText: LocalizedStockCheckInfo.emptyPageTitle,
    filters: [stockCheckTimeFilter(), stockCheckStatusFilter()],
    bottomBar: { title: LocalizedStockCheckInfo.bottomBarTitle, enabled: permStockCheckEdit },
    startsNew: canCreate,
  }),

  // params holds what the filters give, such as taskStatus, startTime and endTime.
  async requestList({ page, nameOrNo, params }) {
    const request = CheckOrderSearchRequest(page, { nameOrNo, ...params });
    return { items: (await CheckService.checkOrderSearch(request)).stockTaskModels };
  },

  keyOf: ({ bizBillNo }) => bizBillNo ?? '',

  convertToPageItem: (row) => ({
    bizBillNo: row.bizBillNo ?? '',
    status: { text: statusText(row.status), style: isOver(row.status) ? 'finish' : 'normal' },
    contents: [
      { title: '制单人', content: row.operatorName },
      { title: '盘点开始时间', content: row.displayBusinessTime },
    ],
    description: descriptionNormal(row.totalSize, row.totalNumStr),
  }),

  // Only the status is taken from the loaded order; the rest of the row stays as the search gave
  // it.
  refreshedRow: (row, { status }) => copyWith(row, { status }),

  // Opening a check is loading page 1 onto an order that carries nothing but its number.
  requestOrderDetail: ({ bizBillNo }, shop) => lines.withPage(new CheckOrder({ bizBillNo }), 1, shop),
  lines,
  detailTitle: () => LocalizedStockCheckInfo.detailPageTitle,
  convertDetail: (open) => <CheckDetail {...open} />,

  // The status decides whether a button is there, the right whether it can be pressed. A finished
  // or voided check shows neither.
  bottomBar: ({ status }, { permStockCheckCancel, permStockCheckEdit }) => [
    {
      title: '作废',
      action: OrderDisplayAction.onOrderCancel(),
      visible: isOpen(status),
      enabled: permStockCheckCancel,
    },
    {
      title: '编辑',
      action: OrderDisplayAction.onOrderEdit(),
      style: 'major',
      visible: isOpen(status),
      enabled: permStockCheckEdit,
    },
  ],
};

/** The checks that the shop has begun itself. */
export const StockCheckOrderDisplayPage = orderDisplayPage(StockCheckOrderDisplayConvert, stockCheckEffects);

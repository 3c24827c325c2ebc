/*
 * Describes transfers to the shared page that shows a list beside one open order, and builds three
 * pages from it, one per variant. The shop is loaded first, and its id and rights then shape the
 * list request and the buttons. Opening a row loads header, first page of lines, latest logistics
 * and, where a review is possible, the shop's configuration; the result feeds the detail and the
 * bottom bar. Further lines come through `allotLines`, and button presses go to
 * `allotDisplayEffects`.
 */
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { StockScmService } from '@/stock_common_plugin/common/service/scm/stock_scm_service';
import { StockShopConfigService } from '@/stock_common_plugin/common/service/stock_shop_config_service';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import {
  type AllotOrder,
  type AllotOrderPageItem,
  hasParcel,
} from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import { AllotService } from '@/stock_common_plugin/feature/stock_allot/service/allot_service';
import { copyWith } from '@/toolkit/page_store';
import type { OrderDisplayKind } from '../../../common/widget/stock_receipt/display_main/order_display_kind';
import { orderDisplayPage } from '../../../common/widget/stock_receipt/display_main/order_display_page';
import { descriptionNormal } from '../../../common/widget/stock_receipt/list/page_item';
import { type AllotVariant, allotVariants } from '../allot_variants';
import { allotBottomBar, showCheck } from './allot_bottom_bar';
import { AllotDetail } from './allot_detail';
import { allotDisplayEffects } from './allot_display_effect';
import { type AllotDisplayShop, allotDisplayShop } from './allot_display_shop';
import { allotFilters } from './allot_filters';
import { allotLines, withAllotLines } from './allot_lines';
import { allotStatus } from './allot_status_text';

const PAGE_SIZE = 20;

/** Without it the transfer is shown all the same. */
async function latestLogistics(order: AllotOrder) {
  // Without a parcel there is nothing to ask for, and no request is made.
  if (!hasParcel(order)) return null;
  const { logisticsCompanyId, logisticsOrderNo } = order;
  // A failure becomes an empty list and then null. Left to reject, it would fail the `Promise.all`
  // in `requestOrderDetail` and with it the whole detail.
  const events = await AllotService.allotOrderLogisticsDetail(logisticsCompanyId, logisticsOrderNo).catch(
    () => [],
  );
  // The first event is taken as the latest one.
  return events[0] ?? null;
}

async function bringReviewConfig(order: AllotOrder, shop: AllotDisplayShop) {
  // The configuration is kept on the shop object, which outlives the open transfer. `??=` skips
  // the request once it is there, so later reviews reuse it.
  if (showCheck(order, shop)) shop.shopConfig ??= await StockShopConfigService.queryShopConfig();
}

/**
 * The expected time of arrival is a row only for variants that have one.
 */
const contentsOf = (row: AllotOrderPageItem, { hasArrival }: AllotVariant) => [
  { title: '调出仓库/门店', content: row.fromLpnName },
  { title: '调入仓库/门店', content: row.toLpnName },
  ...(hasArrival ? [{ title: '期望送达时间', content: row.estimatedArrivalTime }] : []),
  { title: '制单时间', content: DateFormatUtils.toDateAndTime(row.createdAt) },
];

/** Makes the kind of a page that shows transfers. */
const stockAllotOrderDisplayConvert = (
  variant: AllotVariant,
): OrderDisplayKind<AllotOrderPageItem, AllotOrder, AllotDisplayShop> => ({
  title: variant.listTitle,
  hears: 'transfer',
  searchesScans: true,
  init: () => allotDisplayShop(variant),
  list: ({ permissions: { newOrder } }) => ({
    emptyText: '暂无调拨单',
    filters: allotFilters(variant),
    startsNew: newOrder,
    bottomBar: { title: variant.newTitle, enabled: newOrder },
  }),

  async requestList({ page, nameOrNo, params }, { lpnId }) {
    // Order matters in this object: `order_status: 0` is the default, and `params` from the
    // filters comes last so that a chosen status replaces it. A variant with an `ownField` limits
    // the search to the shop's own id under that name; without one the spread adds nothing.
    const { data } = await AllotService.allotOrderSearch(variant.orderType, {
      page_no: page,
      page_size: PAGE_SIZE,
      order_status: 0,
      name_or_no: nameOrNo,
      ...(variant.ownField && { [variant.ownField]: lpnId }),
      ...params,
    });
    return { items: data?.items ?? null };
  },
  keyOf: ({ bizBillNo }) => bizBillNo ?? '',
  convertToPageItem: (row) => ({
    bizBillNo: row.bizBillNo ?? '',
    status: allotStatus(row.status),
    contents: contentsOf(row, variant),
    description: descriptionNormal(
      row.extInfoMap.itemsNum,
      StockNumberConvert.showAmount(row.extInfoMap.itemsCount),
    ),
  }),
  // Only the status is taken over from the fresh order; the rest of the row stays as the list
  // delivered it.
  refreshedRow: (row, { status }) => copyWith(row, { status }),

  async notice() {
    // The list says itself when the server cannot be reached.
    const count = await StockScmService.fetchErrorTaskCount().catch(() => 0);
    // A count of 3 gives a notice; zero, which also stands for a failed request, gives none.
    return count > 0 ? `共有 ${count} 个调拨单自动处理失败` : null;
  },

  async requestOrderDetail({ bizBillNo }, shop) {
    // One promise serves three readers, so the header is requested once, while the lines are asked
    // for beside it.
    const header = AllotService.allotOrderDetail(bizBillNo ?? '');
    // The third result is dropped, because `bringReviewConfig` works by writing to `shop`. Waiting
    // for it ensures that the configuration is there before the detail is handed over.
    const [order, latest] = await Promise.all([
      withAllotLines(bizBillNo, header, 1),
      header.then(latestLogistics),
      header.then((asked) => bringReviewConfig(asked, shop)),
    ]);
    return copyWith(order, { latestLogistics: latest });
  },
  lines: allotLines,
  detailTitle: () => variant.detailTitle,
  convertDetail: (open) => <AllotDetail variant={variant} {...open} />,
  bottomBar: allotBottomBar,
});

const displayPage = (variant: AllotVariant) =>
  orderDisplayPage(stockAllotOrderDisplayConvert(variant), allotDisplayEffects(variant));

/**
 * The pages are built once, when the module loads, and differ only by their variant.
 */
export const StockAllotOrderDisplayPage = displayPage(allotVariants.apply);
export const StockAllotSendOrderDisplayPage = displayPage(allotVariants.send);
export const StockAllotAcceptOrderDisplayPage = displayPage(allotVariants.accept);

/*
 * Adapts an `InOutDisplay`, which describes one page, to the `OrderDisplayKind` that the shared
 * order page runs on. `init` gathers the store's id, its lot setting and the clerk's rights, and
 * the list, the detail request and the bottom bar receive them as `shop`. Rows come from
 * `requestList` and are converted for the list. For an opened row the header and the first lines
 * are requested and merged, and the result goes to `InOutDetail` and `bottomBarOf`.
 */
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { StockShopConfigService } from '@/stock_common_plugin/common/service/stock_shop_config_service';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { StockPermUtils } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import { withAsked } from '@/stock_common_plugin/common/utils/with_asked';
import { StockInOutOrderDetailModel } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_detail_model';
import type { StockInOutOrderItem } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_model';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import { copyWith } from '@/toolkit/page_store';
import type { OrderDisplayKind } from '../widget/stock_receipt/display_main/order_display_kind';
import { orderDisplayPage } from '../widget/stock_receipt/display_main/order_display_page';
import { descriptionNormal } from '../widget/stock_receipt/list/page_item';
import { bottomBarOf } from './in_out_bottom_bar';
import { InOutDetail } from './in_out_detail';
import type { InOutDisplay, InOutDisplayShop, Order } from './in_out_display';
import { inOutEffects } from './in_out_effect';
import { inOutLines } from './in_out_lines';
import { createdAt, isOver, statusText } from './in_out_texts';

const PAGE_SIZE = 20;

/**
 * Asks for the five rights at the same time. One without a name is false without any request, and
 * a single failed request rejects them all.
 */
async function permissionsOf(names: InOutDisplay['permissions']) {
  const has = async (name?: string) => !!name && StockPermUtils.hasPermissionAndAbility(name);
  const [create, edit, audit, close, revert] = await Promise.all([
    has(names.create),
    has(names.edit),
    has(names.audit),
    has(names.close),
    has(names.revert),
  ]);
  return { create, edit, audit, close, revert };
}

/** Makes the kind of a page that shows orders into or out of stock. */
const inOutDisplay = (
  display: InOutDisplay,
): OrderDisplayKind<StockInOutOrderItem, Order, InOutDisplayShop> => ({
  lines: inOutLines(display.isStockIn),
  // As a getter it reads `display.title` at each use, so a title that `display` computes isn't
  // frozen when the kind is made.
  get title() {
    return display.title;
  },
  hears: 'inOut',

  async init(args) {
    // With `addsUpLots` the lot setting isn't asked for and counts as off: lines then load without
    // their lots, and the standard columns leave out 批号.
    const [lpnId, isLotManageEnable, permission] = await Promise.all([
      RetailAccount.getLpnId(),
      !display.addsUpLots && StockShopConfigService.queryLotSupport(),
      permissionsOf(display.permissions),
    ]);
    return { args: args as Record<string, unknown>, lpnId, isLotManageEnable, permission };
  },

  list(shop) {
    const { create, filters } = display;
    // Without the right, the button for a new order stays enabled unless `palesWithoutRight` is
    // set. A click then reaches `create` in the effects, which tells the clerk why he is refused.
    const canCreate = shop.permission.create;
    const isForSome = display.isForSome?.(shop) ?? false;
    return {
      emptyText: display.emptyText,
      filters: filters(shop),
      showBack: isForSome,
      startsNew: !!create && canCreate && !isForSome,
      bottomBar: create && { title: create.title, enabled: canCreate || !create.palesWithoutRight },
    };
  },

  async requestList(asked) {
    if (display.requestList) return display.requestList(asked);
    // Later entries win: `params` can override the page's fixed `request`, and both can override
    // the paging. A null `nameOrNo` leaves the key out, while an empty string is still sent.
    const { page, nameOrNo, params } = asked;
    const reply = await StockInOutOrderService.queryInOutOrder({
      page_no: page,
      page_size: PAGE_SIZE,
      ...(nameOrNo !== null && { name_or_no: nameOrNo }),
      ...display.request,
      ...params,
    });
    return { items: reply.data };
  },

  keyOf: ({ bizBillNo }) => bizBillNo ?? '',

  convertToPageItem: (row) => ({
    bizBillNo: row.bizBillNo ?? '',
    status: {
      text: statusText(row.status, display),
      style: isOver(row.status) ? 'finish' : 'normal',
    },
    contents: [...display.contents(row), createdAt(row.createdAt)],
    description: descriptionNormal(row.itemsNum, StockNumberConvert.removeTailingZero(row.totalNumStr ?? '')),
  }),

  // Only the status is taken over; the row's counts and texts stay as the list delivered them.
  refreshedRow: (row, { status }) => copyWith(row, { status }),

  async requestOrderDetail({ bizBillNo, lpnId, orderBizType }, shop) {
    const ask = StockInOutOrderService[display.isStockIn ? 'queryInOrderDetail' : 'queryOutOrderDetail'];
    // Not awaited yet, so that a row with a store id can have its lines requested alongside.
    // Without that id the lines must wait, because their request needs the header's `lpnId`.
    const header = ask({ bizBillNo, warehouseId: lpnId });
    // A row that doesn't name its store leaves that to the header.
    const asked = lpnId ? new StockInOutOrderDetailModel({ bizBillNo, lpnId }) : await header;
    const lines = inOutLines(display.isStockIn).withPage(asked, 1, shop);
    // Only `goods` is used from the second result. The order itself may be just the stub made
    // above, so everything else has to come from the header.
    const [order, { goods }] = await Promise.all([header, lines]);
    // `bottomBarOf` compares `orderBizType` to decide whether an order can be reverted, so the
    // row's value is passed along.
    return withAsked(order, { orderBizType, goods });
  },
  detailTitle: display.detailTitle,
  convertDetail: (open) => <InOutDetail display={display} {...open} />,
  bottomBar: (order, shop) => bottomBarOf(display, order, shop),
});

/** The page of such orders. */
export const inOutDisplayPage = (display: InOutDisplay) =>
  orderDisplayPage(inOutDisplay(display), inOutEffects(display));

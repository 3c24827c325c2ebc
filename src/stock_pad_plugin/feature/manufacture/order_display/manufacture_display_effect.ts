/*
 * Handles what a clerk does with a manufacture order: create, edit, copy, cancel, and book made
 * amounts as finished or renewed. Each handler runs behind the permission check in `allowed`.
 * Bookings and cancelling go through `change`, which sends something about the order it was given
 * and then refreshes its row. A booking first compares its products with a fresh query, takes the
 * amounts from the shared ManufacturedAmounts and forgets them once the request has succeeded.
 */
import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { openRequestsOf } from '@/common_plugin/service/open_requests';
import { ServiceError } from '@/qel_net_plugin';
import { KQDialog, KQToast, orCancel } from '@/qelkitplugins_ui';
import { NOT_ALLOWED } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import { ManufactureOrderStatus } from '@/stock_common_plugin/feature/manufacture/model/manufacture_enum';
import type {
  ManufactureOrderDetail,
  ManufactureOrderPageItem,
} from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_detail';
import type { ManufactureOrderGoods } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_goods';
import { ManufactureService } from '@/stock_common_plugin/feature/manufacture/service/manufacture_service';
import type { OrderErrorItems } from '@/stock_common_plugin/feature/stock/model/order_error_items';
import { openPage } from '@/toolkit/page_container';
import { actionTypes, type EffectContext, effectTable, payload } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../../../common/definition/order_display_action';
import type { OrderDisplayState } from '../../../common/widget/stock_receipt/display_main/order_display_state';
import { sendAboutOrder } from '../../../common/widget/stock_receipt/display_main/send_about_order';
import { nameRefused } from '../../../common/widget/stock_receipt/edit/order_error_goods_list/name_refused';
import { showOrderErrorGoodsList } from '../../../common/widget/stock_receipt/edit/order_error_goods_list/show_order_error_goods_list';
import { createManufacture, EDIT_ROUTE } from '../order_create/create_manufacture';
import { leftOutError } from './left_out';
import type { ManufacturedAmounts } from './manufactured_amounts';

export interface ManufactureDisplayShop {
  canEdit: boolean;
  /**
   * What has been typed but not sent. Grid cells and bookings share this one mutable object, so a
   * typed amount needs no action to get here.
   */
  amounts: ManufacturedAmounts;
}

type State = OrderDisplayState<ManufactureOrderPageItem, ManufactureOrderDetail, ManufactureDisplayShop>;
type Context = EffectContext<State>;
type Line = ManufactureOrderGoods;

/** The payload is the product that it is about; without one it is all that are left. */
export const ManufactureDisplayAction = actionTypes('ManufactureDisplayAction', {
  onOrderCopy: payload(),
  onOrderFinish: payload<Line | undefined>(),
  onOrderRenew: payload<Line | undefined>(),
});

/**
 * While the shop is not loaded its value is missing, and the action is refused just as without the
 * permission. What `run` returns is passed on, so its promise can be awaited.
 */
const allowed =
  <Payload>(run: (context: Context, payload: Payload) => unknown) =>
  (context: Context, payload: Payload) =>
    context.state.shop.value?.canEdit
      ? run(context, payload)
      : KQToast.showError(context.anchor, NOT_ALLOWED);

/** Sends something about the order that was open when the clerk began, and shows it as it is then. */
async function change(
  context: Context,
  { asked: row, value: order }: State['order'],
  send: (order: ManufactureOrderDetail) => Promise<unknown>,
) {
  if (!order) return;
  // A rejection here skips the refresh on the next line and reaches the caller.
  await sendAboutOrder(context, row, () => send(order));
  await context.dispatch(OrderDisplayAction.onOrderRefresh(row));
}

type Request = typeof ManufactureService.manufactureOrderUpdatePart;

/**
 * Status and both amounts have to be unchanged: a product loaded with '2' good that now has '5'
 * does not match, nor does one whose status alone has moved on.
 */
const isAsFar = (line: Line, now: Line) =>
  line.skuId === now.skuId &&
  line.status === now.status &&
  line.goodAmountStr === now.goodAmountStr &&
  line.lossAmountStr === now.lossAmountStr;

/**
 * Books how much has been made of one product, or of those that `isLeft`. Those of which something has been booked since
 * the order was loaded, here or by a colleague, are left out, and the clerk is told.
 */
const book = (request: Request, isLeft: (line: Line) => boolean) => (context: Context, only?: Line) =>
  change(context, context.state.order, async (order) => {
    const openRequests = openRequestsOf(context.anchor);
    const { bizBillNo, lpnId, products } = order;
    const loaded = products ?? [];
    // A product given by its button is taken whatever its status; otherwise `isLeft` judges by the
    // status that was loaded.
    const asked = only ? [only] : loaded.filter(isLeft);
    // Asked right before sending, since the loaded order may be old by now.
    const now = await ManufactureService.queryProducts(bizBillNo ?? '', lpnId);
    // Products are matched by skuId and not by position, as the reply may list them in another
    // order. One that is missing from the reply is left out too.
    const lines = asked.filter((line) => now.some((product) => isAsFar(line, product)));
    const leftOut = asked.filter((line) => !lines.includes(line));
    // `allowed` has found the shop loaded before this runs, which the cast relies on.
    const { amounts } = context.state.shop.value as ManufactureDisplayShop;
    // The server also hears of an order that has no product left to book.
    if (lines.length > 0 || leftOut.length === 0) {
      // Read after the query, so what is typed while that was under way still counts.
      const items = lines.map((line) => amounts.of(order, line));
      // Forgetting has to wait for this: if the request throws, the typed amounts stay for another
      // try.
      await request(bizBillNo ?? '', lpnId ?? 0, items, loaded, { openRequests });
      amounts.forget(order, lines);
    }
    // Comes after the request, so that products which can be booked are booked even when others
    // were left out.
    const error = leftOutError(order, amounts, leftOut, now);
    if (error) throw error;
  });

const { finished, processing } = ManufactureOrderStatus;
/**
 * Finishing all takes the lines still processing and passes over those in exception; renewing all
 * takes each line that is not finished.
 */
const finish = book(ManufactureService.manufactureOrderUpdatePart, ({ status }) => status === processing);
const renew = book(ManufactureService.manufactureOrderReComplete, ({ status }) => status !== finished);

/**
 * An error that names products is shown as a list and then counts as handled, so this resolves.
 * One that names none is thrown on unchanged.
 */
async function finishOrSayWhatIsRefused(context: Context, only?: Line) {
  const { anchor, state } = context;
  // Read before the booking, as the refresh may replace the order while the names must come from
  // the one that was sent.
  const { products, materials } = state.order.value ?? {};
  try {
    await finish(context, only);
  } catch (thrown) {
    const refused = ServiceError.error<OrderErrorItems>(thrown).errorDataInfo?.errorItems ?? [];
    if (refused.length === 0) throw thrown;
    const named = nameRefused(refused, [...(products ?? []), ...(materials ?? [])]);
    const hintMessage = `以下 ${refused.length} 个商品存在异常，无法完成加工`;
    await showOrderErrorGoodsList(anchor, named, { hintMessage });
  }
}

function cancel(context: Context) {
  const { anchor } = context;
  // Another one may be open once the clerk has answered.
  const { order } = context.state;
  // A reason of nothing but spaces is refused and nothing is sent; any other goes out as typed,
  // untrimmed.
  const send = async (reason: string) => {
    if (!reason.trim()) return KQToast.showError(anchor, '请输入作废原因');
    await change(context, order, async ({ bizBillNo, lpnId }) => {
      await ManufactureService.manufactureCancel(bizBillNo ?? '', reason, lpnId ?? 0);
      KQToast.showSuccess(anchor, '作废成功');
    });
  };
  return KQDialog.showInputDialog('作废', '', orCancel('作废', send), '请输入作废原因');
}

/**
 * Hands the edit page the number and group of the order, not its lines. `args` is spread last;
 * copying uses it to add manufactureAgain.
 */
const edit =
  (args: object) =>
  ({ anchor, state }: Context) => {
    const { bizBillNo, manufactureGroupId, manufactureGroupName } = state.order.value ?? {};
    return openPage(anchor, EDIT_ROUTE, { bizBillNo, manufactureGroupId, manufactureGroupName, ...args });
  };

function create({ anchor }: Context) {
  const eventParam = { bizType: 'manufactureOrder' };
  // Not awaited, so opening the page does not wait for the tracking.
  void EventTracker.trackEvent('click_create_receipt', { eventName: '点击新建单据', eventParam });
  return createManufacture(anchor);
}

export const manufactureDisplayEffects = effectTable<State>()
  .on(OrderDisplayAction.createOrder, allowed(create))
  .on(OrderDisplayAction.onOrderEdit, allowed(edit({})))
  .on(OrderDisplayAction.onOrderCancel, allowed(cancel))
  .on(ManufactureDisplayAction.onOrderCopy, allowed(edit({ manufactureAgain: true })))
  .on(ManufactureDisplayAction.onOrderFinish, allowed(finishOrSayWhatIsRefused))
  .on(ManufactureDisplayAction.onOrderRenew, allowed(renew));

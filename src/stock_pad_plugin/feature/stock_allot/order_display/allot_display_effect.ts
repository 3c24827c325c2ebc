/*
 * Connects the buttons and links on the page of transfers with what they do. Actions bound to a
 * right go through `allowed`, which reads the shop's rights at the moment of the press and shows a
 * toast when the right is absent or the shop has not loaded yet. Closing and reviewing share
 * `openTransfer`, which fixes the transfer first, then sends, refreshes the list and reports
 * success. Creating, editing, moving and reverting hand over to other functions or pages, with the
 * bill number of the open order where one is needed.
 */
import { QelEventBus } from '@/common_plugin/qel_event_bus';
import { KQDialog, KQToast, orCancel } from '@/qelkitplugins_ui';
import { NOT_ALLOWED } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import type {
  AllotOrder,
  AllotOrderPageItem,
} from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import { StockAllotService } from '@/stock_common_plugin/feature/stock_allot/service/stock_allot_service';
import { openPage } from '@/toolkit/page_container';
import { actionTypes, type EffectContext, effectTable, payload } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../../../common/definition/order_display_action';
import type { OrderDisplayState } from '../../../common/widget/stock_receipt/display_main/order_display_state';
import { sendAboutOrder } from '../../../common/widget/stock_receipt/display_main/send_about_order';
import type { AllotVariant, StockAllotOrderPermissions } from '../allot_variants';
import { createTransfer } from '../apply/create_transfer';
import { jumpOrderInOut } from '../jump_order_in_out';
import type { AllotDisplayShop } from './allot_display_shop';
import { showLogistics } from './logistics_page';
import { type MovedLine, showMovedSerialNos } from './moved_serial_nos';
import { revertTransfer } from './revert_transfer';

type Context = EffectContext<OrderDisplayState<AllotOrderPageItem, AllotOrder, AllotDisplayShop>>;

export const AllotDisplayAction = actionTypes('AllotDisplayAction', {
  onOrderAgain: payload(),
  onOrderOut: payload(),
  onOrderIn: payload(),
  revert: payload(),
});

/** What only those may do who have the right to it. */
const allowed =
  (right: keyof StockAllotOrderPermissions, run: (context: Context) => unknown) => (context: Context) =>
    context.state.shop.value?.permissions[right]
      ? run(context)
      : KQToast.showError(context.anchor, NOT_ALLOWED);

/** Buttons stand only below an open order. */
const billNoOf = ({ state }: Context) => state.order.value?.bizBillNo ?? '';

/** For a change of the transfer that is open now. Once the clerk or the server has answered, another may be open. */
function openTransfer(context: Context) {
  // Row and number are read here and not in the returned function. If transfer A is open at the
  // press and B by the time the dialog is confirmed, the request still names A.
  const { asked: row } = context.state.order;
  const billNo = billNoOf(context);
  return async (send: (billNo: string) => Promise<unknown>, done: string) => {
    // A rejection here leaves the function at once, so the list refresh and the success toast
    // below run only after the send has gone through.
    await sendAboutOrder(context, row, () => send(billNo));
    QelEventBus.eventBus.fire(OrderDisplayAction.onListRefresh('transfer'));
    KQToast.showSuccess(context.anchor, done);
  };
}

const close = (context: Context) => {
  // Has to run before the dialog opens. Called inside `send`, it would pick up whichever transfer
  // is open at the confirmation.
  const change = openTransfer(context);
  const send = () => change(StockAllotService.closeOrder, '作废成功');
  return KQDialog.showNormalDialog(
    '调拨单作废后将无法继续编辑，确定作废调拨单吗？',
    null,
    orCancel('确定', send),
  );
};

/**
 * No dialog stands in between, so fixing the transfer and sending the request follow directly on
 * each other. `true` approves; `reject` uses the same service call with `false` and a reason.
 */
const accept = (context: Context) =>
  openTransfer(context)((billNo) => StockAllotService.reviewAllotOrder(billNo, true), '审核成功');

const reject = (context: Context) => {
  const change = openTransfer(context);
  // The text typed into the dialog arrives as `reason` and travels as the third argument of the
  // review call.
  const send = (reason: string) =>
    change((billNo) => StockAllotService.reviewAllotOrder(billNo, false, reason), '驳回成功');
  return KQDialog.showInputDialog(
    '审核驳回',
    null,
    orCancel('确定', send),
    '请填写驳回原因告知申请的仓库/门店',
  );
};

/**
 * Curried so that the effect table can hold one ready handler for each way, while the bill number
 * is still read at the press.
 */
const jump = (way: 'out' | 'in') => (context: Context) =>
  jumpOrderInOut(context.anchor, way, billNoOf(context));

/** What can be done with transfers in their list. */
export function allotDisplayEffects(variant: AllotVariant) {
  // A copy and an edit open the same route with the same bill number; `orderRenew` alone tells
  // them apart. Both need the right `newOrder`.
  const edit = (orderRenew: boolean) => (context: Context) =>
    openPage(context.anchor, variant.editRoute, { bizBillNo: billNoOf(context), orderRenew });
  // The last three entries run without a check of rights. The notice passes the rights on to the
  // page it opens, and they are undefined while the shop has not loaded.
  return effectTable<Context['state']>()
    .on(
      OrderDisplayAction.createOrder,
      allowed('newOrder', ({ anchor }) => createTransfer(anchor, variant)),
    )
    .on(OrderDisplayAction.onOrderCancel, allowed('closeOrder', close))
    .on(OrderDisplayAction.onOrderAccept, allowed('checkOrder', accept))
    .on(OrderDisplayAction.onOrderReject, allowed('checkOrder', reject))
    .on(OrderDisplayAction.onOrderEdit, allowed('newOrder', edit(false)))
    .on(AllotDisplayAction.onOrderAgain, allowed('newOrder', edit(true)))
    .on(AllotDisplayAction.onOrderOut, allowed('outOrder', jump('out')))
    .on(AllotDisplayAction.onOrderIn, allowed('inOrder', jump('in')))
    .on(AllotDisplayAction.revert, allowed('revertOrder', revertTransfer))
    .on(OrderDisplayAction.onGoodsSerialDetail, (_, { line, link }) =>
      showMovedSerialNos(line as MovedLine, link as Element),
    )
    .on(OrderDisplayAction.onLogisticsDetail, ({ anchor, state }) => {
      // With no open order nothing happens. `void` marks that the handler does not wait for the
      // panel.
      if (state.order.value) void showLogistics(anchor, state.order.value);
    })
    .on(OrderDisplayAction.onNoticeTap, ({ anchor, state }) =>
      openPage(anchor, '//stock/allot_error_order_display', { permissions: state.shop.value?.permissions }),
    );
}

/*
 * Carries out what the clerk taps on the page of applications. What opens the editor for an
 * existing order goes through withOrder, which checks the order, the permission, the supply and
 * the size before it opens anything. What changes an order on the server goes through asked, which
 * puts a question, sends, and then refreshes. The table at the end ties each action to one of
 * these, or to newOrder.
 */
import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { KQDialog, KQToast, orCancel } from '@/qelkitplugins_ui';
import { NOT_ALLOWED } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import type {
  DemandApplyOrderDetail,
  DemandApplyOrderItem,
} from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_detail';
import { DemandApplySimpleService } from '@/stock_common_plugin/feature/demand_apply/service/demand_apply_simple_service';
import { openPage } from '@/toolkit/page_container';
import { actionTypes, type EffectContext, effectTable, payload } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../../../common/definition/order_display_action';
import { beginOrder } from '../../../common/widget/stock_receipt/create/begin_order';
import type { OrderDisplayState } from '../../../common/widget/stock_receipt/display_main/order_display_state';
import { sendAboutOrder } from '../../../common/widget/stock_receipt/display_main/send_about_order';
import { DemandApplyConvert } from '../order_edit/demand_apply_convert';
import type { DemandApplyDisplayShop } from './demand_apply_display_shop';

type State = OrderDisplayState<DemandApplyOrderItem, DemandApplyOrderDetail, DemandApplyDisplayShop>;
type Context = EffectContext<State>;

export const DemandApplyDisplayAction = actionTypes('DemandApplyDisplayAction', {
  onOrderRenew: payload(),
  onOrderPayApply: payload(),
});

const EDIT_ROUTE = '//stock/demand_apply_order_edit';
/**
 * The limit itself still passes: 500 kinds open in the editor, 501 do not.
 */
const MOST_KINDS = 500;

type Permission = 'permDemandApplyOrderNew' | 'permDemandApplyOrderEdit' | 'permDemandApplyOrderClose';

/** Says why the clerk can't do it; null when he can. */
function refusalOf({ state }: Context, permission: Permission): string | null {
  // As long as the shop is not loaded this value is empty, and the clerk is refused as if he had
  // no permission. The permission comes before the supply, so a clerk who lacks both hears about
  // the permission.
  const shop = state.shop.value;
  if (!shop?.[permission]) return NOT_ALLOWED;
  return shop.isSupplied ? null : '请联系总部配置配送仓库';
}

/**
 * The click is tracked only once nothing stands against a new order, and the editor does not wait
 * for the tracking.
 */
function newOrder(context: Context) {
  const refusal = refusalOf(context, 'permDemandApplyOrderNew');
  if (refusal) return KQToast.showError(context.anchor, refusal);
  void EventTracker.trackEvent('click_create_receipt', {
    eventName: '点击新建单据',
    eventParam: { bizType: 'demandApply' },
  });
  return beginOrder(context.anchor, DemandApplyConvert, EDIT_ROUTE);
}

/** For what opens the editor with the open order. */
const withOrder =
  (permission: Permission, open: (context: Context, order: DemandApplyOrderDetail) => unknown) =>
  (context: Context) => {
    // Without a loaded order there is nothing to open, and nothing is said about it.
    const order = context.state.order.value;
    if (!order) return;
    const refusal = refusalOf(context, permission);
    if (refusal) return KQToast.showError(context.anchor, refusal);
    // Takes the number that the server gives for the whole order, not the lines loaded so far: an
    // order of 600 kinds is refused though only its first page is here. A missing number counts as
    // 0 and passes.
    if ((order.itemsNum ?? 0) > MOST_KINDS)
      return KQToast.show(context.anchor, '该单据sku个数已超过500，请前往pc端操作');
    return open(context, order);
  };

interface Question {
  permission: Permission;
  title: string;
  content: string;
  button: string;
  done: string;
  /**
   * The service's functions are put here bare and called as question.send(...), so inside them
   * `this` would be the question. They must not depend on it.
   */
  send(bizBillNo: string): Promise<unknown>;
}

/** Asks, does it to the open order, and shows that as it is then, also in the list. */
const asked = (question: Question) => (context: Context) => {
  // Checks the permission but not the supply: a shop without a warehouse can still cancel an
  // application or ask for its payment.
  const { anchor, state, dispatch } = context;
  if (!state.shop.value?.[question.permission]) return KQToast.showError(anchor, NOT_ALLOWED);
  // Another one may be open once the clerk has answered.
  const row = state.order.asked;
  // Runs only if the clerk confirms. The request and the refresh both use the row kept above, so
  // they concern the same application even if he has opened another meanwhile.
  const send = async () => {
    await sendAboutOrder(context, row, () => question.send(row?.bizBillNo ?? ''));
    KQToast.showSuccess(anchor, question.done);
    // Comes after the request has gone through, so that the new status is fetched and not the one
    // from before. It brings detail and list row up to date, which is why nothing here alters the
    // state itself.
    await dispatch(OrderDisplayAction.onOrderRefresh(row));
  };
  return KQDialog.showNormalDialog(question.title, question.content, orCancel(question.button, send));
};

/**
 * Editing passes on just the number and the price type, which is taken from the row asked for and
 * not from the loaded detail. Ordering again goes through beginOrder like a new order, but hands
 * it the whole loaded order as orderData.
 */
export const demandApplyEffects = effectTable<State>()
  .on(OrderDisplayAction.createOrder, newOrder)
  .on(
    OrderDisplayAction.onOrderEdit,
    withOrder('permDemandApplyOrderEdit', ({ anchor, state }, { bizBillNo }) =>
      openPage(anchor, EDIT_ROUTE, { bizBillNo, demandPriceType: state.order.asked?.priceType }),
    ),
  )
  .on(
    DemandApplyDisplayAction.onOrderRenew,
    withOrder('permDemandApplyOrderNew', ({ anchor }, orderData) =>
      beginOrder(anchor, DemandApplyConvert, EDIT_ROUTE, { orderData }),
    ),
  )
  .on(
    DemandApplyDisplayAction.onOrderPayApply,
    asked({
      permission: 'permDemandApplyOrderEdit',
      title: '付款申请',
      content: '确认提交付款申请吗',
      button: '提交',
      done: '提交成功，请等待财务付款',
      send: DemandApplySimpleService.payForMoney,
    }),
  )
  .on(
    OrderDisplayAction.onOrderCancel,
    asked({
      permission: 'permDemandApplyOrderClose',
      title: '作废申请单',
      content: '确认作废吗',
      button: '作废',
      done: '作废成功',
      send: DemandApplySimpleService.closeOrder,
    }),
  );

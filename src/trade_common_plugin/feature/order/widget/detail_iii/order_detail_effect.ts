/*
 * Decides what follows when something happens on an order's detail, whatever the kind of order.
 * Buttons and sections share one path: `operate` only stops disabled buttons and passes the event
 * on to `eventHandle`. From there `handleEvent` prefers an operation of the kind itself and
 * otherwise tells the host through `TradeChannel`. The shown detail is loaded and changed only
 * through `detail`, the loader of the page.
 */
import { QelEventBus } from '@/common_plugin/qel_event_bus';
import { QelBizMenuPlugin } from '@/qel_biz_menu_plugin';
import { KQToast } from '@/qelkitplugins_ui';
import { type EffectContext, effectTable, Lifecycle } from '@/toolkit/page_store';
import { afterPrinting } from '../../../../common/utils/after_printing';
import { PICK_TICKET, paramsOf } from '../../../../common/utils/order_event';
import { TradeChannel } from '../../../../module/channel/trade_channel';
import { decrypt } from '../../../privacy/decrypt';
import { withPrivacyInfo } from '../../../privacy/show_privacy';
import { KQTradeListOrderListAction } from '../list/order_list_action';
import { OrderDetailAction } from './order_detail_action';
import type { OrderDetailKind, OrderDetailLoader } from './order_detail_page';
import type { OrderDetailState } from './order_detail_state';

type Context = EffectContext<OrderDetailState>;

/** What the details of all kinds of orders do. */
export const orderDetailEffects = (kind: OrderDetailKind, detail: OrderDetailLoader) =>
  effectTable<OrderDetailState>()
    .on(Lifecycle.initState, (context) => {
      // Both events of the bus lead to the same reload; the detail makes no difference between
      // them.
      const reload = () => context.dispatch(detail.reload());
      QelEventBus.eventBus.on(OrderDetailAction.reload, reload, context);
      QelEventBus.eventBus.on(OrderDetailAction.refreshPage, reload, context);
    })
    .on(OrderDetailAction.eventHandle, (context, event) => event && handleEvent(kind, context, event))
    .on(OrderDetailAction.operate, ({ anchor, dispatch }, { disable, event, attributes }) =>
      disable
        ? KQToast.show(anchor, attributes?.reasonDesc || '按钮不可操作')
        : dispatch(OrderDetailAction.eventHandle(event)),
    )
    .on(OrderDetailAction.showPrivacyInfo, async ({ anchor, dispatch, state }) => {
      // The value is missing until the detail has loaded. Without a token there is nothing to
      // decrypt, and the tap does nothing.
      const { encryptStr } = state.detail.value ?? {};
      if (!encryptStr) return;
      const info = await decrypt(anchor, encryptStr);
      // Loaded anew meanwhile, it may have come with another token, but it is still the same order.
      if (info) dispatch(detail.update((now) => withPrivacyInfo(now, info)));
    })
    .on(OrderDetailAction.printDiagnosis, async ({ anchor, state }) => {
      // A number made of blanks counts as none.
      const orderNo = state.detail.value?.orderNo?.trim();
      if (!orderNo) return KQToast.show(anchor, '订单号为空');
      await TradeChannel.openPrintDiagnosis(orderNo).catch(() => KQToast.show(anchor, '打开小票AI诊断失败'));
    });

async function handleEvent(kind: OrderDetailKind, context: Context, event: string) {
  // This comes before the operations are looked up, so where the kind gives null, its own
  // operations don't run either.
  const order = kind.order(context.state);
  if (!order) return KQToast.show(context.anchor, '订单号为空!');
  const params = paramsOf(event);
  const code = params.get('code') ?? '';
  // For "operation?code=print_order" the code is `print_order`. The table is asked first;
  // `operationOf` gets the whole event, and only if the table has no entry. An operation found
  // here ends the matter, and the host isn't told.
  const operation = kind.operations[code] ?? kind.operationOf?.(event);
  if (operation) return operation(context, Object.fromEntries(params));
  // The right is looked up for this code alone, as `&&` stops early for the others. A kind with
  // its own operation for the code never gets here.
  if (code === 'change_price' && !(await QelBizMenuPlugin.hasPermission('PERM_ORDER_CHANGE_PRICE')))
    return KQToast.show(context.anchor, '当前账号无改价权限');
  // Nothing is sent until this is called. Prints hand it to the printer of this page's state,
  // other events call it at once.
  const send = () => {
    const sent = TradeChannel.handle(event, order);
    // Its row would still offer the ticket for the next print of many.
    if (event === PICK_TICKET)
      void afterPrinting([sent], () => QelEventBus.eventBus.fire(KQTradeListOrderListAction.onRefresh()));
    // The caller gets the host's promise and can wait for it; the refresh of the lists isn't
    // waited for.
    return sent;
  };
  await (PRINTS.includes(event) ? context.state.printer.print(event, send) : send());
}

/**
 * Compared with the whole event, so a print event with one more parameter would bypass the
 * printer.
 */
const PRINTS = ['operation?code=print_order', PICK_TICKET];

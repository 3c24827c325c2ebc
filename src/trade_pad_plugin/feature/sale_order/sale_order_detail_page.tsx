/*
 * Shows a sale order and swaps it when the host names another. The outer page holds only the
 * arguments and a counter; the order itself lives in the inner page, which is keyed by that
 * counter and so is built afresh on each change. Each open outer page listens for the host's
 * reload event, and a map shared by the module decides which of them answers.
 */
import { VantuBoostEvent } from '@/common_plugin/service/channel/vantu_boost_event';
import { layersOf } from '@/toolkit/page_container';
import {
  actionTypes,
  copyWith,
  type EffectContext,
  effectTable,
  Lifecycle,
  PageView,
  page,
  payload,
  reducerTable,
  type ViewProps,
} from '@/toolkit/page_store';
import { orderDetailPage } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_page';
import { SaleOrderService } from '@/trade_common_plugin/feature/sale_order/sale_order_service';
import { HandleCodeManager } from '../order_template_iii/handle_code/handle_code_manager';
import { OrderDetailIIIComponent } from '../order_template_iii/order_detail_iii_component';
import { saleOrderEffects } from './sale_order_effect';
import { saleOrderOperationOf } from './sale_order_operations';

export const SaleOrder = orderDetailPage(
  {
    view: OrderDetailIIIComponent,
    load: ({ orderNo, exchangeNo }) => SaleOrderService.getSaleOrderDetailAPI(orderNo, exchangeNo),
    // An exchange opened by its own number alone has no order to name, hence null.
    order: ({ orderNo }) => (orderNo ? { biz: 'SALE_ORDER', orderNo } : null),
    privacy: 'PERM_VIEW_ORDER_PRIVACY_INFO',
    operations: HandleCodeManager,
    operationOf: saleOrderOperationOf,
  },
  saleOrderEffects,
);

interface SaleOrderDetailState {
  /** Which order the page shows. */
  args: Record<string, unknown>;
  /** How often the host has named one. */
  shown: number;
}

const show = actionTypes('SaleOrderDetailAction', { order: payload<Record<string, unknown>>() }).order;

/**
 * Serves as a key of the map below, so the start and the end of a page must be given the same
 * object.
 */
type Context = EffectContext<SaleOrderDetailState>;

/** The open pages. The host means the last one. */
const open = new Map<Context, () => void>();

function showAnother(context: Context, args: Record<string, unknown> | null) {
  // A Map keeps the order of insertion, so the last key is the page opened latest; earlier pages
  // ignore the event. An event without an order number is ignored too.
  if ([...open.keys()].pop() !== context || !args?.orderNo) return;
  // Layers of the old order go first, so that none stays open over the new one.
  layersOf(context.anchor).closeAll();
  // The exchange number is set even when the host gives none, or the spread would carry over the
  // old one.
  context.dispatch(show({ ...context.state.args, orderNo: args.orderNo, exchangeNo: args.exchangeNo ?? '' }));
}

/** One sale order, or an exchange of it. Another one begins anew, so that no button does anything to the wrong one. */
export const SaleOrderDetailPage = page({
  initState: ({ args }): SaleOrderDetailState => ({ args: { ...args }, shown: 0 }),
  // A new key drops the old inner page with its state: shown goes from 0 to 1 even when the same
  // order is named again.
  view: ({ state: { args, shown } }: ViewProps<SaleOrderDetailState>) => (
    <PageView key={shown} page={SaleOrder} args={args} />
  ),
  reducers: reducerTable<SaleOrderDetailState>().on(show, (state, args) =>
    copyWith(state, { args, shown: state.shown + 1 }),
  ),
  effects: effectTable<SaleOrderDetailState>()
    .on(Lifecycle.initState, (context) => {
      const stop = VantuBoostEvent.addContainerReloadEvent((args) => showAnother(context, args));
      open.set(context, stop);
    })
    .on(Lifecycle.dispose, (context) => {
      // Stops listening before the entry goes, as the map holds the only way to stop. An earlier
      // page can then be the last again.
      open.get(context)?.();
      open.delete(context);
    }),
});

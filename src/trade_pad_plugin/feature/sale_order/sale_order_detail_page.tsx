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
import { OrderDetailIIIComponent } from '../order_template_iii/order_detail_iii_component';
import { saleOrderEffects } from './sale_order_effect';
import { saleOrderOperations } from './sale_order_operations';

const SaleOrder = orderDetailPage(
  {
    view: OrderDetailIIIComponent,
    load: ({ orderNo, exchangeNo }) => SaleOrderService.getSaleOrderDetailAPI(orderNo, exchangeNo),
    order: ({ orderNo }) => ({ biz: 'SALE_ORDER', orderNo }),
    privacy: 'PERM_VIEW_ORDER_PRIVACY_INFO',
    operations: saleOrderOperations,
  },
  saleOrderEffects,
);

/** Which order the page shows. */
interface SaleOrderDetailState {
  args: Record<string, unknown>;
}

const show = actionTypes('SaleOrderDetailAction', { order: payload<Record<string, unknown>>() }).order;

/** The host means the page that was opened last. */
let newest: EffectContext<SaleOrderDetailState> | null = null;
const stops = new WeakMap<EffectContext<SaleOrderDetailState>, () => void>();

function showAnother(context: EffectContext<SaleOrderDetailState>, args: Record<string, unknown> | null) {
  if (newest !== context || !args?.orderNo) return;
  layersOf(context.anchor).closeAll();
  context.dispatch(show({ ...context.state.args, orderNo: args.orderNo, exchangeNo: args.exchangeNo ?? '' }));
}

/** One sale order, or an exchange of it. Another one begins anew, so that no button does anything to the wrong one. */
export const SaleOrderDetailPage = page({
  initState: ({ args }): SaleOrderDetailState => ({ args: { ...args } }),
  view: ({ state: { args } }: ViewProps<SaleOrderDetailState>) => (
    <PageView key={`${args.orderNo} ${args.exchangeNo}`} page={SaleOrder} args={args} />
  ),
  reducers: reducerTable<SaleOrderDetailState>().on(show, (state, args) => copyWith(state, { args })),
  effects: effectTable<SaleOrderDetailState>()
    .on(Lifecycle.initState, (context) => {
      newest = context;
      stops.set(
        context,
        VantuBoostEvent.addContainerReloadEvent((args) => showAnother(context, args)),
      );
    })
    .on(Lifecycle.dispose, (context) => {
      stops.get(context)?.();
      if (newest === context) newest = null;
    }),
});

import { createRoot } from 'react-dom/client';
import '@/qelkitplugins_ui/common/base';
import { readJson } from '@/toolkit/host_link';
import { int, list, listOf, model, text } from '@/toolkit/model';
import {
  type EffectContext,
  effectTable,
  Lifecycle,
  PageView,
  page,
  slot,
  type ViewProps,
} from '@/toolkit/page_store';
import { OrderAction } from '../../gallery/order/order_action';
import { OrderPage } from '../../gallery/order/order_page';
import { type OrderLine, OrderState } from '../../gallery/order/order_state';
import { offer, painted } from './painted';

class LineModel extends model('LineModel', {
  id: int.required,
  code: text.required,
  name: text.required,
  details: list(text.required).required,
  unit: text.required,
  stock: int.required,
  count: int.required,
}) {}

class OrderModel extends model('OrderModel', { lines: listOf(() => LineModel) }) {}

interface FrameState {
  order: OrderState;
}

let order: EffectContext<FrameState>;

/** Stands for the feature page around the order: it gets the replies and the scans, and passes them on. */
const FramePage = page({
  initState: (): FrameState => ({ order: new OrderState([]) }),
  view: ({ slots }: ViewProps<FrameState, 'order'>) => slots.order,
  slots: { order: slot('order', OrderPage) },
  shouldUpdate: () => false,
  effects: effectTable<FrameState>().on(Lifecycle.initState, (context) => {
    order = context;
  }),
});

createRoot(document.getElementById('root') as HTMLElement).render(<PageView page={FramePage} />);

offer({
  open(reply) {
    const start = performance.now();
    const { lines } = OrderModel.fromJson(readJson(reply));
    order.dispatch(OrderAction.loaded((lines ?? []) as OrderLine[]));
    return painted(start);
  },
  scan(code) {
    const start = performance.now();
    order.dispatch(OrderAction.onScanGunResult(code));
    return painted(start);
  },
  counts: () => Object.fromEntries(order.state.order.goods.items.map((line) => [line.code, line.count])),
});

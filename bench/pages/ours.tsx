/*
 * Puts the gallery's order page into a bare frame page and offers it to the benchmark as
 * `window.bench`. A reply's text becomes models and then a loaded action, a scan becomes an action
 * at once, and both resolve with the time until the next frame is drawn. They reach the page
 * through `order`, which the frame's first effect fills in, so the page has to be rendered before
 * any of them is called. Reading a big reply goes another way, through a worker that plays the
 * host, and leaves the order alone.
 */
import { render } from 'preact/compat';
import '@/qelkitplugins_ui/common/base';
import { HttpRequest } from '@/qel_net_plugin';
import { connectHost, readJson } from '@/toolkit/host_link';
import { PortTransport } from '@/toolkit/host_link/port_transport';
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
import type { OrderLine } from '../../gallery/order/order_line';
import { OrderPage } from '../../gallery/order/order_page';
import { OrderAction, OrderState } from '../../gallery/order/order_state';
import { hostPort } from './host_port';
import { offer, painted } from './painted';

class LineModel extends model('LineModel', {
  uniqueId: int.required,
  code: text.required,
  name: text.required,
  details: list(text.required).required,
  unit: text.required,
  stock: int.required,
  count: int.required,
}) {}

/**
 * `lines` isn't marked as required, which is why `open` falls back to an empty list.
 */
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
  // The frame's view is nothing but its slot, so a change of the order gives the frame itself
  // nothing to draw again.
  shouldUpdate: () => false,
  effects: effectTable<FrameState>().on(Lifecycle.initState, (context) => {
    order = context;
  }),
});

render(<PageView page={FramePage} />, document.getElementById('root') as HTMLElement);

let delivered = 0;
let connected = false;
function connect(reply: string) {
  // Only the first reply is handed to the worker: a later call with another text would still be
  // answered with the first.
  if (connected) return;
  connected = true;
  const port = hostPort(reply);
  // The browser unpacks a message when its data are first asked for. That is delivery, here and in the plain page.
  port.addEventListener('message', ({ data }) => {
    // `data` is taken out in the parameter, before the clock is read, so unpacking the message
    // stays out of the measured time.
    if (data) delivered = performance.now();
  });
  const transport = new PortTransport();
  connectHost(transport);
  transport.attach(port);
}

offer({
  async read(reply) {
    connect(reply);
    // The path doesn't matter here, as the worker answers every call with the same text.
    await HttpRequest.post('korvex.stock/1.0.0');
    return performance.now() - delivered;
  },
  open(reply) {
    const start = performance.now();
    // The clock already runs: reading the text and making the models are part of what opening
    // costs.
    const { lines } = OrderModel.fromJson(readJson(reply));
    order.dispatch(OrderAction.loaded((lines ?? []) as OrderLine[]));
    return painted(start);
  },
  scan(code) {
    const start = performance.now();
    order.dispatch(OrderAction.onScanGunResult(code));
    return painted(start);
  },
  // Lines that share a code would leave one entry, the last one's count.
  counts: () => Object.fromEntries(order.state.order.goods.items.map((line) => [line.code, line.count])),
});

/*
 * Lists what the scanner, card reader, phone and event bus report, and offers a button for each
 * entry of hostCalls. Both paths run through the page store: the listeners set up at initState
 * dispatch heard, while a button dispatches ask, whose effect makes the call and dispatches
 * answered. The reducers put both into new state for the view. The heard list keeps growing, but
 * the answer holds just the latest reply.
 */
import { QelEventBus } from '@/common_plugin/qel_event_bus';
import { OfflineStatus } from '@/common_plugin/service/channel/retail_account';
import { RetailReadCardChannel } from '@/common_plugin/service/channel/retail_read_card_channel';
import { RetailSaleModelPageHalfMode } from '@/common_plugin/service/channel/retail_sale_channel';
import { RetailTelephoneChannel } from '@/common_plugin/service/channel/retail_telephone_channel';
import { RetailVirtualInputChannel } from '@/common_plugin/service/channel/retail_virtual_input_channel';
import { QelNavigator } from '@/qel_route_plugin';
import { useOneAtATime } from '@/qelkitplugins_ui';
import {
  actionTypes,
  copyWith,
  type Dispatch,
  effectTable,
  Lifecycle,
  page,
  payload,
  reducerTable,
  type ViewProps,
} from '@/toolkit/page_store';
import { hostCalls } from './host_calls';
import style from './sample_pages.module.css';

const DevicesAction = actionTypes('DevicesAction', {
  heard: payload<string>(),
  ask: payload<string>(),
  answered: payload<string>(),
});

class DevicesState {
  heard: string[] = [];
  answer = '';
}

const effects = effectTable<DevicesState>()
  .on(Lifecycle.initState, (context) => {
    // Makes the listener for one source. The prefix tells the sources apart in the shared list,
    // and a null text is shown as the word, as in "扫码 null".
    const hear = (device: string) => (text: string | null) =>
      context.dispatch(DevicesAction.heard(`${device} ${text}`));
    RetailVirtualInputChannel.register(context, hear('扫码'));
    RetailReadCardChannel.register(context, hear('刷卡'));
    RetailTelephoneChannel.register(context, hear('电话'));
    const { eventBus } = QelEventBus;
    // The flag is turned into text so that the same listener can take it: true is listed as "离线
    // true".
    eventBus.on(OfflineStatus, ({ isOffline }) => hear('离线')(String(isOffline)), context);
    eventBus.on(RetailSaleModelPageHalfMode, ({ isHalfMode }) => hear('半屏')(String(isHalfMode)), context);
  })
  .on(DevicesAction.ask, async ({ dispatch }, name) => {
    // Promise.resolve lets an entry return a plain value or a promise. A rejection becomes its
    // text and is shown like any other answer, and a name without an entry gives undefined.
    const answer = await Promise.resolve(hostCalls[name]?.()).catch(String);
    // JSON.stringify returns undefined for undefined, and the dash stands in for that. A null
    // answer is still shown as null, and a string keeps its quotes.
    dispatch(DevicesAction.answered(`${name}：${JSON.stringify(answer) ?? '—'}`));
  });

const reducers = reducerTable<DevicesState>()
  .on(DevicesAction.heard, (state, text) => copyWith(state, { heard: [...state.heard, text] }))
  .on(DevicesAction.answered, (state, answer) => copyWith(state, { answer }));

function HostCall({ name, dispatch }: { name: string; dispatch: Dispatch }) {
  // A free button gets undefined instead of false, which leaves the aria-disabled attribute out
  // altogether.
  const [isBusy, ask] = useOneAtATime(() => dispatch(DevicesAction.ask(name)));
  return (
    <button type="button" aria-disabled={isBusy || undefined} onClick={ask}>
      {name}
    </button>
  );
}

const DevicesView = ({ state, dispatch }: ViewProps<DevicesState>) => (
  <main className={style.page}>
    <h1>设备与主程序</h1>
    {Object.keys(hostCalls).map((name) => (
      <HostCall key={name} name={name} dispatch={dispatch} />
    ))}
    <button type="button" onClick={() => void QelNavigator.push('//sample/devices')}>
      再打开一页
    </button>
    <p>
      <output aria-label="回复">{state.answer}</output>
    </p>
    <ol aria-label="收到">
      {state.heard.map((text, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: only ever added to
        <li key={index}>{text}</li>
      ))}
    </ol>
  </main>
);

/** Shows what the hardware sends, and what the host answers. */
export const DevicesPage = page({
  initState: () => new DevicesState(),
  view: DevicesView,
  effects,
  reducers,
});

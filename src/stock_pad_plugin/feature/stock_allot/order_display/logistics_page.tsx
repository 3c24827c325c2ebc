/*
 * Shows the carrier, the parcel number and the track of a transfer's parcel in a panel that covers
 * the page beside the list. `showLogistics` measures the anchor and hands the order and a close
 * function to the page as arguments; `initState` turns them into state along with the load of the
 * events. The header comes straight from the order, so it does not depend on the request, and only
 * the track below passes through `LoadedView`.
 */
import { LoadedView, loads } from '@/common_plugin/load';
import { showModalPush } from '@/common_plugin/widget/ui_kits/modal_push_route';
import { goBackItem, KQCupertinoPageScaffold, KQEmptyView, KQNavigationBar } from '@/qelkitplugins_ui';
import type { LogisticsStatusItem } from '@/stock_common_plugin/feature/stock_allot/model/allot_logistics';
import type { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import { AllotService } from '@/stock_common_plugin/feature/stock_allot/service/allot_service';
import type { Layer } from '@/toolkit/page_container';
import { PageView, page, type ViewProps } from '@/toolkit/page_store';
import style from './logistics_page.module.css';

/**
 * The name is also the field of the state that `initState` fills and the view reads. The order is
 * the argument of the load, and its company id and parcel number make the request.
 */
const events = loads('events', (_, { logisticsCompanyId, logisticsOrderNo }: AllotOrder) =>
  AllotService.allotOrderLogisticsDetail(logisticsCompanyId, logisticsOrderNo),
);

interface LogisticsState {
  order: AllotOrder;
  close: () => void;
  events: ReturnType<typeof events.initial>;
}

/** Where the parcel of a transfer has been. */
const LogisticsPage = page({
  initState: ({ args }): LogisticsState => {
    // The double cast switches type checking off here. The arguments must match what
    // `showLogistics` passes, so a new field has to be added in both places.
    const { order, close } = args as unknown as Omit<LogisticsState, 'events'>;
    // Starts the load with the order, so the request is made for the transfer the panel was opened
    // on.
    return { order, close, events: events.initial(order) };
  },
  view: LogisticsView,
  loads: [events],
});

function LogisticsView({ state, dispatch }: ViewProps<LogisticsState>) {
  const { logisticsCompanyName, logisticsOrderNo } = state.order;
  return (
    <KQCupertinoPageScaffold
      navigationBar={<KQNavigationBar title="物流详情" leadingItems={[goBackItem(state.close)]} />}
    >
      <dl className={style.parcel}>
        <dt>物流公司</dt>
        <dd>{logisticsCompanyName}</dd>
        <dt>物流单号</dt>
        <dd>{logisticsOrderNo}</dd>
      </dl>
      <div className={style.track}>
        <LoadedView
          of={state.events}
          dispatch={dispatch}
          empty={<KQEmptyView assetType="data" title="暂无物流信息" />}
        >
          {(items) => <Track items={items} />}
        </LoadedView>
      </div>
    </KQCupertinoPageScaffold>
  );
}

/**
 * Keeps the events in the order the service returns them.
 */
const Track = ({ items }: { items: readonly LogisticsStatusItem[] }) => (
  <ol className={style.events}>
    {items.map(({ context, time }, at) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes.
      <li key={at}>
        <span>{context}</span>
        <time>{time}</time>
      </li>
    ))}
  </ol>
);

/**
 * Taken off the anchor's width so that the list stays uncovered: an anchor 1280 wide and 800 high
 * gives a panel of 840 by 800.
 */
const LIST_WIDTH = 440;

/** Slides in over the transfer, beside the list. */
export function showLogistics(anchor: Element | null, order: AllotOrder) {
  const { width = 0, height = 0 } = anchor?.getBoundingClientRect() ?? {};
  // `panel` is known only once the layer is built, so closing is passed on as a function that
  // reaches for it when pressed.
  const view = (panel: Layer<never>) => (
    <PageView page={LogisticsPage} args={{ order, close: () => panel.close() }} />
  );
  return showModalPush<never>(anchor, view, {
    alignment: 'centerRight',
    size: { width: width - LIST_WIDTH, height },
  });
}

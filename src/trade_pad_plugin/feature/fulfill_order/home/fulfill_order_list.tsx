/*
 * Draws the order list with its tabs, chips, sorts and filters, and turns taps into actions. What
 * is selected comes from `orders.asked`, the counts and chips from `orders.reply`; nothing is kept
 * here. A choice goes out as an action and shows as selected once it has come back through the
 * state.
 */
import type { Dispatch } from '@/toolkit/page_store';
import { TradeEventTracker } from '@/trade_common_plugin/common/utils/trade_event_tracker';
import type { KQTradeListQuickSearchModel } from '@/trade_common_plugin/feature/order/model/list/kq_trade_list_request_result_model';
import { KQTradeListMainFilterComponent } from '@/trade_common_plugin/feature/order/widget/list/bar/main_filter';
import { KQTradeListSortFilterComponent } from '@/trade_common_plugin/feature/order/widget/list/bar/sort_filter';
import { KQTradeListSubFilterComponent } from '@/trade_common_plugin/feature/order/widget/list/bar/sub_filter';
import { KQTradeListComponent } from '@/trade_common_plugin/feature/order/widget/list/kq_trade_list_component';
import { fulfillTabs, isMixed, LOCAL_DELIVERY } from '../filter/fulfill_order_list_main_filter';
import { FULFILL_SORTS } from '../filter/fulfill_order_list_sort_filter';
import { fulfillSubFilters } from '../filter/fulfill_order_list_sub_filter';
import { fulfillItemOf } from '../fulfill_order_converter';
import {
  FulfillHomeAction,
  type FulfillOrderHomeState,
  logWithOpen,
  order,
  orders,
} from './fulfill_order_home_state';

/**
 * `shop` can't be null here, as the list is only built inside the view that waits for it.
 */
interface Props {
  state: FulfillOrderHomeState;
  dispatch: Dispatch;
  shop: NonNullable<FulfillOrderHomeState['shop']['value']>;
}

/**
 * A title with count 3 becomes "title 3"; 0, null and undefined leave the title bare.
 */
const withCount = (title: string, count: number | null | undefined) =>
  count && count > 0 ? `${title} ${count}` : title;

/**
 * A chip without a code gets 0, the code that also stands for all orders.
 */
const chipOf = ({ code, name, totalCount }: KQTradeListQuickSearchModel) =>
  [code ?? 0, withCount(name ?? '', totalCount)] as const;

function Filters({ state, dispatch, shop }: Props) {
  const { asked, reply } = state.orders;
  // The fallback is for the type: `FulfillOrderList` draws no filters before something has been
  // asked for.
  const { identifier } = asked?.tab ?? LOCAL_DELIVERY;
  const tabs = fulfillTabs(shop);
  // Counts are matched by the tab's `value`, not its `identifier`. A tab the reply doesn't name
  // gets undefined, and so no number.
  const waiting = (code: number) => reply?.waitShipCount?.find((tab) => tab.code === code)?.totalCount;
  // Those of the tab before have other codes.
  const found = reply?.chips?.of === identifier ? reply.chips.items : null;
  // Without chips for this tab the row is empty, without even the one for all. With one chip of
  // code 2 the codes are 0 and 2.
  const chips = found ? [[0, '全部'] as const, ...found.map(chipOf)] : [];
  const chooseChip = (quickSearch: number) => {
    // The title is tracked as it is shown, count included; a code that isn't among the chips gives
    // ''.
    const [, title = ''] = chips.find(([code]) => code === quickSearch) ?? [];
    void TradeEventTracker.fulfillOrderSubTabClick(quickSearch, title);
    // Only the chip is sent, so sort, filters and search stay as they were asked for.
    return dispatch(FulfillHomeAction.choose({ quickSearch }));
  };
  return (
    <KQTradeListMainFilterComponent
      tabs={{
        options: tabs.map((tab) => [tab.identifier, withCount(tab.title, waiting(tab.value))]),
        selected: identifier,
        // The component hands back only the identifier, but `openTab` needs the whole tab for its
        // title, sort and chip.
        onSelect: (id) =>
          dispatch(FulfillHomeAction.openTab(tabs.find((tab) => tab.identifier === id) ?? LOCAL_DELIVERY)),
      }}
      chips={{
        options: chips,
        selected: asked?.quickSearch ?? 0,
        onSelect: chooseChip,
      }}
    />
  );
}

/** The orders to send with their filters. A tap opens one, or ticks it for its pick ticket. */
export function FulfillOrderList(props: Props) {
  const { state, dispatch, shop } = props;
  const { isTicking } = state;
  const { asked } = state.orders;
  if (!asked) return null;
  return (
    <KQTradeListComponent
      of={state.orders}
      dispatch={dispatch}
      orders={orders}
      itemOf={(row) => fulfillItemOf(row, isMixed(asked.tab))}
      emptyText="暂无订单"
      withBgStyle
      mainFilter={<Filters {...props} />}
      sortFilter={
        <KQTradeListSortFilterComponent
          filter={FULFILL_SORTS[asked.tab.identifier]}
          selected={asked.sort}
          onSelect={(sort) => dispatch(FulfillHomeAction.choose({ sort }))}
        />
      }
      subFilter={
        <KQTradeListSubFilterComponent
          groups={fulfillSubFilters(asked.tab.identifier, shop)}
          choices={asked.filters}
          onDidSelectOptions={(filters) => dispatch(FulfillHomeAction.choose({ filters }))}
        />
      }
      isMultiSelectMode={isTicking}
      isMarked={(row) => (isTicking ? state.orders.isTicked(row) : orders.isSame(row, state.order.asked))}
      onSelectItem={(row) => {
        // Has to come first: while ticking, a tap must not open an order, not even the one that is
        // open already.
        if (isTicking) return dispatch(FulfillHomeAction.onCheckItemSelectCount(row));
        // Compared with `isSame`, since a reload can bring a new object for the same order. A tap
        // on the open order loads nothing.
        if (orders.isSame(row, state.order.asked)) return;
        // Logged before the load, so that the entry names the order being left.
        logWithOpen('_onSelectItem, fulfillNo :', state);
        return dispatch(order.load(row));
      }}
      onReceiveItemEvent={(row, event, delivery) =>
        dispatch(FulfillHomeAction.onReceiveItemEvent({ row, event, delivery }))
      }
      isPrivacyInfoDisplayVisible={shop.privacy.showsEye}
      onRequestBatchPrintPickTicket={() => dispatch(FulfillHomeAction.onRequestBatchPrintPickTicket())}
    />
  );
}

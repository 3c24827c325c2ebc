/*
 * Draws the order list with its bars and, beside it, the detail of the open order. Both sides read
 * the same state: what the list was asked for decides whether search and filters can be used, and
 * whether the detail is asked of the till or of the server. Taps and submitted texts are
 * dispatched as actions or loads, whose result comes back through the props.
 */
import { LoadedView } from '@/common_plugin/load';
import { ListAndDetail } from '@/common_plugin/widget/list_and_detail/list_and_detail';
import { KQEmptyView } from '@/qelkitplugins_ui';
import { PageView, type ViewProps } from '@/toolkit/page_store';
import { KQTradeListDataTypeFilterComponent } from '@/trade_common_plugin/feature/order/widget/list/bar/data_type_filter';
import { KQTradeListSearchBar } from '@/trade_common_plugin/feature/order/widget/list/bar/search_bar';
import { KQTradeListSubFilterComponent } from '@/trade_common_plugin/feature/order/widget/list/bar/sub_filter';
import { KQTradeListComponent } from '@/trade_common_plugin/feature/order/widget/list/kq_trade_list_component';
import { KQTradeDetailComponent } from './kq_trade_detail_component';
import { miniPosItemOf } from './kq_trade_mini_pos_order_converter';
import {
  filtersOf,
  KQTradeMiniPosOrderAction,
  type KQTradeMiniPosOrderState,
  order,
  orderNoOf,
  orders,
} from './mini_home_state';
import { MiniPosOrderListSubFilter } from './mini_pos_order_list_sub_filter';

type Props = Pick<ViewProps<KQTradeMiniPosOrderState>, 'state' | 'dispatch'>;

/**
 * The switch between the sources stays while the till's orders are shown, even when none are left
 * there, or there would be no way back. A scanned search shows no filter as chosen, though the
 * choices are kept in the state. One comparison both marks the open row and ignores a tap on it,
 * so that its order isn't loaded again.
 */
const OrderList = ({ state, dispatch }: Props) => {
  const { asked } = state.orders;
  return (
    <KQTradeListComponent
      of={state.orders}
      dispatch={dispatch}
      orders={orders}
      searchBar={
        <KQTradeListSearchBar
          // What is typed while the till's orders are shown searches nothing, and must not stay above the others.
          key={String(asked.isOfflineData)}
          search={asked.isOfflineData ? undefined : state.search}
          onSubmitted={(searchField, isScanned) =>
            dispatch(KQTradeMiniPosOrderAction.search({ searchField, isScanned }))
          }
        />
      }
      typeFilter={
        (state.hasOfflineOrders || asked.isOfflineData) && (
          <KQTradeListDataTypeFilterComponent
            isOffline={asked.isOfflineData}
            changeDataType={(isOffline) =>
              dispatch(KQTradeMiniPosOrderAction.changeDataSource({ isOffline }))
            }
          />
        )
      }
      subFilter={
        <KQTradeListSubFilterComponent
          groups={MiniPosOrderListSubFilter}
          choices={filtersOf(asked)}
          enabled={!asked.isOfflineData}
          onDidSelectOptions={(filters) => dispatch(KQTradeMiniPosOrderAction.filter(filters))}
        />
      }
      itemOf={miniPosItemOf}
      isMarked={(row) => orders.isSame(row, state.order.asked)}
      onSelectItem={(row) => !orders.isSame(row, state.order.asked) && dispatch(order.load(row))}
    />
  );
};

/**
 * Both halves need the whole state: the list marks the row of the open order, and the detail
 * depends on which source the list shows.
 */
export const MiniHomeView = ({ state, dispatch }: Props) => (
  <ListAndDetail width={478} list={<OrderList state={state} dispatch={dispatch} />}>
    <OpenOrder state={state} dispatch={dispatch} />
  </ListAndDetail>
);

/** It stays as it is while the list loads anew. */
function OpenOrder({ state, dispatch }: Props) {
  // Until an order is asked for there is no number to open a detail page with, so the load itself
  // is shown, or the empty view.
  const { asked } = state.order;
  if (!asked)
    return (
      <LoadedView
        of={state.order}
        dispatch={dispatch}
        empty={<KQEmptyView assetType="data" title="暂无详情" />}
      >
        {() => null}
      </LoadedView>
    );
  const [orderNo, { isOfflineData }] = [orderNoOf(asked), state.orders.asked];
  // Once the till has uploaded it, the server knows more of it.
  const key = `${orderNo} ${isOfflineData}`;
  // A changed key starts the page afresh: after an upload, "E1 true" becomes "E1 false", though
  // the number is the same.
  return <PageView key={key} page={KQTradeDetailComponent} args={{ orderNo, isOfflineData }} />;
}

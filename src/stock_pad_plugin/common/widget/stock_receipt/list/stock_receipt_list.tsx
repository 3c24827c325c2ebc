/*
 * Draws the left pane of an order page from the page's state and turns what the clerk does into
 * actions. The shop comes first: `kind.list` works out from it whether there are a search, filters
 * and a bottom button, and all of these stand inside the shop's `LoadedView`. The rows have a
 * second `LoadedView` of their own, so the list can be read anew while the bars stay. Notice and
 * filters make room for a search, and a tap on a row dispatches the load of that order.
 */
import { LoadedView } from '@/common_plugin/load';
import { menuItem } from '@/common_plugin/widget/menu_item';
import { KQCupertinoPageScaffold, KQEmptyView, KQNavigationBar, KQSearchBar } from '@/qelkitplugins_ui';
import { LongList, rowsOf } from '@/toolkit/long_list';
import type { ViewProps } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../../../definition/order_display_action';
import type { OrderDisplayKind } from '../display_main/order_display_kind';
import {
  type OrderDisplayState,
  OrderListAction,
  type OrderLoaders,
} from '../display_main/order_display_state';
import { FilterBar, ListBottomBar, ListNotice } from './list_bars';
import { PageItemView } from './page_item_view';
import style from './stock_receipt_list.module.css';

interface Props<Row, Order, Shop> extends ViewProps<OrderDisplayState<Row, Order, Shop>> {
  kind: OrderDisplayKind<Row, Order, Shop>;
  loaders: OrderLoaders<Row, Order, Shop>;
}

/** The left pane: search, filters, the orders and the button for a new one. */
export const StockReceiptList = <Row, Order, Shop>(props: Props<Row, Order, Shop>) => {
  const { kind, state, dispatch } = props;
  // Null until the shop has a value. The navigation bar stands outside the `LoadedView` and is
  // drawn even then, with the menu item in front, since only a `showBack` that is set takes that
  // away.
  const look = state.shop.value === null ? null : kind.list(state.shop.value);
  // Covers two phases: `state.isSearching` while a search is being typed, and `isSearched` once
  // the list has been asked for by `nameOrNo`. Without the second, the filters would come back
  // above the result of a search, which they play no part in.
  const isSearching = state.isSearching || isSearched(state);
  return (
    <KQCupertinoPageScaffold
      backgroundColor="var(--kq-fill)"
      navigationBar={
        <KQNavigationBar
          title={kind.title}
          leadingItems={look?.showBack ? undefined : [menuItem]}
          hasBack
          heroTag="list"
        />
      }
    >
      <LoadedView of={state.shop} dispatch={dispatch}>
        {() => (
          <div className={style.pane}>
            {look?.hasSearch !== false && (
              <div className={style.search}>
                <KQSearchBar
                  placeHolder="请输入商品名称/条码"
                  searchText={state.search.text}
                  textEditingController={state.search}
                  showCancelBtnChange={isSearching}
                  inputingCallback={(text) => text && dispatch(OrderListAction.search(true))}
                  inputSubmitted={(text) => dispatch(OrderListAction.submitSearch(text))}
                  clickCancel={() => dispatch(OrderListAction.cancelSearch())}
                />
              </div>
            )}
            {!isSearching && state.notice && <ListNotice text={state.notice} dispatch={dispatch} />}
            {!isSearching && look && look.filters.length > 0 && (
              <FilterBar filters={state.list.asked?.filters ?? []} dispatch={dispatch} />
            )}
            <div className={style.orders}>
              <Orders {...props} emptyText={look?.emptyText ?? ''} />
            </div>
            {look?.bottomBar && (
              <ListBottomBar
                {...look.bottomBar}
                onPressed={() => dispatch(OrderDisplayAction.createOrder())}
              />
            )}
          </div>
        )}
      </LoadedView>
    </KQCupertinoPageScaffold>
  );
};

/** Whether the orders that stand there are those that a search has found. */
const isSearched = ({ list }: Pick<OrderDisplayState<unknown, unknown, unknown>, 'list'>) =>
  list.asked?.nameOrNo != null;

/**
 * Decides what stands in the place of the rows. While a new search is typed over an earlier
 * result, that result stays, because `isSearched` still holds.
 */
function Orders<Row, Order, Shop>(props: Props<Row, Order, Shop> & { emptyText: string }) {
  const { kind, loaders, state, dispatch, emptyText } = props;
  // While a search is being typed there is nothing to see yet.
  if (state.isSearching && !isSearched(state)) return null;
  // Goes by what the list was asked for, not by the text in the search field, so the message fits
  // the rows that are missing.
  const empty = isSearched(state) ? (
    <KQEmptyView assetType="search" title="未搜索到单据" />
  ) : (
    <KQEmptyView assetType="data" title={emptyText} />
  );
  // The cast to `Shop` below relies on this being drawn only inside the shop's `LoadedView`. The
  // marked row is the one that equals what the order pane was asked for, not the order that has
  // arrived there.
  return (
    <LoadedView of={state.list} dispatch={dispatch} empty={empty}>
      {(rows) => (
        <LongList
          rowHeight={190}
          position={state.position}
          rows={rowsOf(rows, kind.keyOf, (row) => (
            <PageItemView
              item={kind.convertToPageItem(row, state.shop.value as Shop)}
              isSelected={loaders.list.isSame(row, state.order.asked)}
              onSelect={() => dispatch({ type: loaders.order.load, payload: row })}
            />
          ))}
        />
      )}
    </LoadedView>
  );
}

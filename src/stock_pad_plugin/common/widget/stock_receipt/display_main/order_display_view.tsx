/*
 * Lays out an order page: the list gets all the props and is there from the start, while the
 * detail side waits for the shop and then for the order. `LoadedView` stands between the state of
 * the order and its detail, and shows the empty view where there is no order. What the detail says
 * comes from the `kind`, which gets the order, the shop, `dispatch` and the shared sideways
 * scrolling.
 */
import { LoadedView } from '@/common_plugin/load';
import { ListAndDetail } from '@/common_plugin/widget/list_and_detail/list_and_detail';
import { KQCupertinoPageScaffold, KQEmptyView, KQNavigationBar } from '@/qelkitplugins_ui';
import type { ViewProps } from '@/toolkit/page_store';
import { StockReceiptDetail } from '../detail/stock_receipt_detail';
import { StockReceiptList } from '../list/stock_receipt_list';
import type { OrderDisplayKind } from './order_display_kind';
import type { OrderDisplayState, OrderLoaders } from './order_display_state';

interface Props<Row, Order, Shop> extends ViewProps<OrderDisplayState<Row, Order, Shop>> {
  kind: OrderDisplayKind<Row, Order, Shop>;
  loaders: OrderLoaders<Row, Order, Shop>;
}

/** The list of orders at the left, and the chosen one at the right. */
export function OrderDisplayView<Row, Order, Shop>(props: Props<Row, Order, Shop>) {
  const { kind, state, dispatch } = props;
  // Null until the settings are loaded. Until then the title is empty and the detail side blank,
  // as the functions of the kind need a shop. The order can still be null when `detailTitle` is
  // called, so each kind must have a title for that too.
  const shop = state.shop.value;
  return (
    <ListAndDetail list={<StockReceiptList {...props} />}>
      <KQCupertinoPageScaffold
        backgroundColor="var(--kq-fill)"
        navigationBar={
          <KQNavigationBar
            title={shop === null ? '' : kind.detailTitle(state.order.value, shop)}
            leadingItems={[]}
            heroTag="detail"
          />
        }
      >
        {shop !== null && (
          <LoadedView
            of={state.order}
            dispatch={dispatch}
            empty={<KQEmptyView assetType="data" title="暂无详情" />}
          >
            {(order) => (
              <StockReceiptDetail
                // Another order begins at its top.
                key={state.order.asked && kind.keyOf(state.order.asked)}
                list={state.lineList.refresh}
                hasMore={!!kind.lines}
                bottomBar={kind.bottomBar?.(order, shop)}
                isLoading={state.order.isLoading}
                dispatch={dispatch}
              >
                {kind.convertDetail({ order, shop, dispatch, sideways: state.sideways })}
              </StockReceiptDetail>
            )}
          </LoadedView>
        )}
      </KQCupertinoPageScaffold>
    </ListAndDetail>
  );
}

import { orNotRefreshed } from '@/common_plugin/load';
import { QelEventBus } from '@/common_plugin/qel_event_bus';
import { RetailVirtualInputChannel } from '@/common_plugin/service/channel/retail_virtual_input_channel';
import { copyText } from '@/common_plugin/utils/copy_text';
import { type EffectContext, effectTable, Lifecycle } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../../../definition/order_display_action';
import { ImageDetailPage } from '../image_detail/image_detail_page';
import type { OrderDisplayKind } from './order_display_kind';
import {
  type ListAsked,
  type OrderDisplayState,
  OrderListAction,
  type OrderLoaders,
} from './order_display_state';

/** What all pages of stock orders do. */
export function orderDisplayEffects<Row, Order, Shop>(
  kind: OrderDisplayKind<Row, Order, Shop>,
  { shop, list, order }: OrderLoaders<Row, Order, Shop>,
) {
  type State = OrderDisplayState<Row, Order, Shop>;
  const asked = ({ list: { asked } }: State, changes: Partial<ListAsked>) =>
    list.load({ nameOrNo: null, filters: [], ...asked, ...changes });
  const refreshRow = ({ dispatch }: EffectContext<State>, of: Row, now: Order) => {
    const { refreshedRow } = kind;
    if (!refreshedRow) return;
    const payload = (rows: Row[]) => rows.map((row) => (list.isSame(row, of) ? refreshedRow(row, now) : row));
    dispatch({ type: list.update, payload });
  };

  return effectTable<State>()
    .on(Lifecycle.initState, (context) => {
      QelEventBus.eventBus.on(
        OrderDisplayAction.onListRefresh,
        async ({ payload }) => {
          if (payload !== kind.hears) return;
          const { asked: before } = context.state.order;
          await context.dispatch(list.reload());
          // The list stays where the order of the last job stood, also where the first one opens in its place.
          const { list: loaded, order: open, position } = context.state;
          const [first] = loaded.items;
          const hasOpened = first && list.isSame(first, open.asked) && !list.isSame(first, before);
          if (hasOpened) position.show(kind.keyOf(first));
        },
        context,
      );
      if (kind.searchesScans)
        RetailVirtualInputChannel.register(context, (code) => {
          const { state, dispatch } = context;
          state.search.text = code ?? '';
          // Before the shop is there, its first list waits for what to search.
          if (code && state.shop.value !== null) return dispatch(OrderListAction.submitSearch(code));
        });
    })
    .on(shop.loaded, async ({ dispatch, state }, value) => {
      const { filters, startsNew } = kind.list(value);
      if (startsNew) void dispatch(OrderDisplayAction.createOrder());
      await dispatch(list.load({ nameOrNo: state.search.text || null, filters }));
    })
    .on(OrderListAction.askForNotice, async ({ dispatch }) => {
      if (kind.notice) dispatch(OrderListAction.notice(await kind.notice()));
    })
    .on(OrderListAction.filter, async (context, { filter, entry }) => {
      const changed = await filter.show(entry);
      const { state, dispatch } = context;
      const filters = state.list.asked?.filters.map((one) => (one === filter ? changed : one));
      if (changed && filters) await dispatch(asked(state, { filters: filters as ListAsked['filters'] }));
    })
    .on(OrderListAction.submitSearch, ({ dispatch, state }, text) => {
      state.search.text = text;
      // Where nothing has been typed the filters still stand there, and count.
      return dispatch(asked(state, { nameOrNo: text || state.isSearching ? text : null }));
    })
    .on(OrderListAction.cancelSearch, ({ dispatch, state }) => {
      dispatch(OrderListAction.search(false));
      return dispatch(asked(state, { nameOrNo: null }));
    })
    .on(order.loaded, (context, value) => {
      const { lineList, list: loaded, order: open } = context.state;
      lineList.pageNo = 1;
      lineList.refresh.resetLoadState();
      // A list that is read anew brings its row as it is by now. Its next page doesn't.
      const isReadAnew = loaded.isLoading && loaded.askedPage === 1;
      if (open.asked && !isReadAnew) refreshRow(context, open.asked, value);
    })
    .on(OrderListAction.loadMoreLines, async (context) => {
      const { lineList, order: open, shop: known } = context.state;
      const { value, run } = open;
      const { lines } = kind;
      if (value === null || !lines) return true;
      const countOf = (now: Order) => lines.of(now)?.length ?? 0;
      // A page of which an odd line was left out isn't full, either.
      const isLast = (now: Order, came: number) => came === 0 || (came < lines.pageSize && lines.areAll(now));
      const before = countOf(value);
      if (lineList.pageNo === 1 && isLast(value, before)) return true;
      const pageNo = lineList.pageNo + 1;
      const more = await lines.withPage(value, pageNo, known.value as Shop);
      // Another order may be open by now.
      if (context.state.order.run !== run) return false;
      lineList.pageNo = pageNo;
      context.dispatch({ type: order.update, payload: more });
      return isLast(more, countOf(more) - before);
    })
    .on(OrderDisplayAction.onOrderRefresh, async (context, changed) => {
      const row = changed as Row;
      const { dispatch } = context;
      const isOpen = () => list.isSame(row, context.state.order.asked);
      // It keeps its place: the clerk may go on with its next product. Where it can't be shown as it is by now it goes, as
      // what was done to it could be done again.
      if (isOpen())
        await Promise.resolve(dispatch(order.reload())).catch(() =>
          dispatch({ type: order.load, payload: row }),
        );
      if (!kind.refreshedRow) return;
      const { order: open, shop: known } = context.state;
      const now = isOpen()
        ? open.value
        : await orNotRefreshed(kind.requestOrderDetail(row, known.value as Shop));
      // Also while the list is read anew: that may have begun before the change, and begins again with this.
      if (now !== null) refreshRow(context, row, now);
    })
    .on(OrderDisplayAction.onCopyBizBillNo, ({ anchor }, bizBillNo) => copyText(anchor, bizBillNo))
    .on(OrderDisplayAction.viewAttachments, ({ anchor }, images) => {
      void ImageDetailPage.showModalPopup(anchor, images);
    });
}

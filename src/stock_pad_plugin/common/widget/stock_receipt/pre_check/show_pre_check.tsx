import { GoodsAction, GoodsComponent, GoodsState } from '@/common_plugin/widget/goods_grid';
import { showModalPopup } from '@/qelkitplugins_ui';
import type { OrderGoods } from '@/stock_common_plugin/feature/product/model/order_goods';
import { type Anchor, closePage } from '@/toolkit/page_container';
import { copyWith, effectTable, PageView, page, reducerTable, slot } from '@/toolkit/page_store';
import type { AnyKind } from '../edit_main/order_edit_kind';
import { type AnyOrder, OrderEditAction, orderEditReducers, withCopies } from '../edit_main/order_edit_state';
import { orderTable } from '../edit_main/order_table';
import { confirmRemoval } from './confirm_removal';
import { PreCheckAction, StockReceiptPreCheckWidget } from './pre_check_widget';

interface PreCheckOptions {
  /** The lines that cannot be sent as they are. The popup changes copies of them. */
  failedItems: readonly OrderGoods[];
  isDraft?: boolean;
  /** All lines of the order, as they are then. */
  orderLines(): readonly OrderGoods[];
  /** Puts the lines that have changed into the order, also those that still cannot be sent. */
  update(lines: OrderGoods[]): void;
  /** Takes lines out of the order; left out where they must stay. */
  remove?(lines: OrderGoods[]): void;
  hintMessage?: string;
}

/**
 * Shows the lines of an order that cannot be sent, to be mended or taken out, in the columns of the order. It closes
 * when none is left.
 */
export function showPreCheck(anchor: Anchor, kind: AnyKind, order: AnyOrder, options: PreCheckOptions) {
  const copies = options.failedItems.map((line) => line.copy());
  const goods = Object.assign(new GoodsState<OrderGoods>([], [...copies]), { showError: true });
  const { hintMessage, orderLines, remove } = options;
  const amongOthers = (own: OrderGoods[]) => withCopies(orderLines(), own);
  const PreCheckPage = page({
    initState: () => copyWith(order, { goods, columnsFor: [], amongOthers }),
    view: (props) => <StockReceiptPreCheckWidget {...props} hintMessage={hintMessage} canRemove={!!remove} />,
    reducers: reducerTable<AnyOrder>(orderEditReducers),
    effects: preCheckEffects(kind, options, new Set(copies)),
    slots: { goods: slot(orderTable(kind), GoodsComponent) },
  });
  return showModalPopup<never>(anchor, () => <PageView page={PreCheckPage} />, { dismissible: 'back' });
}

/** A line that is changed in the popup is another one than it was `before`. */
function preCheckEffects(
  kind: AnyKind,
  { isDraft = false, update, remove }: PreCheckOptions,
  before: ReadonlySet<OrderGoods>,
) {
  const canBeSent = (order: AnyOrder, line: OrderGoods) =>
    kind.removal?.updatesAll || kind.orderItemIsMatchCheck(order, line, isDraft);
  const handOver = ({ goodsList }: AnyOrder) => update(goodsList.filter((line) => !before.has(line)));
  return effectTable<AnyOrder>()
    .on(GoodsAction.updateItem, async (context) => {
      const before = context.state.goodsList;
      // The table changes its lines right after this.
      await null;
      const { goodsList } = context.state;
      const removed = before.filter((line) => !goodsList.includes(line));
      if (removed.length > 0) remove?.(removed);
      if (goodsList.length === 0) closePage(context.anchor);
    })
    .on(PreCheckAction.onRemove, async ({ anchor, state }) => {
      if (!(await confirmRemoval())) return;
      remove?.(state.goodsList);
      closePage(anchor);
    })
    .on(PreCheckAction.onUpdate, ({ anchor, state, dispatch }) => {
      handOver(state);
      const goodsList = state.goodsList.filter((line) => !canBeSent(state, line));
      if (goodsList.length === 0) closePage(anchor);
      else dispatch(OrderEditAction.update({ goodsList }));
    })
    .on(PreCheckAction.close, ({ anchor, state }) => {
      // What was mended stays so; the clerk goes on in the order.
      handOver(state);
      closePage(anchor);
    });
}

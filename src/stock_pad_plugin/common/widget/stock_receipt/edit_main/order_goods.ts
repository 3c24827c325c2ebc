import {
  GoodsAction,
  GoodsComponent,
  type GoodsLine,
  type GoodsState,
} from '@/common_plugin/widget/goods_grid';
import { KQToast } from '@/qelkitplugins_ui';
import { component, effectTable } from '@/toolkit/page_store';
import { OrderEditAction } from './order_edit_state';

/** The table of an order. With `last`, which says why, its last line stays. */
export const orderGoods = (last?: string) =>
  last ? component({ ...GoodsComponent.definition, slots: {}, effects: keepsLast(last) }) : GoodsComponent;

/** Effects of the table, not of the page: they would keep the page's own changes of lines from the table. */
const keepsLast = (last: string) =>
  effectTable<GoodsState<GoodsLine>>().on(GoodsAction.updateItem, async (context) => {
    const { items } = context.state;
    // The table changes its lines right after this.
    await null;
    if (items.length === 0 || context.state.items.length > 0) return;
    context.dispatch(OrderEditAction.update({ goodsList: items as never }));
    KQToast.showError(context.anchor, last);
  });

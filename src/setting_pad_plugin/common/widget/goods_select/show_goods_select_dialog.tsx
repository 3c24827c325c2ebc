/*
 * Joins the state, view, reducer and effects of the goods choice into a page and opens it as a
 * dialog. Searches and taps are checked in effects first, and only then do these dispatch the load
 * or the `select` that changes the state. Finishing closes the page with the ticked ids, while
 * closing gives none.
 */
import { KQToast, showGeneralDialog } from '@/qelkitplugins_ui';
import type { Id } from '@/toolkit/model';
import { type Anchor, closePage, keepOpen } from '@/toolkit/page_container';
import { copyWith, effectTable, PageView, page, reducerTable } from '@/toolkit/page_store';
import { toggled } from '@/toolkit/toggled';
import { GoodsSelectAction, type GoodsSelectOptions, GoodsSelectState, goods } from './goods_select_state';
import { GoodsSelectWidget } from './goods_select_widget';

const MOST_GOODS = 100;

export const GoodsSelectPage = page({
  initState: ({ args }) => new GoodsSelectState(args.options as GoodsSelectOptions),
  view: GoodsSelectWidget,
  loads: [goods],
  reducers: reducerTable<GoodsSelectState>().on(GoodsSelectAction.select, (state, selectedIds) =>
    copyWith(state, { selectedIds }),
  ),
  effects: effectTable<GoodsSelectState>()
    .on(GoodsSelectAction.onSearchSubmit, ({ anchor, dispatch }, text) =>
      text.trim() ? dispatch(goods.load(text.trim())) : KQToast.show(anchor, '搜索内容不能为空'),
    )
    .on(GoodsSelectAction.onItemClick, ({ anchor, dispatch, state: { selectedIds } }, id) => {
      // Only adding is limited: with 100 ticked, a tap on a ticked item still removes it, and a
      // tap on another ends in the toast.
      if (!selectedIds.has(id) && selectedIds.size >= MOST_GOODS)
        return KQToast.show(anchor, '商品最多选择100件');
      keepOpen(anchor);
      dispatch(GoodsSelectAction.select(toggled(selectedIds, id)));
    })
    .on(GoodsSelectAction.finish, ({ anchor, state: { selectedIds } }) => {
      if (selectedIds.size === 0) return KQToast.show(anchor, '请选择商品');
      // Taps cannot get past the limit, but the selection that the caller passes in may already be
      // larger.
      if (selectedIds.size > MOST_GOODS) return KQToast.show(anchor, '商品最多选择100件');
      // A set keeps the order of insertion, so the ids come out as they were ticked.
      closePage(anchor, [...selectedIds]);
    })
    .on(GoodsSelectAction.close, ({ anchor }) => closePage(anchor)),
});

/** Lets the clerk tick goods of a channel. Gives all that are ticked in the end; null when he leaves it. */
export const showGoodsSelectDialog = (anchor: Anchor, options: GoodsSelectOptions) =>
  showGeneralDialog<Id[]>(anchor, () => <PageView page={GoodsSelectPage} args={{ options }} />, {
    label: '选择商品',
    dismissible: true,
  });

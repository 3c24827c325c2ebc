/*
 * Puts the choosing of serial numbers together as a page and opens it in a popup. The ticks live
 * in selectedCodes, apart from the loaded codes, so a search replaces the list and leaves the
 * ticks alone. What the close effect hands to closePage is what the popup gives its caller.
 */
import { KQToast, showModalPopup } from '@/qelkitplugins_ui';
import { type Anchor, closePage } from '@/toolkit/page_container';
import { copyWith, effectTable, PageView, page, reducerTable } from '@/toolkit/page_store';
import { toggled } from '@/toolkit/toggled';
import {
  codes,
  UniqueCodeSelectAction,
  type UniqueSelectOptions,
  UniqueSelectState,
} from './unique_select_state';
import { UniqueSelectWidget } from './unique_select_widget';

/**
 * Blank search text brings a toast and no request; other text is trimmed before it is asked for.
 * Confirming spreads the set into an array in the order of ticking: with A ticked at the start and
 * C added, it gives ['A', 'C'].
 */
export const UniqueSelectPage = page({
  initState: ({ args }) => new UniqueSelectState(args.options as UniqueSelectOptions),
  view: UniqueSelectWidget,
  loads: [codes],
  reducers: reducerTable<UniqueSelectState>().on(UniqueCodeSelectAction.onItemClick, (state, code) =>
    copyWith(state, { selectedCodes: toggled(state.selectedCodes, code) }),
  ),
  effects: effectTable<UniqueSelectState>()
    .on(UniqueCodeSelectAction.onSearchSubmit, ({ anchor, dispatch }, text) =>
      text.trim() ? dispatch(codes.load(text.trim())) : KQToast.show(anchor, '搜索内容不能为空'),
    )
    .on(UniqueCodeSelectAction.close, ({ anchor, state }, isConfirmed) =>
      closePage(anchor, isConfirmed ? [...state.selectedCodes] : undefined),
    ),
});

export const StockUniqueCodeSelectPage = {
  /** Lets the clerk tick serial numbers of a goods. Gives all that are ticked in the end; null when he closes it. */
  showModalPopup: (anchor: Anchor, options: UniqueSelectOptions) =>
    showModalPopup<string[]>(anchor, () => <PageView page={UniqueSelectPage} args={{ options }} />, {
      dismissible: 'back',
    }),
};

import { showModalPush } from '@/common_plugin/widget/ui_kits/modal_push_route';
import { KQToast, type ModalAlignment, showModalPopup } from '@/qelkitplugins_ui';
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

const UniqueSelectPage = page({
  initState: ({ args }) => new UniqueSelectState(args.options as UniqueSelectOptions),
  view: UniqueSelectWidget,
  reducers: reducerTable<UniqueSelectState>(codes.reducers).on(
    UniqueCodeSelectAction.onItemClick,
    (state, code) => copyWith(state, { selectedCodes: toggled(state.selectedCodes, code) }),
  ),
  effects: effectTable<UniqueSelectState>(codes.effects)
    .on(UniqueCodeSelectAction.onSearchSubmit, ({ anchor, dispatch }, text) =>
      text.trim() ? dispatch(codes.load(text.trim())) : KQToast.show(anchor, '搜索内容不能为空'),
    )
    .on(UniqueCodeSelectAction.close, ({ anchor, state }, isConfirmed) =>
      closePage(anchor, isConfirmed ? [...state.selectedCodes] : undefined),
    ),
});

/** Lets the clerk tick serial numbers of a goods. Gives all that are ticked in the end; null when he closes it. */
export const StockUniqueCodeSelectPage = {
  /** In the middle of the screen. */
  showModalPopup: (anchor: Anchor, options: UniqueSelectOptions) =>
    showModalPopup<string[]>(anchor, () => <PageView page={UniqueSelectPage} args={{ options }} />),

  /** Over the popup or panel that asks. */
  showModalPush: (anchor: Anchor, options: UniqueSelectOptions, push: { alignment?: ModalAlignment } = {}) =>
    showModalPush<string[]>(anchor, () => <PageView page={UniqueSelectPage} args={{ options }} />, push),
};

import { showModalPush } from '@/common_plugin/widget/ui_kits/modal_push_route';
import { type ModalAlignment, showModalPopup } from '@/qelkitplugins_ui';
import type { Anchor, LayerView } from '@/toolkit/page_container';
import { type CodeSelectOptions, StockCodeSelectWidget } from './stock_code_select_widget';

/** A lot to choose. */
export interface StockCodeItem<Info> {
  code: string;
  /** Shown below the code, as how much there is of it. */
  content?: string | null;
  /** What the page gets for a chosen one. */
  info: Info;
  isSelected: boolean;
}

const view =
  <Info,>(items: readonly StockCodeItem<Info>[], options: CodeSelectOptions<Info>): LayerView<Info[]> =>
  (layer) => <StockCodeSelectWidget items={items} layer={layer} {...options} />;

/** Lets the clerk choose lots of a goods. Gives the `info` of all that are ticked in the end; null when he closes it. */
export const StockCodeSelectPage = {
  /** In the middle of the screen. */
  showModalPopup: <Info,>(
    anchor: Anchor,
    items: readonly StockCodeItem<Info>[],
    options: CodeSelectOptions<Info> = {},
  ) => showModalPopup(anchor, view(items, options)),

  /** Over the popup or panel that asks. */
  showModalPush: <Info,>(
    anchor: Anchor,
    items: readonly StockCodeItem<Info>[],
    { alignment, ...options }: CodeSelectOptions<Info> & { alignment?: ModalAlignment } = {},
  ) => showModalPush(anchor, view(items, options), { alignment }),
};

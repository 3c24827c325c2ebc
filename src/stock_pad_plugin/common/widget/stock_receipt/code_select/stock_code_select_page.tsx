import { showModalPopup } from '@/qelkitplugins_ui';
import type { Anchor } from '@/toolkit/page_container';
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

export const StockCodeSelectPage = {
  /** Lets the clerk choose lots of a goods. Gives the `info` of all that are ticked in the end; null when he closes it. */
  showModalPopup: <Info,>(
    anchor: Anchor,
    items: readonly StockCodeItem<Info>[],
    options: CodeSelectOptions<Info> = {},
  ) =>
    showModalPopup<Info[]>(
      anchor,
      (layer) => <StockCodeSelectWidget items={items} layer={layer} {...options} />,
      { dismissible: 'back' },
    ),
};

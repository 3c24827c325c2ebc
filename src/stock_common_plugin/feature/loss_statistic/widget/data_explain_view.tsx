/*
 * Shows a popover of explanations at an anchor element, one paragraph for each item, with the
 * title in bold before its text when there is one.
 */
import { showPopover } from '@/common_plugin/widget/ui_kits/popover/show_popover';
import type { Anchor } from '@/toolkit/page_container';
import style from './data_explain_view.module.css';

/**
 * The content also serves as the key of its paragraph, so no two items shown together should share
 * it.
 */
export interface StockLossStatisticExplainData {
  title?: string;
  content: string;
}

/** Tells below an element how figures are worked out. */
export const showDataExplainPopover = (anchor: Anchor, items: readonly StockLossStatisticExplainData[]) =>
  showPopover(
    anchor,
    () => (
      <div className={style.explanation}>
        {items.map(({ title, content }) => (
          <p key={content}>
            {title && <strong>{title}：</strong>}
            {content}
          </p>
        ))}
      </div>
    ),
    { width: 470, arrowWidth: 12, arrowHeight: 6 },
  );

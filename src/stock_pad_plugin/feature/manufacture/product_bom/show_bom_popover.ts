import { showChoicePopover } from '@/common_plugin/widget/choice_popover/show_choice_popover';
import type { PopoverDirection } from '@/common_plugin/widget/ui_kits/popover/show_popover';
import type { StockProductBom } from '@/stock_common_plugin/feature/manufacture/model/stock_product_bom';
import type { Anchor } from '@/toolkit/page_container';

/** Lets the clerk choose by which recipe a product is made; null when he leaves it as it is. */
export const showBomPopover = (
  anchor: Anchor,
  current: StockProductBom | null,
  boms: readonly StockProductBom[],
  direction: PopoverDirection = 'right',
) =>
  showChoicePopover(anchor, {
    choices: boms,
    textOf: ({ name }) => name ?? '',
    noteOf: ({ bomNo }) => bomNo ?? '',
    isChosen: ({ bomNo }) => bomNo === current?.bomNo,
    label: '配方',
    rowHeight: 64,
    rowsInView: 6,
    width: 246,
    direction,
  });

import { KQToast } from '@/qelkitplugins_ui';
import { closePage } from '@/toolkit/page_container';
import { effectTable } from '@/toolkit/page_store';
import { choice, SkuSelectAction, type SkuSelectState } from './sku_select_state';

export const skuSelectEffects = effectTable<SkuSelectState>(choice.effects).on(
  SkuSelectAction.onGoodsSave,
  ({ anchor, state }) => {
    const problem = state.options.checkGoods?.(state.chosenLines);
    if (problem) KQToast.showError(anchor, problem);
    else closePage(anchor, state.chosenLines);
  },
);

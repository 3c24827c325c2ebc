import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { closePage } from '@/toolkit/page_container';
import { effectTable } from '@/toolkit/page_store';
import { SkuSelectAction, type SkuSelectState } from './sku_select_state';

export const skuSelectEffects = effectTable<SkuSelectState>().on(
  SkuSelectAction.onGoodsSave,
  async ({ anchor, state }) => {
    const { chosenLines, options } = state;
    const problem = options.checkGoods?.(chosenLines);
    if (problem) return KQToast.showError(anchor, problem);
    const { completeLines } = options;
    const complete = async () => {
      await completeLines?.(chosenLines);
      return true;
    };
    if (!completeLines || (await KQLoading.reading(anchor, complete))) closePage(anchor, state.changedLines);
  },
);

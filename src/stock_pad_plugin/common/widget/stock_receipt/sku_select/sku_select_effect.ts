import { RetailVirtualInputChannel } from '@/common_plugin/service/channel/retail_virtual_input_channel';
import { KQToast } from '@/qelkitplugins_ui';
import { closePage } from '@/toolkit/page_container';
import { effectTable, Lifecycle } from '@/toolkit/page_store';
import { choice, SkuSelectAction, type SkuSelectState } from './sku_select_state';

export const skuSelectEffects = effectTable<SkuSelectState>(choice.effects)
  // What is scanned here would be counted in the order below, and then be overwritten by the lines of this panel.
  .on(Lifecycle.initState, (context) => void RetailVirtualInputChannel.register(context, () => {}))
  .on(SkuSelectAction.onGoodsSave, ({ anchor, state }) => {
    const problem = state.options.checkGoods?.(state.chosenLines);
    if (problem) KQToast.showError(anchor, problem);
    else closePage(anchor, state.chosenLines);
  });

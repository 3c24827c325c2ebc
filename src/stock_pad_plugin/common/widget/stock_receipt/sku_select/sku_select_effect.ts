/*
 * Saves the kind picker: the chosen lines are checked, completed where the order asks for it, and
 * the changed ones handed back as the page closes. A problem keeps the page open and brings the
 * line at fault into view.
 */
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { closePage } from '@/toolkit/page_container';
import { type EffectContext, effectTable } from '@/toolkit/page_store';
import { SkuSelectAction, type SkuSelectState } from './sku_select_state';

export const skuSelectEffects = effectTable<SkuSelectState>().on(
  SkuSelectAction.onGoodsSave,
  async (context) => {
    const { anchor, state } = context;
    const { chosenLines, options } = state;
    const problem = options.checkGoods?.(chosenLines);
    if (problem) {
      showWrongKind(context, problem);
      return KQToast.showError(anchor, problem);
    }
    const { completeLines } = options;
    const complete = async () => {
      await completeLines?.(chosenLines);
      // Lets the condition below tell a finished completion from a reading that gave nothing.
      return true;
    };
    if (!completeLines || (await KQLoading.reading(anchor, complete))) closePage(anchor, state.changedLines);
  },
);

/** Brings a kind into sight that the problem is about: it may stand under another tag, or further down. */
function showWrongKind({ state, dispatch }: EffectContext<SkuSelectState>, problem: string) {
  const { chosenLines, options, selectedTag, tags } = state;
  // The shown tag goes first, so the view doesn't switch without need: with tag 1 of three
  // selected, the order is 1, 0, 1, 2.
  for (const at of [selectedTag, ...tags.keys()]) {
    const goods = tags[at]?.goods;
    const wrong = goods?.items.find(
      (line) => chosenLines.includes(line) && options.checkGoods?.([line]) === problem,
    );
    if (!goods || !wrong) continue;
    dispatch(SkuSelectAction.updateSpec(at));
    return goods.position.show(wrong.uniqueId);
  }
}

/*
 * Handles a changed count and the confirm press. A count is written back into the loaded lots,
 * from which the state derives the selection and its sum; confirming checks that sum and closes
 * the page with codes and counts as its result.
 */
import { offered } from '@/common_plugin/load';
import { KQToast } from '@/qelkitplugins_ui';
import { closePage } from '@/toolkit/page_container';
import { copyWith, effectTable } from '@/toolkit/page_store';
import { LotCodeChooseAction, type LotcodeChooseState, lots } from './lot_code_choose_state';

/** Why these lots are not what was bought. */
function problemOf({ selectedCount, goodsNumber }: LotcodeChooseState): string | null {
  // Zero comes first: it would otherwise read as too few, or as a match when `goodsNumber` is 0.
  if (selectedCount === 0) return '请选择商品批号发货数量';
  if (selectedCount < goodsNumber) return '发货数量不能小于购买数量';
  return selectedCount > goodsNumber ? '发货数量不能大于购买数量' : null;
}

export const lotCodeEffects = effectTable<LotcodeChooseState>()
  .on(LotCodeChooseAction.changeLotCodeNum, ({ dispatch }, { place, checkedNum }) => {
    const change = { checkedNum, isSelected: checkedNum > 0 };
    dispatch(lots.update((all) => all.map((lot, index) => (index === place ? copyWith(lot, change) : lot))));
  })
  .on(LotCodeChooseAction.selectLotCodeList, (context) => {
    const { anchor, state } = context;
    // The press ends here without lots, so one that the load has just preselected isn't handed
    // over unseen.
    if (!state.lots.value) return offered(context, ({ lots }) => lots);
    const problem = problemOf(state);
    if (problem) return KQToast.show(anchor, problem);
    const lotCodeInfos = state.selected.map(({ lotCode, checkedNum }) => ({ lotCode, num: checkedNum }));
    closePage(anchor, { lotCodeInfos });
  });

/*
 * Saves the marked SKUs, fills them all with the highest value, and closes the page. Both ways of
 * saving end in `save`, which closes the page only when the server reports at least one changed
 * goods. After a failure the page stays open with what was entered.
 */
import { offered } from '@/common_plugin/load';
import { mayBeSaved, orShowAnew } from '@/common_plugin/service/unanswered';
import { showAlert } from '@/common_plugin/widget/alert/show_alert';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { closePage, keepOpen } from '@/toolkit/page_container';
import { type EffectContext, effectTable } from '@/toolkit/page_store';
import { ChangeAction, type ChangeState } from './change_state';

type Context = EffectContext<ChangeState>;

/** The list behind this page shows the changes as soon as it closes. */
const CHANGED = { needReload: true };

async function save({ anchor, dispatch, state }: Context, done: string) {
  const { kind, changedSkus } = state;
  const send = () => mayBeSaved(kind.save(changedSkus));
  // When it stays unknown whether the server has saved, isUnanswered is set, so that closing the
  // page later still asks the list to reload.
  const count = await orShowAnew(KQLoading.during(anchor, send), () => dispatch(ChangeAction.unanswered()));
  if (count === 0) return KQToast.showError(anchor, '修改失败');
  KQToast.showSuccess(null, `${count}个SPU商品${done}`);
  closePage(anchor, CHANGED);
}

export const changeEffects = effectTable<ChangeState>()
  .on(ChangeAction.saveData, (context) =>
    context.state.changedSkus.length > 0
      ? save(context, '已修改')
      : KQToast.showError(context.anchor, '暂无商品改动'),
  )
  .on(ChangeAction.close, ({ anchor, state }) => closePage(anchor, state.isUnanswered ? CHANGED : undefined))
  .on(ChangeAction.fullAllStock, async (context) => {
    const { anchor, state, dispatch } = context;
    const { full } = state.kind;
    // Without loaded SKUs there is no number to ask about, so nothing is filled.
    const skus = await offered(context, (now) => now.skus);
    if (!skus) return;
    const question = `确定置满这${skus.length}个商品吗？`;
    if (full === undefined || (await showAlert(anchor, question, ['取消', '确定'])) !== '确定') return;
    dispatch(ChangeAction.fill(full));
    keepOpen(anchor);
    // Comes after `fill`, which has marked each line: `save` takes changedSkus from the state as
    // it is by then.
    await save(context, '已置满');
  });

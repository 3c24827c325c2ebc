import { showAlert } from '@/common_plugin/widget/alert/show_alert';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { closePage } from '@/toolkit/page_container';
import { type EffectContext, effectTable } from '@/toolkit/page_store';
import { ChangeAction, type ChangeState, skus } from './change_state';

type Context = EffectContext<ChangeState>;

/** The list behind this page shows the changes as soon as it closes. */
async function save({ anchor, state }: Context, done: string) {
  const { kind, changedSkus } = state;
  const count = await KQLoading.during(anchor, () => kind.save(changedSkus));
  if (count === 0) return KQToast.showError(anchor, '修改失败');
  KQToast.showSuccess(null, `${count}个SPU商品${done}`);
  closePage(anchor, { needReload: true });
}

export const changeEffects = effectTable<ChangeState>(skus.effects)
  .on(ChangeAction.saveData, (context) =>
    context.state.changedSkus.length > 0
      ? save(context, '已修改')
      : KQToast.showError(context.anchor, '暂无商品改动'),
  )
  .on(ChangeAction.fullAllStock, async (context) => {
    const { anchor, state, dispatch } = context;
    const { full } = state.kind;
    const question = `确定置满这${state.goods.items.length}个商品吗？`;
    if (full === undefined || (await showAlert(anchor, question, ['取消', '确定'])) !== '确定') return;
    dispatch(ChangeAction.fill(full));
    await save(context, '已置满');
  });

import { mayBeSaved } from '@/common_plugin/service/unanswered';
import { failureText } from '@/common_plugin/utils/say_reply';
import { SkuOperateService } from '@/goods_common_plugin/common/service/sku_operate_service';
import { isRefusal } from '@/qel_net_plugin';
import { KQDialog, KQLoading, KQToast, orCancel } from '@/qelkitplugins_ui';
import { writeJson } from '@/toolkit/host_link';
import { closePage } from '@/toolkit/page_container';
import { type EffectContext, effectTable } from '@/toolkit/page_store';
import { GroupListAction, type GroupListState, groups } from './group_list_state';

type Context = EffectContext<GroupListState>;

function refusalOf(name: string, { list }: GroupListState) {
  if (!name) return '请输入分组名';
  if (name.length > 20) return '分组名最多20字';
  return list.value?.some((group) => group.name === name) ? '分组名已存在' : null;
}

/** Marks the first choice at once: what the clerk marks while the list is on its way stays. */
function loadAnew({ dispatch, state }: Context) {
  dispatch(GroupListAction.select(state.categoryId));
  return dispatch(groups.reload());
}

/** False when the clerk has to try again. */
async function create(context: Context, name: string) {
  const { anchor, state } = context;
  const refusal = refusalOf(name, state);
  if (refusal) {
    KQToast.show(anchor, refusal, 'top');
    return false;
  }
  try {
    await KQLoading.during(anchor, () => mayBeSaved(SkuOperateService.creatNewGoodsGrouping(name)));
  } catch (error) {
    // The dialog that comes back covers the middle.
    KQToast.show(anchor, failureText(error), 'top');
    // The group may be there: then its name counts as taken. He is asked again also when the list fails.
    if (!isRefusal(error)) await Promise.resolve(loadAnew(context)).catch(() => {});
    return false;
  }
  KQToast.show(anchor, '创建分组成功', 'top');
  void loadAnew(context);
  return true;
}

async function createNew(context: Context, text = ''): Promise<void> {
  let refused: string | null = null;
  const confirm = async (name: string) => {
    if (!(await create(context, name))) refused = name;
  };
  await KQDialog.showInputDialog('新建分组', '', orCancel('确定', confirm), '请输入分组名', text);
  if (refused !== null && context.mounted) await createNew(context, refused);
}

export const groupListEffects = effectTable<GroupListState>()
  .on(GroupListAction.createNew, (context) => createNew(context))
  .on(GroupListAction.commit, ({ anchor, state }) => {
    const group = state.list.value?.find(({ id }) => id === state.chosen);
    if (group?.id == null) return KQToast.show(anchor, '请选择分组');
    closePage(anchor, { selectModel: writeJson(group.toJson()) });
  });

import { mayBeSaved } from '@/common_plugin/service/unanswered';
import { failureText } from '@/common_plugin/utils/say_reply';
import { SkuOperateService } from '@/goods_common_plugin/common/service/sku_operate_service';
import { isRefusal } from '@/qel_net_plugin';
import { KQToast } from '@/qelkitplugins_ui';
import { copyWith, type EffectContext } from '@/toolkit/page_store';
import { type GroupEditItemState, type GroupEditState, groups } from './group_edit_state';

type Context = EffectContext<GroupEditState>;

/** Without an answer, nobody knows how the groups are now. Nothing waits for them: the clerk goes on, or back. */
export function fail({ anchor, dispatch }: Context, error: unknown, alignment?: 'top') {
  KQToast.showError(anchor, failureText(error), alignment);
  // Why they can't be read either, nobody needs to know beside the first failure.
  if (!isRefusal(error)) void Promise.resolve(dispatch(groups.reload())).catch(() => {});
}

const change = ({ dispatch }: Context, { rowKey }: GroupEditItemState, fields: Partial<GroupEditItemState>) =>
  dispatch(groups.update((rows) => rows.map((row) => (row.rowKey === rowKey ? copyWith(row, fields) : row))));

export const remove = ({ dispatch }: Context, { rowKey }: GroupEditItemState) =>
  dispatch(groups.update((rows) => rows.filter((row) => row.rowKey !== rowKey)));

/** Shows the new name at once, and the old one again when the server refuses it: false then. */
export async function save(context: Context, row: GroupEditItemState, name: string) {
  change(context, row, { name, isWaiting: true });
  try {
    if (row.id !== null) await SkuOperateService.editGoodsGrouping(row.id, name);
    const id = row.id ?? (await mayBeSaved(SkuOperateService.creatNewGoodsGrouping(name)));
    change(context, row, { id, isWaiting: false });
    return true;
  } catch (error) {
    if (row.id === null) remove(context, row);
    else change(context, row, { name: row.name, isWaiting: false });
    fail(context, error, 'top');
    return false;
  }
}

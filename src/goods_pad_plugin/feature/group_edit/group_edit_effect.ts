/*
 * Carries out what the group page does beyond setting its state: adding, renaming, deleting and
 * moving groups, and leaving. Typing ends in commitEdit, which first moves the editing state on
 * and then judges the typed name, so that another row can be typed in while save still runs. Rows
 * change through groups.update, and requests that fail end in fail, which tells the clerk.
 */
import { ListExt } from '@/common_plugin/utils/list_ext';
import { SkuOperateService } from '@/goods_common_plugin/common/service/sku_operate_service';
import { KQDialog, KQLoading, KQToast, orCancel } from '@/qelkitplugins_ui';
import type { Id } from '@/toolkit/model';
import { closePage } from '@/toolkit/page_container';
import { type EffectContext, effectTable } from '@/toolkit/page_store';
import {
  GroupEditAction,
  type GroupEditItemState,
  type GroupEditState,
  groups,
  newGroup,
} from './group_edit_state';
import { fail, remove, save } from './save_group';

type Context = EffectContext<GroupEditState>;

/** Why a group cannot have this name. A new one without a name just goes. */
function refusalOf(name: string, row: GroupEditItemState, rows: readonly GroupEditItemState[]) {
  // Null lets a name pass and a text refuses it. The empty text refuses it as well, but commitEdit
  // then returns true, so a blank new row does not keep the clerk on the page.
  if (!name.trim()) return row.id === null ? '' : '分组名称不可为空';
  // Groups that share a name already may keep it.
  if (name === row.name) return null;
  return rows.some((other) => other.rowKey !== row.rowKey && other.name === name) ? '分组已存在' : null;
}

/** False when the clerk has something to read. */
function commitEdit(context: Context, next: GroupEditItemState | null) {
  const { anchor, dispatch, state } = context;
  // Read before the dispatch below, which replaces editing and with it the controller that holds
  // the typed text.
  const { editing, groupList } = state;
  dispatch(GroupEditAction.edit(next));
  if (!editing) return true;
  const row = editing.of;
  const name = editing.controller.text;
  const refusal = refusalOf(name, row, groupList.value ?? []);
  // An unchanged name is done without a request; otherwise the result is the promise of save,
  // which gives false when saving fails.
  if (refusal === null) return name === row.name || save(context, row, name);
  KQToast.show(anchor, refusal, 'top');
  if (row.id === null) remove(context, row);
  return !refusal;
}

async function deleteGroup(context: Context, row: GroupEditItemState, id: Id) {
  const { anchor, dispatch } = context;
  try {
    await KQLoading.during(anchor, () => SkuOperateService.deletGoodsGrouping(id), '删除中...');
  } catch (error) {
    return fail(context, error);
  }
  remove(context, row);
  // Its goods may have gone to a group that was not there before.
  return dispatch(groups.reload());
}

async function delet(context: Context, row: GroupEditItemState) {
  const { dispatch } = context;
  const { id } = row;
  // Typing under way is saved first, but not for a group without an id: that would create the very
  // group that is to go. Its typing goes on if the dialog is cancelled.
  const saved = id !== null && dispatch(GroupEditAction.commitEdit(null));
  const confirm = async () => {
    // A rename has to be settled before the deletion is sent, or it could reach the server after
    // it.
    await saved;
    if (id !== null) return deleteGroup(context, row, id);
    dispatch(GroupEditAction.edit(null));
    remove(context, row);
  };
  await KQDialog.showNormalDialog('分组删除后将无法恢复,确定删除分组吗？', null, orCancel('删除', confirm));
}

async function resort(context: Context, { oldIndex, newIndex }: { oldIndex: number; newIndex: number }) {
  const { anchor, dispatch, state } = context;
  if (state.editing) return KQToast.show(anchor, '编辑过程，无法拖拽', 'top');
  const rows = state.groupList.value ?? [];
  const [moved, target] = [rows[oldIndex]?.id, rows[newIndex]?.id];
  if (moved == null || target == null) return;
  dispatch(groups.update(ListExt.moved(rows, oldIndex, newIndex)));
  // Names the row that stood at the new place and the side of it to go to: from 2 to 0 it is the
  // old row 0 with -1, from 0 to 2 the old row 2 with 1.
  const send = () => SkuOperateService.sortGoodsGrouping(moved, target, newIndex < oldIndex ? -1 : 1);
  try {
    await KQLoading.during(anchor, send, '更新中...');
  } catch (error) {
    dispatch(groups.update((now) => ListExt.moved(now, newIndex, oldIndex)));
    fail(context, error);
  }
}

export const groupEditEffects = effectTable<GroupEditState>()
  .on(GroupEditAction.preAdd, ({ dispatch, state }) => {
    if (state.editing) return;
    const row = newGroup();
    dispatch(groups.update((rows) => [...rows, row]));
    dispatch(GroupEditAction.edit(row));
  })
  .on(GroupEditAction.commitEdit, commitEdit)
  .on(GroupEditAction.leave, async (context) => {
    // A refused or unsaved name keeps the page open.
    if (await commitEdit(context, null)) closePage(context.anchor);
  })
  .on(GroupEditAction.delet, delet)
  .on(GroupEditAction.resort, resort);

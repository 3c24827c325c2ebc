import { loads } from '@/common_plugin/load';
import { SkuOperateService } from '@/goods_common_plugin/common/service/sku_operate_service';
import type { Id } from '@/toolkit/model';
import { newId } from '@/toolkit/new_id';
import {
  actionTypes,
  copyWith,
  type EffectContext,
  payload,
  reducerTable,
  type ViewProps,
} from '@/toolkit/page_store';
import { FocusNode, TextEditingController } from '@/toolkit/text';

/** A group as the page shows it. */
export interface GroupEditItemState {
  /** Its own from the first moment on, as a new group has no id yet. */
  readonly rowKey: string;
  readonly id: Id | null;
  readonly name: string;
  /** Its name is on the way to the server. */
  readonly isWaiting: boolean;
}

export const newGroup = (): GroupEditItemState => ({ rowKey: newId(), id: null, name: '', isWaiting: false });

/** Groups that have come anew, with what the clerk has begun meanwhile. */
async function loadGroups({ state }: EffectContext<{ groupList: { value: GroupEditItemState[] | null } }>) {
  const groups = await SkuOperateService.getGoodsGroupingData();
  const before = state.groupList.value ?? [];
  const rows = groups.map(({ id, name }): GroupEditItemState => {
    const known = before.find((row) => row.id !== null && row.id === id);
    return known?.isWaiting
      ? known
      : { rowKey: known?.rowKey ?? newId(), id, name: name ?? '', isWaiting: false };
  });
  const isNew = (row: GroupEditItemState) => row.id === null && !rows.some(({ name }) => name === row.name);
  return [...rows, ...before.filter(isNew)];
}

export const groups = loads('groupList', loadGroups);

/** The name that is being typed. */
export class GroupName {
  readonly controller: TextEditingController;
  readonly focusNode = new FocusNode();

  constructor(readonly of: GroupEditItemState) {
    this.controller = new TextEditingController(of.name);
    this.focusNode.requestFocus();
  }
}

export class GroupEditState {
  groupList = groups.initial();
  editing: GroupName | null = null;
}

export type GroupEditProps = Pick<ViewProps<GroupEditState>, 'state' | 'dispatch'>;

export const GroupEditAction = actionTypes('GroupEditAction', {
  preAdd: payload(),
  /** Ends the typing, and begins it in another row. */
  commitEdit: payload<GroupEditItemState | null>(),
  edit: payload<GroupEditItemState | null>(),
  /** A name that is still being typed is saved first. */
  leave: payload(),
  delet: payload<GroupEditItemState>(),
  resort: payload<{ oldIndex: number; newIndex: number }>(),
});

export const groupEditReducers = reducerTable<GroupEditState>().on(GroupEditAction.edit, (state, row) =>
  copyWith(state, { editing: row && new GroupName(row) }),
);

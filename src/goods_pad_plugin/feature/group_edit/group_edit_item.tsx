/*
 * Draws one row of the group list: a drag handle that carries the name, the name field in its
 * stead while this row is typed in, and the buttons. These only dispatch; the one for editing goes
 * through commitEdit, so that a name typed in another row is dealt with first.
 */
import { DraggableItem } from '@/common_plugin/widget/ui_kits/draggable/draggable_item';
import { KQButton, KQIcon, KQIcons } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import style from './group_edit_item.module.css';
import { GroupEditAction, type GroupEditItemState, type GroupName } from './group_edit_state';
import { GroupNameField } from './group_name_field';

interface Props {
  row: GroupEditItemState;
  /**
   * The one name being typed on the page, perhaps in another row.
   */
  editing: GroupName | null;
  dispatch: Dispatch;
}

/** Where the goods of deleted groups go. */
const UNSORTED = '未分类';

export function GroupEditItem({ row, editing, dispatch }: Props) {
  // Compared by key, since a changed row is a new object while editing.of stays the row with which
  // the typing began.
  const name = editing?.of.rowKey === row.rowKey ? editing : null;
  return (
    <DraggableItem
      id={row.rowKey}
      className={`${style.row} ${name ? style.typing : ''}`}
      handle={(lift) => (
        <button type="button" className={style.name} aria-label={row.name || '新分组'} {...lift}>
          <KQIcon icon={KQIcons.dragHandle} size={24} className={style.icon} />
          {!name && row.name}
        </button>
      )}
    >
      {name && <GroupNameField name={name} dispatch={dispatch} />}
      {row.name !== UNSORTED && (
        <div className={style.operations}>
          {!name && (
            <Operation title="编辑" row={row} onTap={() => dispatch(GroupEditAction.commitEdit(row))} />
          )}
          <Operation title="删除" row={row} onTap={() => dispatch(GroupEditAction.delet(row))} />
        </div>
      )}
    </DraggableItem>
  );
}

interface OperationProps extends Pick<Props, 'row'> {
  title: string;
  onTap: () => unknown;
}

/**
 * Disabled while the row's name is on its way to the server: a new group has no id yet by which it
 * could be renamed or deleted.
 */
const Operation = ({ title, row, onTap }: OperationProps) => (
  <KQButton
    title={title}
    size="small"
    type="text"
    state={row.isWaiting ? 'disable' : 'normal'}
    onPressed={(state) => state !== 'disable' && onTap()}
  />
);

/*
 * Lays out the group page: the title bar, the list of groups, and at the foot the button for a new
 * one. LoadedView hands the loaded rows to GroupRows, which makes them sortable. Nothing is kept
 * here; what the clerk does becomes an action. Closing goes through leave, so that a name still
 * being typed is dealt with before the page goes.
 */
import { LoadedView } from '@/common_plugin/load';
import { DraggableContainer } from '@/common_plugin/widget/ui_kits/draggable/draggable_container';
import { KQButton, KQCupertinoPageScaffold, KQEmptyView, KQNavigationBar } from '@/qelkitplugins_ui';
import { GroupEditItem } from './group_edit_item';
import { GroupEditAction, type GroupEditItemState, type GroupEditProps } from './group_edit_state';
import style from './group_edit_view.module.css';

/**
 * The button for a new group is disabled while a name is typed, when preAdd would do nothing, and
 * while there is no list to add a row to.
 */
export const CreatGroupEditPage = ({ state, dispatch }: GroupEditProps) => (
  <KQCupertinoPageScaffold
    resizeToAvoidBottomInset
    navigationBar={<KQNavigationBar title="分组管理" hasClose={() => dispatch(GroupEditAction.leave())} />}
    foot={
      <KQButton
        title="新建分组"
        size="large"
        type="fill"
        expanded
        state={state.editing || !state.groupList.value ? 'disable' : 'normal'}
        onPressed={(button) => button !== 'disable' && dispatch(GroupEditAction.preAdd())}
      />
    }
  >
    <LoadedView
      of={state.groupList}
      dispatch={dispatch}
      empty={<KQEmptyView assetType="data" title="暂无分组数据" />}
    >
      {(rows) => <GroupRows rows={rows} state={state} dispatch={dispatch} />}
    </LoadedView>
  </KQCupertinoPageScaffold>
);

interface RowsProps extends GroupEditProps {
  rows: readonly GroupEditItemState[];
}

const GroupRows = ({ rows, state, dispatch }: RowsProps) => {
  // A click in the content commits the typed name, unless it falls within a label element.
  const endTyping = (event: Event) =>
    state.editing &&
    !(event.target as Element).closest('label') &&
    dispatch(GroupEditAction.commitEdit(null));
  // An order that a group without an id stands in cannot be told to the server.
  const canSort = !rows.some(({ isWaiting }) => isWaiting);
  // The container gets the keys in the order of the rows, so the indexes it reports fit the list
  // that resort reads. A new row still being typed does not count as waiting; resort itself turns
  // down a drag then.
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: Enter does the same in the field
    // biome-ignore lint/a11y/useKeyWithClickEvents: Enter does the same in the field
    <div className={style.content} onClick={endTyping}>
      <p>长按拖动进行排序</p>
      <DraggableContainer
        keys={rows.map(({ rowKey }) => rowKey)}
        onChanged={
          canSort
            ? (_, oldIndex, newIndex) => dispatch(GroupEditAction.resort({ oldIndex, newIndex }))
            : undefined
        }
      >
        {rows.map((row) => (
          <GroupEditItem key={row.rowKey} row={row} editing={state.editing} dispatch={dispatch} />
        ))}
      </DraggableContainer>
    </div>
  );
};

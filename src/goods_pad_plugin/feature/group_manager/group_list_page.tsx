/*
 * Shows the groups as a list of radio rows in a page that can be closed, and binds that view to
 * its state, loader, reducers and effects. A tap on a row dispatches its id, the reducer puts it
 * into the state, and the row whose id equals the chosen one is drawn as selected. Creating and
 * saving are left to the effects.
 */
import { LoadedView } from '@/common_plugin/load';
import {
  KQButton,
  KQCheckCell,
  KQCupertinoPageScaffold,
  KQEmptyView,
  KQNavigationBar,
} from '@/qelkitplugins_ui';
import { page, type ViewProps } from '@/toolkit/page_store';
import { groupListEffects } from './group_list_effect';
import { GroupListAction, GroupListState, groupListReducers, groups } from './group_list_state';

/**
 * The buttons at the foot depend on a list with at least one group, so they are missing while it
 * has no value or is empty. The double negation keeps a length of 0 from being handed on as
 * content.
 */
const GroupListView = ({ state, dispatch }: ViewProps<GroupListState>) => (
  <KQCupertinoPageScaffold
    navigationBar={<KQNavigationBar title="选择分组" hasClose />}
    foot={
      !!state.list.value?.length && (
        <>
          <KQButton
            title="新建分组"
            size="large"
            type="ghost"
            expanded
            onPressed={() => dispatch(GroupListAction.createNew())}
          />
          <KQButton
            title="保存"
            size="large"
            type="fill"
            expanded
            onPressed={() => dispatch(GroupListAction.commit())}
          />
        </>
      )
    }
  >
    <LoadedView
      of={state.list}
      dispatch={dispatch}
      empty={<KQEmptyView assetType="data" title="暂无分组数据" />}
    >
      {(groups) =>
        groups.map(({ id, name }) => (
          <KQCheckCell
            key={String(id)}
            style="leftRadio"
            title={name ?? ''}
            isSelected={id === state.chosen}
            onChanged={() => dispatch(GroupListAction.select(id))}
          />
        ))
      }
    </LoadedView>
  </KQCupertinoPageScaffold>
);

/** Lets the clerk choose the group of a goods, or of many. */
export const GroupListPage = page({
  initState: ({ args }) => new GroupListState(args),
  view: GroupListView,
  loads: [groups],
  reducers: groupListReducers,
  effects: groupListEffects,
});

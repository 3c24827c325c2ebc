/*
 * Ties the group page together: a fresh state for each start, the view, the list to load, the
 * reducers and the effects.
 */
import { page } from '@/toolkit/page_store';
import { groupEditEffects } from './group_edit_effect';
import { GroupEditState, groupEditReducers, groups } from './group_edit_state';
import { CreatGroupEditPage } from './group_edit_view';

export const GroupEditPage = page({
  initState: () => new GroupEditState(),
  view: CreatGroupEditPage,
  loads: [groups],
  reducers: groupEditReducers,
  effects: groupEditEffects,
});

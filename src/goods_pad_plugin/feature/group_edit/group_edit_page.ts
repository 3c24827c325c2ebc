import { page } from '@/toolkit/page_store';
import { groupEditEffects } from './group_edit_effect';
import { GroupEditState, groupEditReducers } from './group_edit_state';
import { CreatGroupEditPage } from './group_edit_view';

export const GroupEditPage = page({
  initState: () => new GroupEditState(),
  view: CreatGroupEditPage,
  reducers: groupEditReducers,
  effects: groupEditEffects,
});

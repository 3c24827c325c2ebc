/*
 * Puts the page together: the host's arguments become the opening, the opening the first state,
 * and the form load fills in the rows. Saving belongs to the page's effects, while changes within
 * a row belong to the row component.
 */
import { component, page } from '@/toolkit/page_store';
import { memberEditEffects } from './member_edit_effect';
import { memberEditItemEffects } from './member_edit_item_effect';
import { MemberEditCellWidget } from './member_edit_item_view';
import { MemberEditOpening } from './member_edit_opening';
import { form, MemberEditState, memberEditItemReducers } from './member_edit_state';
import { MemberEditView } from './member_edit_view';

const MemberEditItemComponent = component({
  view: MemberEditCellWidget,
  reducers: memberEditItemReducers,
  effects: memberEditItemEffects,
});

/**
 * The key under `rows` has to equal `itemType` in `MemberEditState`.
 */
export const MemberEditPage = page({
  initState: ({ args }) => new MemberEditState(new MemberEditOpening(args)),
  view: MemberEditView,
  loads: [form],
  effects: memberEditEffects,
  rows: { edit_item_cell: MemberEditItemComponent },
});

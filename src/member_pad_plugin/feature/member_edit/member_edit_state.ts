/*
 * Holds the state of the page: the opening, which stays fixed, and the loaded form, from which the
 * rows are read. A changed row comes back through `listUpdate` and takes the place of the one with
 * its key.
 */
import { loads } from '@/common_plugin/load';
import { actionTypes, type EffectContext, ItemListState, payload, reducerTable } from '@/toolkit/page_store';
import { loadMemberForm } from './load_member_form';
import type { MemberEditItemState } from './member_edit_item';
import type { MemberEditOpening } from './member_edit_opening';

export const form = loads('form', (context: EffectContext<MemberEditState>) =>
  loadMemberForm(context.anchor, context.state.opening),
);

export class MemberEditState extends ItemListState<MemberEditItemState> {
  readonly itemType = 'edit_item_cell';
  /**
   * On the right, `form` is the load declared above, not this field.
   */
  form = form.initial();

  constructor(readonly opening: MemberEditOpening) {
    super();
  }

  /** The rows, as they have been loaded and changed since. */
  get items() {
    // Empty until a form has been loaded, which also keeps the save buttons away.
    return this.form.value?.items ?? [];
  }

  keyOf(item: MemberEditItemState) {
    return item.key;
  }
}

export const MemberEditAction = actionTypes('MemberEditAction', {
  createMember: payload(),
  /** All but the phone number can wait. */
  savePhoneOnly: payload(),
  updateMember: payload(),
  /** A row has another value. */
  listUpdate: payload<MemberEditItemState>(),
});

/**
 * A row with another key returns itself, so it stays the same object.
 */
export const memberEditItemReducers = reducerTable<MemberEditItemState>().on(
  MemberEditAction.listUpdate,
  (item, changed) => (item.key === changed.key ? changed : item),
);

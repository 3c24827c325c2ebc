/*
 * Checks when the page for a related person shows the lunar birthday.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { RelationPersonAddPage } from './relation_person_add_page';
import { MemberRelationPersonEditAction as Action } from './relation_person_add_state';

it('shows the lunar birthday only as long as the birthday is the one that it belongs to', () => {
  demoHost();
  // A plain object, as the host would pass it, so it is read through fromJson.
  const person = { name: '妈妈', birthday: '1960-05-01', nl_birthday: '1960-04-06' };
  const page = startPage(RelationPersonAddPage, {
    isEditRelationPersonKey: true,
    editRelationPersonDataKey: person,
  });
  // First away from the saved date, then back: what counts is equality with the saved birthday,
  // not whether it was ever changed.
  const shown = ['1960-05-02', '1960-05-01'].map((birthday) => {
    page.dispatch(Action.changeBirthday(birthday));
    return page.state.hasNlBirthday;
  });
  expect(shown).toEqual([false, true]);
});

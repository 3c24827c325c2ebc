/*
 * Opens the list with one person on it, goes to edit that person, and checks that the rows are
 * gone once the edit page has closed, though the reload is held back by 200 ms. The dispatch waits
 * for the edit page but not for the new list.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { MemberRelationPersonAction, RelationPersonListPage } from './relation_person_list_page';

const LIST = 'korvex.scrm.relationPersonService.query.getRelationPersonInfo/1.0.0';

it('offers nobody as he was before the form, while the list is late', async () => {
  const counter = demoHost();
  const page = startPage(RelationPersonListPage, { buyId: 3003 });
  const persons = () => page.state.persons;
  await expect.poll(() => persons().value).toHaveLength(1);
  counter.answer('page_container/open', true);
  counter.delay(LIST, 200);
  const [child = null] = persons().value ?? [];
  await page.dispatch(MemberRelationPersonAction.openAddAndEditRelationPerson(child));
  expect(persons()).toMatchObject({ isLoading: true, value: null });
  await expect.poll(() => persons().value).toHaveLength(1);
});

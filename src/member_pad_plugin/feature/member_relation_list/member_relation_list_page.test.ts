/*
 * Checks that the relation list drops its old rows as soon as the relation page has been left.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { MemberRelationListAction, MemberRelationListPage } from './member_relation_list_page';

const LIST = 'korvex.retail.scrm.list.customerRelation/1.0.0';

it('offers no relation that the page above may have deleted, while the list is late', async () => {
  const counter = demoHost();
  const page = startPage(MemberRelationListPage, { buyerId: 3001 });
  await expect.poll(() => page.state.relations.value).not.toBeNull();
  counter.answer('page_container/open', null);
  // The delay keeps the second reply away long enough to see the state in between.
  counter.delay(LIST, 200);
  await page.dispatch(MemberRelationListAction.open(1));
  // The dispatch ends without waiting for the reload, so it is still running here.
  expect(page.state.relations).toMatchObject({ isLoading: true, value: null });
  await expect.poll(() => page.state.relations.value).not.toBeNull();
});

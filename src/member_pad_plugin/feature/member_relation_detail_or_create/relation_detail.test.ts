/*
 * Checks that the relation page sends neither a member query nor a delete request when it has no
 * id to send.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { MemberRelationDetailOrCreatePage } from './member_relation_detail_or_create_page';
import { MemberRelationDetailOrCreateAction as Action } from './relation_detail_state';

it('asks for no member and deletes no relation without knowing which', async () => {
  const counter = demoHost();
  // An id of 0 is not null, so the page does not count as new, yet it names no relation.
  const { dispatch } = startPage(MemberRelationDetailOrCreatePage, { buyerId: 3001, relationId: 0 });
  counter.answer('retail_home_channel/openModal', {});
  await dispatch(Action.openMember());
  await dispatch(Action.deleteMemberRelation());
  expect(await counter.sent('korvex.customer.basic/1.0.0/get')).toEqual([]);
  expect(await counter.sent('korvex.retail.scrm.delete.customerRelation/1.0.0')).toEqual([]);
  // The one toast comes from the delete; openMember gives up silently.
  expect(await counter.toasts()).toEqual(['会员信息异常请重新进入']);
});

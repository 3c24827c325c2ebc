import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { MemberEditPage } from './member_edit_page';
import { MemberEditAction } from './member_edit_state';

it('says where to look for a new member of whom no answer has come', async () => {
  const counter = demoHost();
  counter.lose('korvex.retail.api.scrm.member.bymobile.create/1.0.1');
  const page = startPage(MemberEditPage, { isCreateMember: 1, scene: '0', mobile: '13900139000' });
  await vi.waitFor(() => expect(page.state.items).not.toHaveLength(0));
  await expect(page.dispatch(MemberEditAction.savePhoneOnly())).rejects.toThrow('是否已办理，以会员列表为准');
  expect(await counter.sent('retail_member_pad_channel/notify_member_info_created')).toEqual([]);
});

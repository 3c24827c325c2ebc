/*
 * Runs the whole page against a demo host whose answers can be lost, delayed, refused or failed,
 * and checks what the clerk is told and what the host is sent. The tests that save wait for the
 * rows first, because these come from a load that starts with the page.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { members } from '@/counter/shop/member/members';
import { startPage } from '@/toolkit/page_store';
import { MemberEditPage } from './member_edit_page';
import { MemberEditAction } from './member_edit_state';

const LEVELS = 'korvex.retail.scrm.level.shoplist.app.get/1.0.0';
const FORM = 'korvex.scrm.level.group.get/1.0.0';

// Without an answer nobody knows whether the member exists, so the message points to the member
// list and the host gets no news of a creation.
it('says where to look for a new member of whom no answer has come', async () => {
  const counter = demoHost();
  counter.lose('korvex.retail.api.scrm.member.bymobile.create/1.0.1');
  const page = startPage(MemberEditPage, { isCreateMember: 1, scene: '0', mobile: '13900139000' });
  await vi.waitFor(() => expect(page.state.items).not.toHaveLength(0));
  await expect(page.dispatch(MemberEditAction.savePhoneOnly())).rejects.toThrow('是否已办理，以会员列表为准');
  expect(await counter.sent('retail_member_pad_channel/notify_member_info_created')).toEqual([]);
});

// The notice to the host comes on top of the save: when it fails, the success toast is still the
// one toast shown.
it('saves a member also when the host does not take the news of it', async () => {
  const counter = demoHost();
  const page = startPage(MemberEditPage, { buyerId: String(members.rows[0]?.id), scene: '2' });
  await vi.waitFor(() => expect(page.state.items).not.toHaveLength(0));
  counter.fail('retail_member_pad_channel/notify_member_info_updated');
  await page.dispatch(MemberEditAction.updateMember());
  expect(await counter.toasts()).toEqual(['更新成功']);
});

it('asks for levels and form side by side, and says all the same where there are no levels', async () => {
  const counter = demoHost();
  const open = () => startPage(MemberEditPage, { isCreateMember: 1, scene: '0' });
  // Far longer than `waitFor` waits by default, so the form request can be seen in time only if it
  // does not wait for the levels.
  counter.delay(LEVELS, 5000);
  open();
  await vi.waitFor(async () => expect(await counter.sent(FORM)).toHaveLength(1));

  // Both go wrong at once here, and the missing levels win: their toast is shown and the refused
  // form leaves no error.
  counter.refuse(FORM, { code: 500, message: '系统繁忙' });
  counter.answer(LEVELS, []);
  const page = open();
  await vi.waitFor(() => expect(page.state.form.isLoading).toBe(false));
  expect(await counter.toasts()).toEqual(['请去PC端添加等级卡']);
  expect(page.state.form.error).toBeNull();
});

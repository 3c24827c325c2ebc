/*
 * Covers the pages for members, their relations to others, and the tags shown at the till. The
 * tests fill in the app's forms, answer the host's own dialogs through the page, and compare what
 * the server and the host were sent. Refusals and changed replies are set up before the step that
 * meets them. Some tests open a page again at the end, to see what was really saved.
 */
import type { FrameLocator } from '@playwright/test';
import { answer, button, expect, lastSent, test } from './counter';

const CREATE = 'korvex.retail.api.scrm.member.bymobile.create/1.0.1';
const UPDATE = 'korvex.retail.trade.scrm.customer.update/1.0.1';
const RELATIONS =
  'korvex.retail.retailRelationAttributeConfigService.query.queryRelationInfoAndConfigInfo/1.0.0';
const CHEN_JING = 3001;

const field = (app: FrameLocator, name: string) => app.getByRole('textbox', { name, exact: true });
/** A row whose value is chosen, by its title. */
const row = (app: FrameLocator, title: string) => app.getByRole('button', { name: new RegExp(`^${title}`) });

test('a new member is made once at the till, and the host goes on with him', async ({
  page,
  counter,
  app,
}) => {
  void counter.open('//member/member_edit_page', { isCreateMember: 1, scene: '0', showShoppingGuide: 1 });
  await row(app, '导购').click();
  await answer(page, '周安');
  await button(app, '区号 +86').click();
  // The keyboard covers part of the screen, and the search field has to stay visible above it.
  await counter.keyboard({ is_show: true, height: 400 });
  await expect(field(app, '搜索区号/地区')).toBeInViewport();
  await field(app, '搜索区号/地区').fill('852');
  await button(app, '中国香港 +852').click();
  await field(app, '手机号').fill('61234567');
  await button(app, '立即办理').click();
  await expect(app.getByText('请输入姓名（必填）').last()).toBeVisible();
  // Ten Chinese characters count as 20 and are over the limit of 18. The nine that are filled in
  // later count as exactly 18 and pass.
  await field(app, '姓名').fill('一二三四五六七八九十');
  await field(app, '邮箱').fill('a@example.com');
  await button(app, '立即办理').click();
  await expect(app.getByText('会员名称不能超过9个汉字或18个字符')).toBeVisible();
  // Neither the missing name nor the long one got as far as the server.
  expect(await counter.sent(CREATE)).toEqual([]);

  await field(app, '姓名').fill('一二三四五六七八九');
  // Two clicks 100 ms apart have to make one member.
  await button(app, '立即办理').dblclick({ delay: 100 });
  await expect(button(app, '立即办理')).toBeHidden();
  await lastSent(counter, CREATE).toMatchObject({
    mobile: '61234567',
    country_code: '+852',
    gender: 'MALE',
    sales_id: '5002',
    level: '1',
  });
  // The host is told the gender as '1', where the server was sent 'MALE'.
  const told = { scene: '0', gender: '1', name: '一二三四五六七八九' };
  await lastSent(counter, 'retail_member_pad_channel/notify_member_info_created').toMatchObject(told);
  expect(await counter.sent(CREATE)).toHaveLength(1);
});

test('the phone number alone will do, and the host hears of it after the tip', async ({
  page,
  counter,
  app,
}) => {
  void counter.open('//member/member_edit_page', { isCreateMember: 1, scene: '0', mobile: '13900139000' });
  // The balance is in hundredths of a yuan: 10,000 becomes the 100.0元 of the tip.
  await counter.answer(CREATE, { mobilePhone: '13900139000', kqUid: 1, neededStoreBalance: 10_000 });
  await button(app, '仅保存手机号').click();
  const tip = page.getByRole('dialog', { name: '充值 100.0元，即可解锁会员权益' });
  await expect(tip).toBeVisible();
  const told = () => counter.sent('retail_member_pad_channel/notify_member_info_created');
  // The member is made already, but the host isn't told while the tip is open. Going back closes
  // the tip, and then the one message goes out.
  expect(await told()).toEqual([]);
  await counter.back();
  await expect.poll(told).toHaveLength(1);
});

test('what is changed and taken away is saved, and nothing else', async ({ page, counter, app }) => {
  const args = { buyerId: String(CHEN_JING), scene: '2' };
  // Refused before the page opens, so that its first load fails and 刷新 has to bring up the member.
  await counter.refuse('korvex.retail.scrm.customer.assets.combination.get/1.0.0', {
    code: 500,
    message: '系统繁忙',
  });
  const closed = counter.open('//member/member_edit_page', args);
  await expect(app.getByText('网络错误，请刷新')).toBeVisible();
  await button(app, '刷新').click();
  await expect(field(app, '手机号')).toBeDisabled();
  // The first tap on the birthday gets an answer without a date, the second is cancelled. Neither
  // may touch the birthday, which is still 1990-05-06 when the page is opened again.
  await counter.answer('retail_member_pad_channel/get_date_from_picker', {});
  await row(app, '生日').click();
  await row(app, '生日').click();
  await answer(page, '取消');
  // Both hobbies are ticked at first, so these clicks take them away. At the end no checkbox is
  // ticked.
  for (const hobby of ['烘焙', '阅读']) await app.getByRole('checkbox', { name: hobby }).click();
  await row(app, '权益卡').click();
  await answer(page, '移除 亲子卡');
  await row(app, '备注').click();
  const remark = app.getByPlaceholder('输入备注信息');
  await remark.fill('好'.repeat(201));
  await button(app, '确定').last().click();
  await expect(app.getByText('备注不能超过200个字')).toBeVisible();
  // 200 characters are still allowed, 201 are not.
  await remark.fill('好'.repeat(200));
  await button(app, '确定').last().click();
  await expect(remark).toBeHidden();

  await counter.refuse(UPDATE, { code: 500, message: '系统繁忙' });
  await button(app, '确定').click();
  await expect(app.getByText('系统繁忙')).toBeVisible();
  // The first save was refused, and the page keeps what was entered, so a second press is enough.
  await button(app, '确定').click();
  const told = await closed;
  expect(told).toMatchObject({ scene: '2', name: '陈静', mobile: '13800138000' });
  // The host gets one message, after the save that succeeded, and it equals the result the page
  // closes with.
  expect(await counter.sent('retail_member_pad_channel/notify_member_info_updated')).toEqual([told]);

  void counter.open('//member/member_edit_page', args);
  await expect(row(app, '生日')).toContainText('1990-05-06');
  await expect(row(app, '权益卡')).toContainText('请选择权益卡');
  await expect(row(app, '备注')).toContainText('好'.repeat(200));
  await expect(app.getByRole('checkbox', { checked: true })).toHaveCount(0);
  await expect(app.getByRole('radio', { name: '女' })).toBeChecked();
});

test('a relation is made, changed and deleted', async ({ page, counter, app }) => {
  const relations = () => app.getByRole('button', { name: /同事|朋友/ });
  void counter.open('//member/member_relation_list', { buyerId: CHEN_JING });
  await expect(app.getByText('无客户关系')).toBeVisible();
  await button(app, '添加').click();
  await button(app, '保存').click();
  await expect(app.getByText('请选择会员').last()).toBeVisible();
  await row(app, '会员').click();
  await page.getByRole('button', { name: /王海涛/ }).click();
  await button(app, '保存').click();
  await expect(app.getByText('请选择客户关系')).toBeVisible();
  // Chooses the relation and saves, for a new one as well as for one that is changed.
  const chooseRelation = async (name: string) => {
    await row(app, '关系').click();
    await app.getByRole('option', { name }).click();
    await button(app, '保存').click();
  };
  await chooseRelation('朋友');
  await expect(relations()).toHaveText('朋友王海涛');

  await relations().click();
  await chooseRelation('同事');
  await expect(relations()).toHaveText('同事王海涛');
  const ids = (await counter.sent('korvex.retail.scrm.add.customerRelation/1.0.0')) as { id?: number }[];
  // Making and changing use the same call. The first request has no id and makes a relation, the
  // second carries one and changes it.
  expect(ids.map(({ id }) => id === undefined)).toEqual([true, false]);

  await relations().click();
  // The call itself succeeds, but its answer is false. The page has to take that as a failure and
  // keep the relation, so that it can be deleted with the next press.
  await counter.answer('korvex.retail.scrm.delete.customerRelation/1.0.0', false);
  await button(app, '删除').click();
  await expect(app.getByText('删除失败')).toBeVisible();
  await button(app, '删除').click();
  await expect(app.getByText('无客户关系')).toBeVisible();
});

test('a related person has a birthday in both calendars', async ({ page, counter, app }) => {
  void counter.open('//member/relation_person_list', { buyId: 3003 });
  const child = row(app, '孩子');
  await expect(child).toContainText('生日 09-01');
  await child.click();
  await expect(app.getByText('07-22')).toBeVisible();
  await row(app, '生日').last().click();
  // Confirming the picker changes the birthday in the form, but the form is left without saving,
  // so the list still shows 09-01.
  await button(app, '确定').click();
  await expect(row(app, '生日').last()).not.toContainText('09-01');
  await button(app, '返回').last().click();
  await expect(child).toContainText('生日 09-01');
  await child.click();
  await button(app, '删除').click();
  await answer(page, '确定');
  await expect(app.getByText('暂无关系人')).toBeVisible();
});

test('a related person whom the server has no id for is not changed: the page adds one', async ({
  counter,
  app,
}) => {
  await counter.alter('korvex.scrm.relationPersonService.query.getRelationPersonInfo/1.0.0', (reply) => {
    // Without this id the server couldn't tell whom to change, so the page opens for a new person
    // and offers no 删除.
    delete reply[0].relation_user_id;
  });
  void counter.open('//member/relation_person_list', { buyId: 3003 });
  await row(app, '孩子').click();
  await expect(app.getByText('添加关系人')).toBeVisible();
  await expect(button(app, '删除')).toBeHidden();
});

test('the relations that the shop offers are asked for until there are some, and the chosen one is ticked', async ({
  counter,
  app,
}) => {
  let areMade = false;
  await counter.alter(RELATIONS, (reply) => {
    // Until `areMade` is set there is no list at all, which the loop below takes as an empty one.
    // Afterwards the relations come without their preset ids, so the chosen one has to be
    // recognised by something else.
    if (!areMade) reply.multi_relation_person_list = null;
    for (const relation of reply.multi_relation_person_list ?? []) delete relation.preset_relation_id;
  });
  void counter.open('//member/add_relation_person', { buyId: 3003 });
  await row(app, '关系人').click();
  await expect(app.getByText('没有包含生日资料项的模板')).toBeVisible();
  areMade = true;
  // The second tap asks again, so the empty answer from before wasn't kept.
  await row(app, '关系人').click();
  await expect(app.getByRole('option', { selected: false })).toHaveCount(4);
  await app.getByRole('option', { name: '爸爸' }).click();
  await row(app, '关系人').click();
  await expect(app.getByRole('option', { selected: true })).toHaveText(['爸爸']);
});

test('two groups of tags show at the till, and no more', async ({ counter, app }) => {
  const LOAD = 'korvex.scrm.tagCategory.query.page/1.0.0';
  await counter.refuse(LOAD, { code: 500, message: '系统繁忙' });
  const closed = counter.open('//member/tag_display_setting');
  await expect(app.getByText('系统繁忙')).toBeVisible();
  // Until the tags are loaded there is nothing to confirm, and the button stays disabled.
  await expect(button(app, '确定')).toBeDisabled();
  await button(app, '重试').click();
  const atTill = (name: string) => app.getByRole('checkbox', { name: new RegExp(`^${name} 在收银页`) });
  await atTill('家庭情况').click();
  await expect(app.getByText('收银页最多展示2个')).toBeVisible();
  await expect(atTill('家庭情况')).not.toBeChecked();
  // Two groups are on already, so a third is refused. Switching one off makes room for 家庭情况.
  await atTill('消费习惯').click();
  await atTill('家庭情况').click();
  await button(app, '确定').click();
  const { tagSetting } = (await closed) as { tagSetting: { display_in_order: boolean }[] };
  // Two of the four are on, the most that is allowed.
  expect(tagSetting.map((tag) => tag.display_in_order)).toEqual([false, true, true, false]);
  const sent = await counter.sent('korvex.scrm.tagCategory.update.displayConfig/1.0.0');
  // The server is sent the same list that the host gets when the page closes, in one request.
  expect(sent).toEqual([{ tag_category_display_update_req_d_t_o_list: tagSetting }]);
});

/*
 * Runs the group page against a demo host whose answers a test can queue, lose, refuse or delay.
 * Each test starts the page, dispatches actions to it, and then reads the page's state and what
 * the host was sent. Queued dialog answers stand for what the clerk types. Two kinds of trouble
 * count most here: names that must be asked for again, and marks that must outlast a late list.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { KQToastAlignment } from '@/qelkitplugins_ui/components/toast/native_toast';
import { startPage } from '@/toolkit/page_store';
import { GroupListPage } from './group_list_page';
import { GroupListAction } from './group_list_state';

const CREATE = 'korvex.retail.product.biz.category.create/1.0.0';
const LIST = 'korvex.retail.product.category.biz.querycategories/1.0.0';
const DIALOG = 'qelkitplugins_ui/showInputDialogView';

it('asks again for a name that it cannot take, and then marks the first choice', async () => {
  const counter = demoHost();
  const page = startPage(GroupListPage, { categoryId: 6002 });
  await expect.poll(() => page.state.list.value).toHaveLength(3);
  page.dispatch(GroupListAction.select(6003));
  // One character over the limit of 20.
  const long = '一'.repeat(21);
  // The host takes the group but its answer is lost, so the first 特价 ends in doubt. The second one
  // is then refused as taken, which shows that the list was read again in between.
  counter.lose(CREATE);
  const typed = ['', long, '百货', '特价', '特价', '临期'];
  for (const inputText of typed) counter.answer(DIALOG, { clickedButtonTitle: '确定', inputText });
  await page.dispatch(GroupListAction.createNew());

  const dialogs = (await counter.sent(DIALOG)) as { inputText: string }[];
  // A dialog opens with what was typed last, so the expected texts are the answers moved on by
  // one: six dialogs, the first one empty.
  expect(dialogs.map(({ inputText }) => inputText)).toEqual(['', ...typed.slice(0, -1)]);
  expect(await counter.toasts()).toEqual([
    '请输入分组名',
    '分组名最多20字',
    '分组名已存在',
    expect.stringContaining('是否已保存，以列表为准'),
    '分组名已存在',
    '创建分组成功',
  ]);
  // In the middle the dialog would cover them.
  const toasts = await counter.sent('qelkitplugins_ui/showToast');
  expect(toasts).toEqual(toasts.map(() => expect.objectContaining({ alignment: KQToastAlignment.top })));
  await expect
    .poll(() => page.state.list.value?.map(({ name }) => name))
    .toEqual(['生鲜', '食品', '百货', '特价', '临期']);
  // 6003 was marked before the creation, yet the mark is back at 6002, the group that the page was
  // opened with.
  expect(page.state.chosen).toBe(6002);
});

it('keeps what is marked while the list comes with the group that was created', async () => {
  const counter = demoHost();
  const page = startPage(GroupListPage, { categoryId: 6002 });
  await expect.poll(() => page.state.list.value).toHaveLength(3);
  page.dispatch(GroupListAction.select(6001));
  counter.answer(DIALOG, { clickedButtonTitle: '确定', inputText: '特价' });
  // Keeps the list loading after the creation has ended, so that the clerk's next mark falls in
  // between.
  counter.delay(LIST, 200);
  await page.dispatch(GroupListAction.createNew());
  expect(page.state.list.isLoading).toBe(true);
  expect(page.state.chosen).toBe(6002);
  page.dispatch(GroupListAction.select(6003));
  await expect.poll(() => page.state.list.value).toHaveLength(4);
  expect(page.state.chosen).toBe(6003);
});

it('asks again for a name that may be taken now, also when the list fails', async () => {
  const counter = demoHost();
  const page = startPage(GroupListPage);
  await expect.poll(() => page.state.list.value).toHaveLength(3);
  counter.lose(CREATE);
  // With the list refused too, nobody can tell whether 特价 exists. The name must not be called
  // taken, so a second dialog comes, and cancelling it ends the loop with one toast.
  counter.refuse(LIST, { code: 500, message: '系统繁忙' });
  counter.answer(DIALOG, { clickedButtonTitle: '确定', inputText: '特价' });
  counter.answer(DIALOG, { clickedButtonTitle: '取消', inputText: '特价' });
  await page.dispatch(GroupListAction.createNew());
  expect(await counter.sent(DIALOG)).toHaveLength(2);
  expect(await counter.toasts()).toEqual([expect.stringContaining('是否已保存')]);
});

it('ignores a group that is named by a text', () => {
  demoHost();
  const page = startPage(GroupListPage, { categoryId: '6002' });
  expect(page.state.chosen).toBeNull();
});

/*
 * Drives the group page through its store against a demo host: the tests dispatch what a clerk
 * would do, then look at the rows, the requests sent and the toasts. Each page test begins with
 * open, which waits for the three groups and hands out helpers. Delays, losses and refusals are
 * set at the host before the request that they are to meet. The length limit of the name field is
 * tested by itself.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { caretAt } from '@/toolkit/text';
import { GroupEditPage } from './group_edit_page';
import { GroupEditAction, groups } from './group_edit_state';
import { atMost } from './group_name_field';

const GROUPS = 'korvex.retail.product.category.biz.querycategories/1.0.0';
const CREATE = 'korvex.retail.product.biz.category.create/1.0.0';
const RENAME = 'korvex.retail.product.categoryservice.update/1.0.0';
const DELETE = 'korvex.retail.product.categoryservice.delete/1.0.0';
const SORT = 'korvex.retail.product.biz.category.changeorder/1.0.0';

async function open() {
  const counter = demoHost();
  const page = startPage(GroupEditPage);
  await expect.poll(() => page.state.groupList.value).toHaveLength(3);
  // The helpers read page.state at each call, as a dispatch can replace the state.
  const rows = () => page.state.groupList.value ?? [];
  const names = () => rows().map(({ name }) => name);
  const row = (name: string) => rows().find((each) => each.name === name) ?? null;
  const type = (text: string) => {
    if (page.state.editing) page.state.editing.controller.text = text;
  };
  const add = (text: string) => {
    page.dispatch(GroupEditAction.preAdd());
    type(text);
  };
  // With a name, typing moves on to that row; without one, or with a name that no row has, it just
  // ends.
  const commit = (next: string | null = null) =>
    page.dispatch(GroupEditAction.commitEdit(next === null ? null : row(next)));
  return { counter, page, rows, names, row, type, add, commit };
}

it('keeps what is typed while an earlier name is refused late', async () => {
  const { counter, page, names, type, add, commit } = await open();
  counter.delay(CREATE, 30);
  add('水果');
  const refused = commit();
  counter.delay(CREATE, 60);
  add('特价');
  const created = commit();
  add('临期');
  await refused;
  // The refusal of 水果 takes away its row alone. The empty name at the end is the row of 临期: typed
  // text stays in the controller and reaches the row only with the commit.
  expect(names()).toEqual(['生鲜', '食品', '百货', '特价', '']);
  await created;
  await commit();
  expect(names()).toEqual(['生鲜', '食品', '百货', '特价', '临期']);

  // The second name is another change of the same group.
  commit('特价');
  type('今日特价');
  await commit();
  // One creation each for 水果, 特价 and 临期; the later change of 特价 goes out as a rename, since the
  // row has its id by then.
  expect(await counter.sent(CREATE)).toHaveLength(3);
  expect(await counter.sent(RENAME)).toMatchObject([{ name: '今日特价' }]);
  expect(page.state.groupList.value?.every(({ isWaiting }) => !isWaiting)).toBe(true);
});

it('takes a group whose answer got lost for made', async () => {
  const { counter, page, names, add, commit } = await open();
  counter.lose(CREATE);
  add('特价');
  await commit();
  // Nothing waits for the list: the clerk can leave.
  expect(page.state.groupList.isLoading).toBe(true);
  await expect.poll(names).toEqual(['生鲜', '食品', '百货', '特价']);
  // The reloaded list holds this name already, so the second try is refused before any request:
  // still four rows and one creation.
  add('特价');
  await commit();
  expect(names()).toHaveLength(4);
  expect(await counter.sent(CREATE)).toHaveLength(1);
});

it('says that a group may have been made, and not why the list fails after that', async () => {
  const { counter, page, add, commit } = await open();
  counter.lose(CREATE);
  // Set after open has loaded the list, so it meets the reload that follows the lost answer.
  counter.refuse(GROUPS, { code: 500, message: '系统繁忙' });
  add('特价');
  await commit();
  // The commit does not wait for the reload, so the toasts are counted only after that has ended.
  await expect.poll(() => page.state.groupList.isLoading).toBe(false);
  expect(await counter.toasts()).toEqual([expect.stringContaining('是否已保存')]);
});

it('refuses a name that is taken or empty, and then goes by what the field shows', async () => {
  const { counter, page, names, type, add, commit } = await open();
  for (const name of ['百货', '  ']) {
    commit('生鲜');
    type(name);
    await commit();
  }
  add(' ');
  // The blank new row goes without a toast while typing moves on to 生鲜, whose unchanged name then
  // sends nothing.
  await commit('生鲜');
  await commit();
  expect(names()).toEqual(['生鲜', '食品', '百货']);
  expect(await counter.toasts()).toEqual(['分组已存在', '分组名称不可为空']);
  expect(await counter.sent(RENAME)).toEqual([]);

  commit('生鲜');
  type('生 鲜');
  // The rename passes the page's own checks and is refused by the server, so the old name has to
  // come back.
  counter.refuse(RENAME, { code: 500, message: '系统繁忙' });
  await commit();
  expect(names()).toEqual(['生鲜', '食品', '百货']);

  // Who leaves has done typing.
  commit('生鲜');
  type('生 鲜');
  await page.dispatch(GroupEditAction.leave());
  expect(names()).toEqual(['生 鲜', '食品', '百货']);
});

// In the second case the pasted text has six places, two for each rare character. A cut after
// three would leave half of the first one, so that half goes too and two places remain.
it.each([
  ['水果鲜花', '水果鲜'],
  ['水果𩽾𩾌', '水果'],
])('cuts a pasted %s to at most three places: %s', (pasted, kept) => {
  const caretAtEnd = (text: string) => ({ text, selection: caretAt(text.length) });
  const formatter = atMost(3, () => {});
  expect(formatter.formatEditUpdate(caretAtEnd(''), caretAtEnd(pasted))).toEqual(caretAtEnd(kept));
});

it('leaves a group its name that another one has, too', async () => {
  const { counter, page, names, commit } = await open();
  counter.alter(GROUPS, (groups) => {
    groups[1].name = groups[0].name;
  });
  await page.dispatch(groups.reload());
  // Typing begins in the first of the two rows and ends unchanged, which has to pass although the
  // other row has the same name.
  commit('生鲜');
  await commit();
  expect(names()).toEqual(['生鲜', '生鲜', '百货']);
  expect(await counter.toasts()).toEqual([]);
  expect(await counter.sent(RENAME)).toEqual([]);
});

it('deletes a name that is being typed without a request, and a group with one', async () => {
  const { counter, page, names, row, add } = await open();
  // Said before the dialog is there, as the dispatch below ends only after the dialog has been
  // answered.
  counter.press('删除');
  add('特价');
  const typed = page.state.editing?.of;
  if (typed) await page.dispatch(GroupEditAction.delet(typed));
  expect(page.state.editing).toBeNull();
  expect(await counter.sent(CREATE)).toEqual([]);

  counter.press('删除');
  const food = row('食品');
  if (food) await page.dispatch(GroupEditAction.delet(food));
  expect(await counter.sent(DELETE)).toEqual([{ id: 6002 }]);
  // 未分类 was not in the list before: it comes with the reload after the deletion.
  expect(names()).toEqual(['生鲜', '百货', '未分类']);
});

it('puts a group back when its new place is refused', async () => {
  const { counter, page, names } = await open();
  await page.dispatch(GroupEditAction.resort({ oldIndex: 2, newIndex: 0 }));
  expect(names()).toEqual(['百货', '生鲜', '食品']);
  counter.refuse(SORT, { code: 500, message: '系统繁忙' });
  await page.dispatch(GroupEditAction.resort({ oldIndex: 0, newIndex: 2 }));
  expect(names()).toEqual(['百货', '生鲜', '食品']);
  // The second move starts from 6003, 6001, 6002: going from 0 to 2 names 6002, the row at the new
  // place, and the side after it.
  expect(await counter.sent(SORT)).toMatchObject([
    { category_id: 6003, target_id: 6001, offset: -1 },
    { category_id: 6003, target_id: 6002, offset: 1 },
  ]);
});

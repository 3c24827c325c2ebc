/*
 * These tests fill in the forms for label, sub-ticket and receipt rules, save them, and compare
 * the requests with what was ticked. The menu belongs to the page around the app, so `menu`
 * searches `page`, whereas `row` and `choose` work on the form within `app`. Most saves are
 * followed by a wait until the save button is gone; only then is the form closed and the next page
 * opened. Rules that one step creates are edited by a later step of the same test, so the order of
 * the steps matters.
 */
import type { FrameLocator, Page } from '@playwright/test';
import { answer, button, expect, lastSent, leave, test } from './counter';

const menu = (page: Page, name: string) =>
  page.getByRole('navigation').getByRole('button', { name, exact: true });

const CREATE = 'korvex.retail.peripheral.create.printrule/1.0.0';
const UPDATE = 'korvex.retail.peripheral.update.printrule/1.0.0';

/** A row of the form, with what it says at its right. */
const row = (app: FrameLocator, title: string) => button(app, new RegExp(`^\\*?\\s*${title}(\\s|$)`));

/** Opens a row's list, and leaves only these ticked. */
async function choose(app: FrameLocator, title: string, ...wanted: string[]) {
  await row(app, title).click();
  const dialog = app.getByRole('dialog');
  // Read once, before anything is tapped: both loops compare with this first state. With A and B
  // ticked and B and C wanted, A is tapped off, C is tapped on, and B is left alone.
  const ticked = await dialog.getByRole('checkbox', { checked: true }).allInnerTexts();
  for (const name of ticked)
    if (!wanted.includes(name)) await dialog.getByText(name, { exact: true }).click();
  // A name that is given twice and wasn't ticked is tapped twice, which the step for the number of
  // copies makes use of.
  for (const name of wanted)
    if (!ticked.includes(name)) await dialog.getByText(name, { exact: true }).click();
  await button(app, '完成').click();
  // The next row can be tapped only when the dialog no longer covers it.
  await expect(dialog).toBeHidden();
}

test('labels print for chosen orders, by a template of the shop or of the system', async ({
  page,
  counter,
  app,
}) => {
  await menu(page, '标签打印规则').click();
  await app.getByRole('textbox', { name: '规则名' }).fill('杯贴');
  await choose(app, '打印来源', '网店订单', '三方外卖订单');
  await choose(app, '打印模板', '【自定义】奶茶杯贴（30 * 40）');
  await choose(app, '商品渠道', '网店商品分组');
  await choose(app, '取货方式', '堂食');
  // A single choice stays ticked when it is tapped again.
  await choose(app, '打印张数', '3张', '3张');
  await row(app, '打印设备').click();
  // A label rule offers a single printer, so the list must hold no other.
  await expect(app.getByRole('dialog').getByRole('checkbox')).toHaveCount(1);
  await app.getByRole('checkbox', { name: '标签机' }).click();
  await button(app, '完成').click();
  await button(app, '保存').dblclick({ delay: 60 });
  await expect(button(app, '保存')).toBeHidden();
  // The shop's own template is sent by its number, `9001`; the system's template in the update
  // below goes by a name instead.
  await lastSent(counter, CREATE).toMatchObject({
    copies: 3,
    scene: 'shopping-tag',
    is_default: 0,
    printer_ids: [3003],
    print_templates: ['9001'],
    config: { print_sources: [4, 14], pick_up_types: [3] },
    data_rel_list: [{ type: 0, data_id: 0, sub_data_id: 0, data_type: 1 }],
  });

  // With a `ruleId` the same form opens an existing rule, and saving it sends an update.
  void counter.open('//device/tag_print_rule_add', { ruleId: 7041 });
  await choose(app, '打印模板', '【默认】价签（30 * 40）');
  await choose(app, '取货方式', '堂食');
  await button(app, '保存').click();
  await expect(button(app, '保存')).toBeHidden();
  // The page doesn't know the second kind of pick-up.
  const config = { pick_up_types: [3, 2] };
  // Arrays must agree in length and order, so the 2 has to be sent back behind the 3 that was
  // chosen here.
  await lastSent(counter, UPDATE).toMatchObject({ print_templates: ['shopping_tag_price'], config });
  // Still one: neither the double press above nor the update has created a second rule.
  expect(await counter.sent(CREATE)).toHaveLength(1);
});

test('sub-tickets print for goods of the shop’s channels, single goods among them', async ({
  page,
  counter,
  app,
}) => {
  // Set before the form opens, as the choice of templates below depends on what the form finds
  // then.
  await counter.set('use_standalone_subticket_template', '1');
  await menu(page, '分单打印规则').click();
  await app.getByRole('textbox', { name: '规则名' }).fill('后厨');
  await choose(app, '打印设备', '后厨小票机');

  await row(app, '美团商品').click();
  const tile = (name: string) => app.getByRole('dialog').getByRole('button', { name, exact: true });
  // The three goods are picked before, during and after a search. What was chosen earlier has to
  // survive each change of the list, hence the count of 3.
  await tile('海南香蕉').click();
  await app.getByPlaceholder('输入商品名称或条码').fill('红富士');
  await app.getByPlaceholder('输入商品名称或条码').press('Enter');
  await expect(tile('海南香蕉')).toBeHidden();
  await tile('红富士苹果').click();
  await app.getByRole('dialog').getByRole('button', { name: '取消' }).last().click();
  await tile('本地青菜').click();
  await button(app, '完成').click();
  await expect(row(app, '美团商品')).toContainText('已选3个商品');

  await choose(app, '商品渠道', '门店商品分组', '网店商品分组', '美团商品分组');
  await choose(app, '分单打印模版', '加餐模版');
  // The pattern ends with `$`: the shop's channel must be the only one left, since this template
  // hides the other two and the single goods.
  await expect(row(app, '商品渠道')).toHaveText(/门店渠道$/);
  await expect(row(app, '美团商品')).toBeHidden();
  await choose(app, '分单打印模版', '默认模版');
  // Going back to the default template restores the channels and the goods; they were only hidden,
  // not dropped.
  await expect(row(app, '商品渠道')).toHaveText(/门店渠道、网店渠道、美团渠道$/);
  await choose(app, '商品渠道', '门店商品分组', '美团商品分组');
  await expect(row(app, '美团商品')).toContainText('已选3个商品');

  await row(app, '分单类型').click();
  await app.getByRole('checkbox', { name: '汇总打印' }).click();
  await app.getByRole('radio', { name: '多份拆分' }).click();
  await button(app, '完成').click();
  await row(app, '预约设置').click();
  await app.getByRole('checkbox', { name: '到店自提' }).click();
  await button(app, '完成').click();
  await button(app, '保存').click();
  await expect(button(app, '保存')).toBeHidden();
  const single = { type: 2, sub_data_id: 0, data_type: 3 };
  // The whole list is compared, so exactly one rule may have been created. Its five relations are
  // the two channels still ticked, with type 0, and the three single goods, with type 2. The 15
  // was never entered: it comes with ticking 到店自提.
  await expect
    .poll(() => counter.sent(CREATE))
    .toMatchObject([
      {
        type: 2,
        scene: '',
        print_templates: ['separate-sub-receipt-v2', 'separate-total-receipt-v2'],
        config: { split_print_type: 2, self_take_before_print_time: 15 },
        data_rel_list: [
          { type: 0, data_id: 0, data_type: 0 },
          { type: 0, data_id: 0, data_type: 3 },
          { ...single, data_id: 800002 },
          { ...single, data_id: 800001 },
          { ...single, data_id: 800005 },
        ],
      },
    ]);

  await menu(page, '选择打印规则').click();
  await app.getByRole('radio', { name: '分单小票' }).click();
  // Polled, because the two messages are written one after the other: the first when the tab
  // begins to change, the second when it has arrived.
  await expect
    .poll(async () => (await counter.sent('retail_log_channel/info')).slice(-2))
    .toMatchObject([{ message: '当前选项卡正在切换到索引 1' }, { message: '选项卡切换到索引 1' }]);
  await button(app, '编辑后厨').click();
  await choose(app, '分单打印模版', '加餐模版');
  await button(app, '保存').click();
  await expect(button(app, '保存')).toBeHidden();
  // With the meal template only the shop's channel may be sent, although the rule was saved with a
  // second channel and three goods.
  await lastSent(counter, UPDATE).toMatchObject({
    print_templates: ['separate-meal-sub-receipt', 'separate-meal-total-receipt'],
    data_rel_list: [{ type: 0, data_type: 0 }],
  });
});

test('a receipt rule says where and when each receipt prints, in the new page and in the old one', async ({
  page,
  counter,
  app,
}) => {
  const summary = () => app.getByRole('button', { name: /自动打印/ }).first();
  const change = async () => {
    // The double press may open the settings only once: further down a single 返回 leads straight
    // back to the summary.
    await summary().dblclick({ delay: 60 });
    // The switch is toggled rather than set, so `change` has to start from the untouched settings
    // each time.
    await app.getByRole('switch', { name: '网店订单' }).click();
    await app.getByRole('button', { name: '增加' }).first().click();
    await button(app, '提交订单时打印').click();
    await row(app, '打印区域').click();
    const dialog = app.getByRole('dialog');
    await dialog.getByRole('button', { name: '包间(5)' }).click();
    // The group is opened first, so that this ticks its five tables.
    await dialog.getByRole('checkbox', { name: '全选' }).click();
    await button(app, '完成').click();
    await expect(row(app, '打印区域')).toContainText('B1、B2、B3、B4、B5');
  };
  await menu(page, '小票打印规则').click();
  await expect(app.getByRole('switch', { checked: true })).toHaveCount(13);
  await app.getByRole('textbox', { name: '规则名' }).fill('吧台');
  await choose(app, '打印设备', '后厨小票机');
  // Kept to show that 返回 throws the changes away.
  const before = await summary().innerText();
  await change();
  await button(app, '返回').click();
  await expect(summary()).toHaveText(before);
  // Done again from the start: had the first change stuck, there would now be three copies instead
  // of two, and the online orders would be on again.
  await change();
  // This saves the settings of one receipt; the save after the summary has been checked sends the
  // whole rule.
  await button(app, '保存').click();
  await expect(summary()).toContainText('自动打印 * 2张');
  await expect(summary()).not.toContainText('网店订单');
  await button(app, '保存').click();
  await expect(button(app, '保存')).toBeHidden();
  const ADD = 'korvex.retail.print.add.receiptRule/1.0.0';
  type Request = { print_rule_requests: { print_template: string; print_sources: number[] }[] };
  // Waits for the request, so that the list read next isn't empty.
  await lastSent(counter, ADD).toBeDefined();
  const [created] = (await counter.sent(ADD)) as Request[];
  // One request for each of the 13 switches counted above.
  expect(created?.print_rule_requests).toHaveLength(13);
  // The sources lack the 4 that the label rule sent among its own. The five tables go out as one
  // entry, with the group's number and `table_id` 0.
  expect(created?.print_rule_requests[0]).toMatchObject({
    copies: 2,
    print_time: 1,
    print_sources: [1, 6, 5, 3, 2, 14, 11, 15, 16, 18],
    table_rel_list: [{ group_id: 2, table_id: 0, type: 1 }],
  });

  await counter.set('newPrintFlow', false);
  await menu(page, '小票列表').click();
  await button(app, /^吧台/).click();
  await expect(app.getByRole('switch')).toHaveCount(7);
  await app.getByRole('textbox', { name: '规则名' }).fill('水吧');
  await button(app, '保存').click();
  await expect(button(app, /^水吧/)).toBeVisible();
  const [changed] = (await counter.sent('korvex.retail.print.update.receiptRule/1.0.0')) as Request[];
  // The old page shows 7 switches, yet the update must carry all 13 receipts as they were created.
  // The ones it doesn't show would otherwise be lost by a mere change of name.
  expect(changed?.print_rule_requests).toMatchObject(created?.print_rule_requests ?? []);
});

test('a receipt rule is deleted when the clerk is sure, and the server agrees', async ({
  page,
  counter,
  app,
}) => {
  const DELETE = 'korvex.retail.print.delete.receiptRule/1.0.0';
  const RULES = 'korvex.retail.peripheral.printrule.querypage/1.0.0';
  await menu(page, '小票列表').click();
  await button(app, /^外卖/).click();
  await button(app, '删除').click();
  await answer(page, '取消');
  // Answering 取消 must end the matter before anything is sent.
  expect(await counter.sent(DELETE)).toEqual([]);
  // The server's answer is no this once; the deletion further down goes through.
  await counter.answer(DELETE, false);
  await button(app, '删除').click();
  await answer(page, '确定');
  await expect(app.getByText('删除规则失败')).toBeVisible();
  // The rules move up once the list is there: until then nobody taps one for another.
  const loading = app.getByText('数据加载取中...');
  // Slows the reload of the rules that follows a deletion, so that the loading text can be caught.
  await counter.delay(RULES, 1000);
  await button(app, '删除').click();
  await answer(page, '确定');
  await expect(loading).toBeVisible();
  await expect(button(app, '删除')).toBeHidden();
  // The remaining rule is awaited first: it proves that the list is back, and the absence of the
  // other then means something.
  await expect(button(app, /^前台/)).toBeVisible();
  await expect(button(app, /^外卖/)).toBeHidden();
  // The page for choosing a rule must have forgotten the deleted one as well.
  await menu(page, '选择打印规则').click();
  await expect(app.getByRole('checkbox', { name: /^前台/ })).toBeVisible();
  await expect(app.getByRole('checkbox', { name: /^外卖/ })).toBeHidden();
  await button(app, '新建').click();
  // Leaving the form for a new rule loads the rules again, and this too has to be shown; the delay
  // must be set before leaving.
  await counter.delay(RULES, 1000);
  await leave(app, '新建小票规则');
  await expect(loading).toBeVisible();
});

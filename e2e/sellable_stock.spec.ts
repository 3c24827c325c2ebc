/*
 * Changes sellable stock from the goods list and from the page the till opens, and checks what is
 * sent, what the list shows afterwards and what the stock flow has booked. The tests of the list
 * begin with openStock, find goods by row, and scroll or search for those further down. Those of
 * the till keep the promise of counter.open, which gives the page's answer once it closes. The
 * stock flow is opened as a second witness, since a request alone does not prove what was booked.
 */
import type { FrameLocator, Locator, Page } from '@playwright/test';
import type { CounterCalls } from '../counter/counter_calls';
import { button, expect, test } from './counter';
import { search, type } from './fields';

const LIST = 'korvex.item.stock.page.query/1.0.0';
const SAVE = 'korvex.item.quick.update.batch/1.0.0';

const row = (app: FrameLocator, name: string) => app.getByRole('listitem').filter({ hasText: name });

async function openStock(counter: CounterCalls, app: FrameLocator) {
  void counter.open('//goods/shop_sellable_stock', {});
  await expect(row(app, '红富士苹果')).toBeVisible();
}

const searchGoods = (app: FrameLocator, text: string) => search(app, text, '商品名称/条码');

/** Scrolls on until something is there and can be tapped. */
async function scrollTo(page: Page, app: FrameLocator, wanted: Locator) {
  // The wheel acts on what is under the mouse, so the mouse has to be over the list first.
  await app.getByRole('listitem').first().hover();
  await expect(async () => {
    await page.mouse.wheel(0, 400);
    // The short timeout makes each miss cheap, so the next turn scrolls on. With a ratio of 1 the
    // whole element must be in view, or a tap could still have to scroll.
    await expect(wanted).toBeInViewport({ timeout: 50, ratio: 1 });
  }).toPass({ intervals: [100] });
}

test('a stock far down the list is changed in its place', async ({ page, counter, app }) => {
  await openStock(counter, app);
  const yoghurt = row(app, '草莓风味酸奶').getByRole('button', { name: /店铺可售库存/ });
  await scrollTo(page, app, yoghurt);
  await yoghurt.tap();
  await button(app, '7').tap();
  await button(app, '确定').tap();
  await expect(app.getByText('更新库存成功')).toBeVisible();
  // The list must not jump back to its top after saving.
  await expect(yoghurt).toBeInViewport();
  await expect(yoghurt).toContainText('7');
  expect(await counter.sent(SAVE)).toMatchObject([
    { update_type: 2, stock_operate_source: 18, sku_list: [{ stock_num_str: '7' }] },
  ]);
  void counter.open('//stock/stock_flow', { skuNo: 'S800042' });
  // The flow shows the difference beside the new stock: a change of -13 that leaves 7 means there
  // were 20.
  await expect(app.getByRole('listitem').first()).toContainText(/-13 杯.*7 杯/);
});

test('who leaves the keypad opens no other with the same tap', async ({ counter, app }) => {
  await openStock(counter, app);
  await row(app, '红富士苹果')
    .getByRole('button', { name: /店铺可售库存/ })
    .tap();
  await button(app, '取消').tap();
  await expect(button(app, '取消')).toBeHidden();
});

test('of many SKUs only what was entered is saved, whatever is sold meanwhile', async ({ counter, app }) => {
  await openStock(counter, app);
  await searchGoods(app, '棉袜');
  await row(app, '棉袜')
    .getByRole('button', { name: /店铺可售库存/ })
    .dblclick();
  const dialog = app.getByRole('dialog');
  const sku = (name: string) => dialog.getByRole('listitem').filter({ hasText: name });
  await expect(sku('棉袜 白色').getByLabel('数量')).toHaveValue('42');
  await button(app, '保存').click();
  await expect(app.getByText('没有任何库存改动')).toBeVisible();

  // Two pieces are lost in another page while the dialog stays open below with the old 42.
  void counter.open('//stock/shotcut/loss_out_order_create', { skuNo: 'S800158' });
  await expect(app.getByText('报损数量')).toBeVisible();
  for (const _ of [1, 2]) await button(app, '增加').last().click();
  await button(app, '确定').click();
  await expect(app.getByText('报损数量')).toBeHidden();

  await type(app, sku('棉袜 黑色').getByLabel('数量'), '5');
  await button(app, '保存').click();
  await expect(dialog).toBeHidden();
  await expect(app.getByText('更新库存成功')).toBeVisible();
  // One request with one SKU. Had the white socks been sent along with the 42 still known to the
  // dialog, the loss would have been undone; instead they stand at 40 below.
  expect(await counter.sent(SAVE)).toMatchObject([{ sku_list: [{ sku_id: 800159, stock_num_str: '5' }] }]);
  await row(app, '棉袜')
    .getByRole('button', { name: /店铺可售库存/ })
    .click();
  await expect(sku('棉袜 白色').getByLabel('数量')).toHaveValue('40');
  await expect(sku('棉袜 黑色').getByLabel('数量')).toHaveValue('5');
});

test('ticked goods are printed, and a search leaves the chosen kind of goods', async ({
  page,
  counter,
  app,
}) => {
  await openStock(counter, app);
  for (const name of ['精酿啤酒', '海盐苏打饼干']) {
    const goods = app.getByRole('button', { name: new RegExp(name) });
    await scrollTo(page, app, goods);
    // A click on goods ticks them, and the first tick has to last while the list is scrolled on to
    // the second.
    await goods.click();
  }
  await expect(app.getByText('已选 2')).toBeVisible();
  await button(app, '打印').click();
  await app.getByRole('dialog').getByRole('button', { name: '打印' }).click();
  await expect(app.getByText('打印指令已推送')).toBeVisible();
  const paper = page.getByRole('article', { name: '商品库存' });
  await expect(paper).toContainText('精酿啤酒 330ml');
  await expect(paper).toContainText('海盐苏打饼干');

  await button(app, '查看渠道库存比例').click();
  await expect(app.getByRole('listitem').filter({ hasText: '网店' }).last()).toContainText(/50%.*不共享/s);
  await button(app, '确定').click();

  await button(app, '商品类型').click();
  await app.getByText('实物商品', { exact: true }).click();
  await button(app, '扫码').click();
  await expect.poll(() => counter.camera('6907120000207')).toBe(true);
  await expect(app.getByRole('listitem')).toHaveText([/海盐苏打饼干/]);
  await expect(button(app, /^全选/)).toBeHidden();
  // The scanned code becomes the keyword and the chosen kind stays in the request, so the search
  // narrows it and does not replace it.
  expect((await counter.sent(LIST)).at(-1)).toMatchObject({ keyword: '6907120000207', item_types: [0] });
  await button(app, '取消').click();
  await expect(row(app, '红富士苹果')).toBeVisible();
  await expect(button(app, '实物商品')).toBeVisible();
  expect((await counter.sent(LIST)).at(-1)).toMatchObject({ item_types: [0], is_virtuals: [0] });
});

/** The apples, as the till names them. */
const apples = { channelItemId: '6700001', channelId: 1 };

test('the till has a stock corrected', async ({ counter, app }) => {
  const closed = counter.open('//goods/shop_stock_edit', apples);
  const figure = app.getByLabel('数量');
  await expect(figure).toHaveValue('42.5');
  const enter = async (text: string) => {
    // One press for each character there was at the start: '42.5' takes four. The value is read
    // once, before the first press.
    for (const _ of await figure.inputValue()) await button(app, '删除').click();
    for (const key of text) await button(app, key).click();
  };
  await enter('0.5');
  await button(app, '减少').click();
  // One less than 0.5 stops at 0 and does not go below.
  await expect(figure).toHaveValue('0');
  await enter('');
  await expect(button(app, '增加')).toBeDisabled();
  await enter('40.25');
  // The second click must not save again, which the single entry in the requests below confirms.
  await button(app, '确定').dblclick({ delay: 120 });
  expect(await closed).toEqual({ success: true });
  expect(await counter.sent(SAVE)).toMatchObject([{ sku_list: [{ spot_stock_num_str: '40.25' }] }]);
  await openStock(counter, app);
  await expect(row(app, '红富士苹果')).toContainText('40.25');
});

test('the till has a loss reported, which is booked once', async ({ counter, app }) => {
  const closed = counter.open('//goods/shop_stock_edit', { ...apples, initialTab: 'lossStock' });
  // The amount starts at 1, so one press makes the 2 that the flow shows: 42.5 less 2 is 40.5.
  await button(app, '增加').click();
  for (const reason of ['质量问题', '试吃试用']) await button(app, reason).click();
  await counter.lose('korvex.item.stock.report.loss.add/1.0.0');
  await button(app, '确认报损').click();
  await expect(app.getByText('网络')).toBeVisible();
  await button(app, '确认报损').click();
  expect(await closed).toEqual({ success: true });
  void counter.open('//stock/stock_flow', { skuNo: 'S800001' });
  const flow = app.getByRole('listitem');
  await expect(flow.first()).toContainText(/报损.*-2 千克.*40.5 千克/);
  // The report was sent a second time after its answer was lost. Had both been booked, the second
  // entry would be a loss as well.
  await expect(flow.nth(1)).not.toContainText('报损');
});

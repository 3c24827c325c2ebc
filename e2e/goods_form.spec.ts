/*
 * Takes the goods form through a new goods entered by barcode, an existing one that is renamed,
 * and a number half hidden by the keypad. The first two tests go on to search the goods list, so
 * they check what was saved and not merely what the form still shows. The first and the last
 * depend on exact places on the screen, which `placeOf` measures before a finger goes there.
 */
import { afterDoubleTap, answer, button, expect, test } from './counter';
import { placeOf, search } from './fields';
import { hastyHand } from './hasty_hand';

const ADD = 'korvex.item.component.add.product/1.0.0';
/** Known everywhere, but not sold in this shop yet. */
const TEA = '6907129000017';

test('a clerk enters a new goods by its barcode, and the shop sells it', async ({ page, counter, app }) => {
  void counter.open('//goods/goods_manager_home', {});
  await button(app, '新建商品').click();
  const barcode = app.getByLabel('商品条码');
  // These two digits must give way to the scanned code; if the scan were appended, the field would
  // start with 6969.
  await barcode.pressSequentially('69');
  await counter.scan(TEA);
  await expect(barcode).toHaveValue(TEA);
  await expect(app.getByLabel('商品名称')).toHaveValue('');
  await barcode.press('Enter');
  await expect(app.getByLabel('商品名称')).toHaveValue('高山乌龙茶');
  await expect(button(app, '图片 2')).toBeVisible();

  await button(app, '计重').click();
  await app.getByRole('button', { name: /^价格/ }).click();
  const keypad = app.getByRole('dialog', { name: '数字键盘' });
  // Spreading a string gives its characters, so '12.5' becomes the keys 1, 2, . and 5. Their
  // places are measured while the keypad is open, since the hasty hand taps coordinates and does
  // not look for a button.
  const keys = (...names: string[]) =>
    Promise.all(names.map((name) => placeOf(keypad.getByRole('button', { name, exact: true }))));
  const stock = await placeOf(app.getByText('库存 (kg)'));
  const [price, weight] = [await keys(...'12.5'), await keys(...'2.01', '确定')];
  // Price, two taps on the stock, a scan, Enter and weight follow without waiting for the page.
  // The row checked at the end must read 12.50 and 2.010, so no digit may slip into the other
  // field or get lost.
  await hastyHand(app)(...price, stock, stock, { scan: TEA }, 'Enter', ...weight);
  await app.getByRole('button', { name: /^分组/ }).click();
  await button(app, '新建分组').click();
  await page.getByRole('dialog').getByRole('textbox').fill('茶叶');
  await answer(page, '确定');
  await app.getByRole('radio', { name: '茶叶' }).click();
  await button(app, '保存').last().click();
  await expect(app.getByRole('button', { name: /^分组/ })).toContainText('茶叶');

  await afterDoubleTap();
  await counter.back();
  await answer(page, '继续新建');
  // The answer takes longer than the double click, so the second click comes while the first save
  // is still under way. Only one request may result.
  await counter.delay(ADD, 400);
  await button(app, '保存').dblclick({ delay: 60 });
  await expect(app.getByLabel('商品名称')).toBeHidden();
  await search(app, TEA);
  const row = app.getByRole('main').last().getByRole('listitem').filter({ hasText: '高山乌龙茶' });
  await expect(row).toContainText(/茶叶.*12\.50.*2\.010/);
  expect(await counter.sent(ADD)).toHaveLength(1);

  void counter.open('//stock/other_out_order_edit');
  await expect(app.getByText('确定出库')).toBeVisible();
  await counter.scan(TEA);
  await expect(app.getByText('共 1 种')).toBeVisible();
});

test('the apples keep their group, and are left without a question until they change', async ({
  page,
  counter,
  app,
}) => {
  void counter.open('//goods/goods_manager_home', {});
  // The filter is applied anew at each use. After the renaming no row contains this text any more,
  // which is why `apples` is expected to be hidden then.
  const apples = app.getByRole('main').last().getByRole('listitem').filter({ hasText: '红富士苹果' });
  await apples.getByRole('button', { name: '编辑' }).click();
  await expect(app.getByRole('button', { name: /^分组/ })).toContainText('水果');
  await button(app, '关闭').click();
  await expect(app.getByText('编辑商品')).toBeHidden();

  await afterDoubleTap();
  await apples.getByRole('button', { name: '编辑' }).click();
  await app.getByLabel('商品名称').fill('红富士大苹果');
  await counter.back();
  await answer(page, '继续编辑');
  await button(app, '保存').click();
  await expect(apples).toBeHidden();
  await search(app, '红富士大苹果');
  await expect(app.getByRole('listitem').filter({ hasText: '红富士大苹果' })).toContainText(/水果.*42\.500/);
});

test('a number that the keypad covers in part comes out of it when it is tapped', async ({
  counter,
  app,
}) => {
  void counter.open('//goods/sku_creats', {});
  for (const _ of [1, 2]) await button(app, '添加多规格').tap();
  await app.getByRole('button', { name: /^价格/ }).first().tap();
  await afterDoubleTap();
  const edge = (await app.getByRole('dialog', { name: '数字键盘' }).boundingBox())?.y ?? 0;
  const next = app.getByText(/^价格/).last();
  // Distance from the middle of the title up to the top edge of the keypad; it is negative once
  // the middle is covered.
  const above = async () => edge - (await placeOf(next))[1];
  // Scrolls by whatever is missing to 5 pixels. With the middle 40 below the edge, `above` is -40
  // and the page scrolls by 45.
  await next.evaluate((title, distance) => title.closest('main')?.scrollBy(0, distance), 5 - (await above()));
  expect(await above()).toBeCloseTo(5, 0);
  // Right after this scrolling, the browser may drop the next one.
  await afterDoubleTap();
  await next.tap({ force: true });
  // As far as from the middle of its row to the next one.
  await expect.poll(above).toBeGreaterThan(28);
});

/*
 * Checks two pages on which goods are chosen: one switches an attribute value off, the other
 * returns the chosen kind and number to its opener.
 */
import { button, expect, test } from './counter';

test('a value that can no longer be ordered stays off', async ({ counter, app }) => {
  // The promise of `open` is left alone here, because it brings the result of the page, as the
  // combo test below shows; waiting for it would block the steps that follow.
  void counter.open('//goods/attribute_edit', {});
  const pearls = app.getByRole('switch', { name: '珍珠' });
  await pearls.click();
  await button(app, '确定禁用').click();
  await expect(pearls).toHaveAttribute('aria-checked', 'false');
  const search = app.getByPlaceholder('请输入商品属性值名称');
  await search.fill('珍珠');
  await search.press('Enter');
  await expect(app.getByRole('switch')).toHaveCount(1);
  await button(app, '取消').click();
  await expect(app.getByRole('switch', { name: '椰果' })).toBeVisible();
  await expect(pearls).toHaveAttribute('aria-checked', 'false');
});

const sizes = { text: '尺码', subProperties: ['S', 'M'].map((text, index) => ({ dictId: index + 1, text })) };
/**
 * `s1` refers to a `dictId` of the sizes, so kind 11 is S, preferred but without stock, and kind
 * 12 is M.
 */
const shirt = {
  ...{ goodsId: 1, goodsName: '纯棉T恤', goodsPicture: '', showStepper: true, propModels: [sizes] },
  availableSkus: [
    { skuId: 11, s1: 1, s2: 0, s3: 0, defaultChoose: 1, stockNum: 0 },
    { skuId: 12, s1: 2, s2: 0, s3: 0, stockNum: 5000 },
  ],
};

test('the host gets the kind and the number that were chosen of a combo', async ({ counter, app, page }) => {
  const result = counter.open('//goods/combo_sku_select', shirt);
  // The one that the shop prefers is sold out.
  const medium = button(app, 'M');
  await expect(medium).toHaveAttribute('aria-pressed', 'true');
  // M is already chosen, so this click takes the choice back and confirming has to ask for a size.
  await medium.click();
  await button(app, '确定').click();
  await expect(app.getByText('请选择「尺码」').or(page.getByText('请选择「尺码」')).first()).toBeVisible();
  await medium.click();
  // The number starts at 1, and two additions make the 3 expected below.
  for (const _ of [1, 2]) await button(app, '增加').click();
  await expect(app.getByText('已选：M')).toBeVisible();
  await button(app, '确定').click();
  expect(await result).toMatchObject({ selectedSku: { skuId: 12 }, chooseNumber: 3 });
});

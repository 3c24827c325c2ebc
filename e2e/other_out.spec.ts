import { expect, test } from './counter';

const SEARCH = 'korvex.retail.product.spus/1.0.0/search';
const CREATE = 'korvex.retail.stock.create.otherout/1.0.0';

test('goods go out by taps, in lots and in several kinds', async ({ counter, app }) => {
  const button = (name: string | RegExp) => app.getByRole('button', { name, exact: true });
  const tile = (name: string) => app.getByRole('button', { name: new RegExp(`^${name}.*库存`) });
  void counter.open('//stock/other_out_order_edit');
  await expect(app.getByText('请添加商品')).toBeVisible();

  await button('百货').click();
  const box = app.getByPlaceholder('输入商品名称或条码');
  await box.fill('T恤');
  await box.press('Enter');
  await tile('纯棉T恤').click();
  const more = app.getByRole('button', { name: '增加' });
  await more.nth(1).click();
  await button('黑色').click();
  await more.nth(2).click();
  await button('白色').click();
  await expect(app.getByText('共 2 种，总数 2，合计零售金额 119.80 元')).toBeVisible();
  // What is scanned meanwhile is for nobody.
  await counter.scan('6907120000016');
  await button('确定').click();
  await expect(app.getByText('白色,M')).toBeVisible();
  await expect(tile('纯棉T恤')).toHaveAttribute('aria-pressed', 'true');

  // The category is still chosen after the search.
  await app.getByText('取消').click();
  await expect(button('百货')).toHaveAttribute('aria-pressed', 'true');
  const [, byCategory, byName, again] = await counter.sent(SEARCH);
  expect(byName).toMatchObject({ name_or_code: 'T恤' });
  expect(byName).not.toHaveProperty('category_ids');
  expect(again).toEqual(byCategory);

  await button('食品').click();
  await tile('鲜牛奶 950ml').click();
  await button(/NN2401/).click();
  await button(/NN2402/).click();
  await button('确定').click();
  await expect(app.getByText('共 3 种，总数 2')).toBeVisible();

  // Both lots have nothing yet: they are mended, or taken out, before anything is sent.
  await button('确定出库').click();
  const popup = app.getByText('以下 1 个商品存在异常，无法提交，请修改后再次提交');
  await expect(popup).toBeVisible();
  await more.nth(-2).click();
  await button('移除').last().click();
  await button('更新').click();
  await expect(popup).toBeHidden();
  expect(await counter.sent(CREATE)).toHaveLength(0);
  await button('确定出库').dblclick({ delay: 120 });
  await expect(app.getByText('确定出库')).toBeHidden();
  expect(await counter.sent(CREATE)).toMatchObject([
    { items: [{ stock_num_str: '1' }, { stock_num_str: '1' }, { lot_code: 'NN2401', stock_num_str: '1' }] },
  ]);
});

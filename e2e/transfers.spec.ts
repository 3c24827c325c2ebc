import type { FrameLocator } from '@playwright/test';
import { answer, button, expect, test } from './counter';
import { find, rows, tile } from './orders';

const LIST = '//stock/allot_order_display';
const CREATE = 'korvex.retail.stock.biz.stockallot.api.create/1.1.0';

const side = (app: FrameLocator, way: '出' | '入') => app.getByRole('button', { name: `调${way}仓库/门店` });
const radio = (app: FrameLocator, name: string) => app.getByRole('button', { name: new RegExp(`^${name}`) });

async function chooseStore(app: FrameLocator, way: '出' | '入', store: string) {
  await side(app, way).click();
  await app.getByRole('button', { name: `门店 青禾生活·${store}` }).click();
}

test('a transfer is asked for between two stores, and reviewed by the one that sends', async ({
  page,
  counter,
  app,
}) => {
  await counter.set('transferReview', 'byStore');
  void counter.open(LIST, {});
  await chooseStore(app, '出', '城西店');
  await radio(app, '申请调入').click();
  await expect(side(app, '出')).toContainText('城西店');
  await expect(side(app, '入')).toContainText('湖滨店');
  await radio(app, '按成本价').click();
  await app.getByRole('button', { name: '期望送达时间' }).click();
  await button(app, '下一步').click();

  // Nobody sends what he doesn't have.
  await find(app, '竹炭牙膏');
  await expect(tile(app, '竹炭牙膏')).toContainText('库存不足，不可选择');
  await find(app, '矿泉水');
  await tile(app, '矿泉水').click();
  await button(app, '瓶').click();
  await app.getByRole('dialog').getByText('箱', { exact: true }).click();
  await expect(app.getByRole('main').getByText('1箱=24瓶')).toBeVisible();
  await counter.lose(CREATE);
  await button(app, '提交').click();
  await expect(app.getByRole('alert')).toBeVisible();
  await button(app, '提交').click();
  await expect(rows(app).first()).toContainText('待审核');
  await expect(rows(app).nth(1)).toContainText('DB0002');

  await counter.set('store', 41002);
  void counter.open(LIST, {});
  await button(app, '关闭').click();
  await button(app, '审核驳回').click();
  await page.getByRole('dialog').getByRole('textbox').fill('周末再说');
  await answer(page, '确定');
  await expect(app.getByText('驳回原因：周末再说').last()).toBeVisible();
});

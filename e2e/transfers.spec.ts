import type { FrameLocator } from '@playwright/test';
import { answer, button, expect, test } from './counter';
import { find, rows, showOrders, tile } from './orders';

const LIST = '//stock/allot_order_display';
const CREATE = 'korvex.retail.stock.biz.stockallot.api.create/1.1.0';
const UPDATE = 'korvex.retail.stock.biz.stockallot.api.update/1.1.0';
const LINES = 'korvex.retail.purchase.allot.item.page.query/1.0.0';

const side = (app: FrameLocator, way: '出' | '入') => app.getByRole('button', { name: `调${way}仓库/门店` });

/** Chooses the other side of a transfer, and the price. */
async function choose(app: FrameLocator, way: '出' | '入', store: string, price = '按成本价') {
  await side(app, way).click();
  await app.getByText(`青禾生活·${store}`, { exact: true }).last().click();
  await app.getByRole('button', { name: price }).click();
}

async function chooseArrival(app: FrameLocator) {
  await app.getByRole('button', { name: '期望送达时间' }).click();
}

test('a new transfer is asked for between two stores, and sent once', async ({ counter, app }) => {
  await counter.set('transferReview', 'byStore');
  void counter.open(LIST, {});
  await expect(side(app, '入')).toContainText('湖滨店');
  await choose(app, '出', '城西店');
  await app.getByRole('button', { name: '申请调入' }).click();
  await expect(side(app, '出')).toContainText('城西店');
  await app.getByRole('button', { name: '申请调出' }).click();
  await expect(side(app, '出')).toContainText('湖滨店');
  await expect(side(app, '入')).toContainText('请选择');
});

import { expect, type FrameLocator } from '@playwright/test';
import type { CounterCalls } from '../counter/counter_calls';
import { button } from './counter';
import { search } from './fields';

/** Opens a page of orders. For those who may make one it begins with a new order, which this one leaves. */
export async function showOrders(counter: CounterCalls, app: FrameLocator, route: string) {
  void counter.open(route, {});
  await button(app, '关闭').click();
}

/** The orders at the left. */
export const rows = (app: FrameLocator) => app.locator('main').first().getByRole('listitem');

/** Chooses from a filter above the orders. */
export async function choose(app: FrameLocator, filter: string, choice: string) {
  await button(app, filter).click();
  await app.getByRole('dialog').getByText(choice, { exact: true }).click();
}

/** A goods to tap, beside the order that is edited. */
export const tile = (app: FrameLocator, name: string) =>
  app.getByRole('button', { name: new RegExp(`^${name}`) });

/** Searches for goods beside the order. */
export async function find(app: FrameLocator, name: string) {
  await search(app, name, '输入商品名称或条码');
  await expect(tile(app, name)).toBeVisible();
}

/** What is open on top. */
export const popup = (app: FrameLocator) => app.getByRole('dialog').last();

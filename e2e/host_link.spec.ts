/*
 * Sends requests from a sample page through the host and reads the reply as the page shows it, for
 * answers, refusals and lost connections. The last test is about the shop behind the host and
 * reads the calls logged by `counter`.
 */
import type { FrameLocator } from '@playwright/test';
import { expect, test } from './counter';

const ANY = 'korvex.retail.any/1.0.0';
const POINTS = 'korvex.retail.trade.selffetchpoint.name.query/1.0.0';

async function send(app: FrameLocator, path: string, params: string) {
  await app.getByLabel('接口').fill(path);
  await app.getByLabel('参数').fill(params);
  await app.getByRole('button', { name: '发送' }).click();
}

test('a page asks the demo shop, and an id keeps all its digits there and back', async ({ counter, app }) => {
  void counter.open('//sample/server');
  await app.getByRole('button', { name: '发送' }).click();
  await expect(app.getByLabel('回复')).toContainText('湖滨店');
  const alias = '湖东店';
  // Changes the found reply in place, so the rest of it stays as the shop gave it.
  await counter.alter(POINTS, (found) => {
    found[0].alias = alias;
  });
  await app.getByRole('button', { name: '发送' }).click();
  await expect(app.getByLabel('回复')).toContainText(alias);

  // Larger than 2^53, where an ordinary number would round off the last digits; hence the bigint
  // here and the comparison as text.
  const id = 9007199254740993123n;
  await counter.answer(ANY, { id });
  await send(app, ANY, '{}');
  await expect(app.getByLabel('回复')).toHaveText('{"id":9007199254740993123}');
  await send(app, ANY, '{"id":9007199254740993123,"name":null}');
  // The prepared answer served one request only, so this one finds nothing under the path.
  await expect(app.getByLabel('回复')).toContainText('没有接口');
  const [last] = (await counter.calls('qel_net_plugin')).slice(-1);
  expect(last).toMatchObject({ method: 'POST', args: { path: ANY, params: { id } } });
  // A null parameter is left out on the way and not sent as null.
  expect(last?.args).not.toHaveProperty('params.name');
});

test('a refusal and a broken connection reach the page with what it has to show', async ({
  counter,
  app,
}) => {
  void counter.open('//sample/server');
  await counter.refuse(ANY, { code: 1187, message: '库存不足', error_data: { sku: 5 } });
  await send(app, ANY, '{}');
  await expect(app.getByLabel('回复')).toHaveText('{"code":1187,"message":"库存不足","errorData":{"sku":5}}');
  await counter.fail(ANY);
  await send(app, ANY, '{}');
  await expect(app.getByLabel('回复')).toContainText('网络连接失败');
});

test('calls whose host is gone fail with a message', async ({ counter, app, page }) => {
  void counter.open('//sample/server');
  // Keeps the call pending until the host has gone.
  await counter.delay(ANY, 60_000);
  await send(app, ANY, '{}');
  await page.evaluate(() => {
    const { port1, port2 } = new MessageChannel();
    // Hands the page a new port whose other end says goodbye. A port holds its messages until the
    // receiver starts it, so this one cannot come too early.
    window.frames[0]?.postMessage('host-port', location.origin, [port2]);
    port1.postMessage('{"type":"bye"}');
  });
  await expect(app.getByLabel('回复')).toContainText('与主程序的连接已断开');
  // Calls made after the farewell have to fail as well, not just the pending one.
  await send(app, POINTS, '{}');
  await expect(app.getByLabel('回复')).toContainText('与主程序的连接已断开');
});

test('the shop stays as it is over a reload, and is new after a reset', async ({ counter, page }) => {
  // `find` takes the earliest matching call, so the 3 after the reload comes from a log that began
  // anew with the page.
  const status = async () =>
    (await counter.calls('qel_biz_menu_plugin')).find(({ method }) => method === 'getShopAbilityStatus')
      ?.reply;
  await expect.poll(status).toBe(1);
  await counter.set('PERM_NEW_SUPPLY_CHAIN_ABILITY', 3);
  await page.reload();
  await expect.poll(status).toBe(3);
  await counter.reset();
  await page.reload();
  await expect.poll(status).toBe(1);
});

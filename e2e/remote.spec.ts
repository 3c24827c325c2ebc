/*
 * Takes a clerk through remote help: granting what the device asks for, agreeing to the terms,
 * being connected, and refusing a later request by leaving the page. Success is read from the
 * calls that reach the host's remote channel as well as from the page.
 */
import { expect, test } from './counter';

test('a clerk lets the support staff in, and refuses the next time', async ({ page, counter, app }) => {
  const button = (name: string) => app.getByRole('button', { name, exact: true });
  const told = async () => (await counter.calls('remote_channel')).map(({ method }) => method);
  void counter.open('//remote/remote_control_page');
  // A granted item changes from 开启 to 已开启, which the exact name no longer matches. The first 开启 is
  // therefore the next item still open.
  for (const yes of ['立即开始', '开启', '允许']) {
    await button('开启').first().click();
    await page.getByRole('dialog').getByRole('button', { name: yes }).click();
  }
  await expect(app.getByText('已开启')).toHaveCount(3);

  await button('同意并开始协助').click();
  const terms = app.getByRole('alertdialog');
  await terms.getByText('不同意').click();
  await expect(terms).toHaveCount(0);
  // Refusing the terms must not leave the consent ticked.
  await expect(app.getByRole('checkbox')).not.toBeChecked();
  await button('同意并开始协助').click();
  await terms.getByText('同意并开始协助').click();
  await expect.poll(told).toContain('onAgree');

  const panel = page.locator('details', { hasText: '工程师' });
  await panel.getByText('远程协助', { exact: true }).click();
  await panel.getByRole('button', { name: '连接' }).click();
  await expect(page.getByText('工程师已连接')).toBeVisible();
  await expect(app.getByText('禾聚技术人员申请远程访问你的设备')).toHaveCount(0);
  expect(await told()).toContain('onConnected');
  await panel.getByRole('button', { name: '断开' }).click();
  // This second request stays unanswered, so the engineer is shown as not connected. Going back
  // from the page has to count as a refusal, with onReject as the last call.
  await panel.getByRole('button', { name: '连接' }).click();
  await expect(page.getByText('工程师未连接')).toBeVisible();

  void counter.open('//remote/remote_control_page');
  await expect(button('同意并开始协助')).toBeVisible();
  void counter.back();
  await expect(app.getByText('禾聚技术人员申请远程访问你的设备')).toHaveCount(0);
  expect((await told()).at(-1)).toBe('onReject');
  await expect.poll(async () => (await counter.sent('korvex_remote/main_stop_service')).length).toBe(1);
});

test('an engine that cannot be opened is said, and can be refused', async ({ counter, app }) => {
  await counter.set('remoteEngine', 'missing');
  void counter.open('//remote/remote_control_page');
  await expect(app.getByText(/组件无法打开/)).toBeVisible();
  await app.getByRole('button', { name: '拒绝' }).click();
  await expect(app.getByRole('dialog')).toHaveCount(0);
});

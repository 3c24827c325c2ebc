/*
 * Checks what becomes of errors on a page: the host is told of each once, with its level and
 * message, and the app stays usable. `reports` rereads a record that keeps growing, so the
 * expected counts are running totals, 2 and then 4.
 */
import { expect, test } from './counter';

test('the host hears of each error once, and the page goes on', async ({ counter, app }) => {
  const reports = async () => {
    const calls = await counter.calls('qel_eventtracker_plugin');
    return calls.map(({ args }) => args as { exceptionLevel: number; eventParam: Record<string, string> });
  };
  void counter.open('//sample/faults');
  await app.getByRole('button', { name: '价格出错' }).click();
  await expect(app.getByText('¥9.90')).toBeHidden();
  await app.getByRole('button', { name: '稍后出错' }).click();
  // A report that fails is no error to report.
  await expect.poll(async () => (await reports()).length).toBe(2);
  // The failed report is itself on record, so two clicks bring the total to 4; a fifth would mean
  // that its failure had been reported too. The label going from 0 to 1 shows that the page still
  // keeps count.
  await counter.fail('qel_eventtracker_plugin/trackCrashReport');
  await app.getByRole('button', { name: '点击出错（0）' }).click();
  await app.getByRole('button', { name: '点击出错（1）' }).click();
  await app.getByRole('button', { name: '价格出错' }).click();
  await expect(app.getByText('¥9.90')).toBeVisible();

  await expect.poll(async () => (await reports()).length).toBe(4);
  const type = 'FaultySampleError';
  // The error in drawing has level 0, those from the promise and the click handlers level 1.
  expect(await reports()).toMatchObject([
    { exceptionLevel: 0, eventParam: { crash_type: 'QelkitError', message: 'Error: view' } },
    { exceptionLevel: 1, eventParam: { crash_type: type, message: 'Error: promise' } },
    { exceptionLevel: 1, eventParam: { crash_type: type, message: 'Error: event handler' } },
    { exceptionLevel: 1, eventParam: { crash_type: type, message: 'Error: event handler' } },
  ]);
});

test('a page that cannot be drawn says so, and leads back', async ({ counter, app }) => {
  void counter.open('//staff/main_handover', { isWangShop: '是' });
  await expect(app.getByRole('alert')).toContainText('页面出错了');
  await app.getByRole('button', { name: '返回' }).click();
  await expect(app.getByRole('alert')).toBeHidden();
});

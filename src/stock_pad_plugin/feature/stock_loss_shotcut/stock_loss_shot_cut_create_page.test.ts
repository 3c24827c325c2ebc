/*
 * Runs the quick loss page against the demo host, which can delay, refuse or lose answers and
 * records what was sent. The tests cover repeated submission, an unknown review setting, late
 * reasons, and goods that cannot be written off here. They act through the page's actions and
 * check its state, the toasts and the requests.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { wait } from '@/toolkit/wait';
import { StockLossShotCutCreatePage } from './stock_loss_shot_cut_create_page';
import { problemOf, StockLossShotcutAction } from './stock_loss_shot_cut_create_state';

const LOSS = 'korvex.retail.stock.create.lossout/1.0.0';
const REASONS = 'korvex.retail.stock.biz.api.service.custom.type.custom/1.0.0/query';
const CONFIG = 'korvex.retail.stock.config/1.0.0/query';
const APPLES = 'S800001';

async function open(skuNo = APPLES) {
  const page = startPage(StockLossShotCutCreatePage, { skuNo });
  // Waits for the goods and the preselected reason, but not for the review setting, so a test can
  // let that one fail.
  await vi.waitFor(() => expect(page.state).toMatchObject({ goods: { skuNo }, reason: { id: 201 } }));
  const confirm = () => page.dispatch(StockLossShotcutAction.confirm());
  const update = (changes: Parameters<typeof StockLossShotcutAction.update>[0]) =>
    page.dispatch(StockLossShotcutAction.update(changes));
  return { page, confirm, update };
}

it('writes off what was entered, once, also when the reply gets lost', async () => {
  const counter = demoHost();
  const { page, confirm, update } = await open();
  await confirm();
  // The amount still is '0', so this first confirmation ends with a toast and sends no loss.
  expect(await counter.toasts()).toEqual(['报损数量不能为0']);
  await update({ amount: '2.01', reason: page.state.reasons[1] ?? null });
  // The reply to the next loss is dropped, so the page cannot know whether it was booked, and the
  // second confirmation sends it again.
  await counter.lose(LOSS);
  await confirm();
  await confirm();
  const sent = await counter.sent(LOSS);
  expect(sent).toMatchObject([{ custom_type: 202, check: false, items: [{ stock_num_str: '2.01' }] }, {}]);
  // Two requests with one distinct number: the repetition can be recognised as the same loss.
  expect(new Set(sent.map((loss) => (loss as { idempotent_no: string }).idempotent_no)).size).toBe(1);
  expect((await counter.toasts()).at(-1)).toBe('报损成功');
});

it('sends nothing before it knows whether a manager reviews losses', async () => {
  const counter = demoHost();
  await counter.set('lossOutCheck', true);
  // This refusal meets the query on opening; the one set further down meets the query that
  // confirming makes.
  await counter.refuse(CONFIG, { code: 500, message: '系统繁忙' });
  const { page, confirm, update } = await open();
  await update({ amount: '1' });
  await counter.refuse(CONFIG, { code: 500, message: '' });
  await confirm();
  // The second refusal has no text of its own, so the general message is shown.
  expect((await counter.toasts()).at(-1)).toBe('操作失败，请重试');
  expect(await counter.sent(LOSS)).toHaveLength(0);
  // The setting is still null, so confirming asks a third time. Now the answer comes, and the loss
  // is sent with it.
  await confirm();
  expect(page.state.lossOutCheck).toBe(true);
  expect(await counter.sent(LOSS)).toMatchObject([{ check: true }]);
});

it('shows the reasons before it books, however late they are', async () => {
  const counter = demoHost();
  await counter.delay(REASONS, 200);
  const page = startPage(StockLossShotCutCreatePage, { skuNo: APPLES });
  await vi.waitFor(() => expect(page.state.goods).not.toBeNull());
  const { update, confirm } = StockLossShotcutAction;
  await page.dispatch(update({ amount: '1' }));
  // No reason is there yet, so confirming fetches them itself. The loss is still refused, because
  // the reason was read before they came.
  await page.dispatch(confirm());
  expect((await counter.toasts()).at(-1)).toBe('报损原因必填');
  const [first, second = null] = page.state.reasons;
  expect(page.state.reason).toBe(first);
  await page.dispatch(update({ reason: second }));
  // Outlasts the delay of 200 ms. An answer that comes after the list is filled is dropped, or it
  // would put the first reason back in place of the chosen one.
  await wait(250);
  expect(page.state.reason).toBe(second);
  expect(page.state.reasons).toContain(second);
  await page.dispatch(confirm());
  expect(await counter.sent(LOSS)).toMatchObject([{ custom_type: second?.id }]);
});

it.each([
  ['S800012', '批号商品暂不支持快捷操作'],
  ['S800026', '唯一码商品暂不支持快捷操作'],
])('does not write off %s', async (skuNo, problem) => {
  const counter = demoHost();
  const { page, confirm } = await open(skuNo);
  // The toast must show the very text that the form displays for these goods.
  expect(problemOf(page.state.goods)).toBe(problem);
  await confirm();
  expect(await counter.toasts()).toEqual([problem]);
});

/*
 * Drives the customer popup in a browser against a demo host, for the case where the answer to a
 * creation is lost and the search that follows is refused. The refusal's message must not appear,
 * as it would cover what the clerk has to know about the creation.
 */
import { expect, it, onTestFinished } from 'vitest';
import { userEvent } from 'vitest/browser';
import { demoHost } from '@/counter/demo_host';
import { appLayers, Layers } from '@/toolkit/page_container';
import { render } from '@/toolkit/render_for_test';
import { wait } from '@/toolkit/wait';
import { choosePurchaseCustomer } from './purchase_customer_card';

const CREATE = 'korvex.cardvoucher.buyCardTagService.create.createTag/1.0.0';
const SEARCH = 'korvex.cardvoucher.buyCardTagService.query.pageQueryTagByName/1.0.0';

it('lets no failure of the list take the place of what is said of a customer who may have been made', async () => {
  const counter = demoHost();
  const { getByRole, getByText, getByPlaceholder } = render(<Layers stack={appLayers}>{null}</Layers>);
  onTestFinished(() => appLayers.closeAll());
  void choosePurchaseCustomer(null);
  await getByPlaceholder('请输入购卡客户').fill('新客户');
  await userEvent.keyboard('{Enter}');
  // The button is drawn only once a search has been answered, hence the Enter before it.
  const create = getByRole('button', { name: '创建购卡客户' });
  await expect.element(create).toBeVisible();
  // The app says it.
  window.addEventListener('unhandledrejection', (event) => event.preventDefault(), { once: true });
  // Both failures are set up after the first search, which has to succeed for the button to show.
  counter.lose(CREATE);
  counter.refuse(SEARCH, { code: 500, message: '系统繁忙' });
  await create.click();
  // One search came from Enter, the second from the lost creation.
  await expect.poll(() => counter.sent(SEARCH)).toHaveLength(2);
  // An absence cannot be polled for, so a wrong message gets 100 ms to show up.
  await wait(100);
  expect(getByText('系统繁忙').query()).toBeNull();
});

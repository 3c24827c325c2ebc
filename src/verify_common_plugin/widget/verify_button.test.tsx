/*
 * Renders the button in a browser and presses it three times, over an action that fails first with
 * a service error and then with an unanswered one. The messages of the rejections that reach the
 * window tell how far each press came.
 */
import { expect, it } from 'vitest';
import { page } from 'vitest/browser';
import { render } from '@/toolkit/render_for_test';
import '@/qelkitplugins_ui/common/base';
import { UnansweredError } from '@/common_plugin/service/unanswered';
import { ServiceError } from '@/qel_net_plugin';
import { VerifyButton } from './verify_button';

it('verifies again after a refusal, but not when no answer has come', async () => {
  const failures = [
    new ServiceError({ code: 7, message: '已过期' }),
    new UnansweredError({ message: '断网了' }),
  ];
  let sent = 0;
  const verify = async () => {
    const failure = failures[sent++];
    if (failure) throw failure;
  };
  const said: unknown[] = [];
  const listen = (event: PromiseRejectionEvent) => {
    event.preventDefault();
    said.push(event.reason.message);
  };
  window.addEventListener('unhandledrejection', listen);
  render(<VerifyButton title="核销" size="large" type="fill" onPressed={verify} />);
  const button = page.getByRole('button', { name: '核销' });
  for (const times of [1, 2, 3]) {
    await expect.element(button).not.toHaveAttribute('aria-busy');
    await button.click({ force: true });
    await expect.poll(() => said).toHaveLength(times);
  }
  window.removeEventListener('unhandledrejection', listen);
  expect(said).toEqual(['已过期', '断网了', '是否已核销尚不确定，请返回后重新扫码']);
  // Two and not three: the button turns down the last press itself, with a message of its own,
  // before `verify` could be called.
  expect(sent).toBe(2);
});

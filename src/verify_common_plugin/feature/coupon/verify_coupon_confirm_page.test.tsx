/*
 * Opens the confirm page above an empty stack, presses its verify button against a demo host and
 * checks what the host's back leaves behind. Each row sets how the verify call ends and how many
 * pages below the result have to close with it.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { appLayers, Layers, openPage } from '@/toolkit/page_container';
import { PageView } from '@/toolkit/page_store';
import { render } from '@/toolkit/render_for_test';
import { VerifyCouponConfirmPage } from './verify_coupon_confirm_page';

const VERIFY = 'korvex.retail.ump.promocard.verify/1.0.0';
const refusal = { code: 7, message: '稍后再试' };

it.each<[string, number, (counter: ReturnType<typeof demoHost>) => unknown]>([
  ['a success', 1, () => {}],
  ['a lost answer', 1, (counter) => counter.lose(VERIFY)],
  ['a refusal', 0, (counter) => counter.refuse(VERIFY, refusal)],
])('after %s, the system’s back closes %d pages below the result', async (_, closed, prepare) => {
  const counter = demoHost();
  const { getByRole } = render(<Layers stack={appLayers}>{null}</Layers>);
  const hasClosed = vi.fn();
  const args = { code: '2600100001' };
  void openPage(null, () => <PageView page={VerifyCouponConfirmPage} args={args} />).then(hasClosed);
  prepare(counter);
  const verify = getByRole('button', { name: '验证卡券' });
  await verify.click();
  await expect.poll(() => counter.sent('page_container/open')).toHaveLength(1);
  // The effect closes the confirm page only after the result page's openPage has resolved, so with
  // the result still open this promise has to be pending.
  expect(hasClosed).not.toHaveBeenCalled();
  await counter.back();
  // After a refusal the page stays, and its button must be free for another try.
  if (closed) await expect.element(verify).not.toBeInTheDocument();
  else await expect.element(verify).not.toHaveAttribute('aria-busy');
  expect(hasClosed).toHaveBeenCalledTimes(closed);
});

/*
 * Renders the record page against the demo host and revokes a coupon whose answer gets lost. The
 * record is then read again, and a second tap must report the earlier revocation instead of
 * sending another one.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { lastVerification, type Verification } from '@/counter/shop/verify/vouchers';
import { appLayers, Layers } from '@/toolkit/page_container';
import { PageView } from '@/toolkit/page_store';
import { render } from '@/toolkit/render_for_test';
import { ThirdPartyVerifyDetailPage } from './third_party_verify_detail_page';

const REVERT = 'korvex.retail.third.coupon.operate.revert/1.0.0';
const RECORD = 'korvex.retail.thirdcoupon.get.verifydetail/1.0.0';

it('shows what became of the record after a lost answer, also when the system’s back has closed the dialog', async () => {
  const counter = demoHost();
  const record = lastVerification('third') as Verification;
  record.codes = ['a'];
  const page = render(
    <Layers stack={appLayers}>
      <PageView page={ThirdPartyVerifyDetailPage} args={{ recordId: record.id }} />
    </Layers>,
  );
  const revoke = page.getByRole('button', { name: '撤销核销，原路退款' });
  await revoke.click();
  counter.lose(REVERT);
  await page.getByRole('button', { name: '确认' }).click();
  await expect.element(page.getByText('是否已撤销，以核销记录为准')).toBeVisible();
  // The delay keeps the second reading open long enough to see the page without its button.
  counter.delay(RECORD, 300);
  // Closes the dialog from outside; the effect that waits for it still goes on and loads the
  // record again.
  appLayers.dismissTop();
  // Until the new record is there, nothing of the old one can be sent again.
  await expect.element(revoke).not.toBeInTheDocument();
  // With no code left the button is drawn as disabled, hence `force`. The tap still has to reach
  // the effect, which shows the message.
  await revoke.click({ force: true });
  await expect.element(page.getByText('上次撤销已成功')).toBeVisible();
  // The second tap ended at `hasRevoked`, before anything was sent.
  expect(await counter.sent(REVERT)).toHaveLength(1);
});

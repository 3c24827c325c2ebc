/*
 * Drives the `figures` state of the gallery through its levels: a figure, its breakdown, and the
 * kinds of a marked payment.
 */
import { expect, it } from 'vitest';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { appLayers, Layers } from '@/toolkit/page_container';
import { render } from '@/toolkit/render_for_test';
import gallery from './report_cards.gallery';

it('a figure opens its breakdown, a marked payment in it its kinds, and each closes by itself', async () => {
  const host = fakeHost({ trackEvent: true });
  const { figures: Figures } = gallery.states;
  const page = render(
    <Layers stack={appLayers}>
      <Figures />
    </Layers>,
  );
  // This figure has no `details`, so its cell has no button role.
  await expect.element(page.getByRole('button', { name: /退款金额/ })).not.toBeInTheDocument();
  await page.getByRole('button', { name: /销售金额/ }).click();
  // `toMatchObject` also compares the length of the array, so a second event would fail here.
  expect(host.calls.map(([, , args]) => args)).toMatchObject([
    { eventId: 'HANDOVER_SHOW_DETAIL', eventParam: { item_name: '销售金额明细' } },
  ]);
  const marked = page.getByRole('region', { name: '标记收款' });
  await marked.getByRole('button').click();
  await expect.element(page.getByRole('row', { name: '企业团购 50.00' })).toBeVisible();
  await page.getByRole('button', { name: '取消' }).click();
  // The time figure on the page below has a tip too; the last one belongs to 组合支付 in the pop-up.
  await page.getByRole('button', { name: '说明' }).last().click();
  await expect.element(page.getByText('组合支付中的金额均已计算到单个支付方式中')).toBeVisible();
  await page.getByText('组合支付中的金额均已计算到单个支付方式中').click();
  await page.getByRole('button', { name: '关闭' }).click();
  await expect.element(marked).not.toBeInTheDocument();
});

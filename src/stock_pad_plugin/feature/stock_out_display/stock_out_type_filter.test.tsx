/*
 * Checks in a rendered page that the type filter recovers when the clerk gives up waiting for the
 * reasons of a type and taps it again.
 */
import { expect, it, onTestFinished } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { appLayers, Layers } from '@/toolkit/page_container';
import { render } from '@/toolkit/render_for_test';
import { typeFilter } from './stock_out_type_filter';

const REASONS = 'korvex.retail.stock.biz.api.service.custom.type.custom/1.0.0/query';

it('offers the reasons of a type, though the clerk did not wait for them the first time', async () => {
  const counter = demoHost();
  const page = render(
    <Layers stack={appLayers}>
      <button type="button">全部类型</button>
    </Layers>,
  );
  // The layers are shared beyond this test, so whatever is still open is closed even if it fails.
  onTestFinished(() => appLayers.closeAll());
  const option = (name: string) => page.getByRole('option', { name, exact: true });
  // Not awaited: the promise settles once a choice is made, several taps later.
  const chosen = typeFilter({}).show(page.getByRole('button').element());
  // The reasons are asked for on the tap that follows, so the delay still catches them.
  await counter.delay(REASONS, 2000);
  await option('其他出库').click();
  await expect.element(page.getByRole('alertdialog')).toBeInTheDocument();
  // Dismisses the waiting dialog while the answer is due; the second tap must offer the reasons
  // nevertheless.
  appLayers.dismissTop();
  await option('其他出库').click();
  await option('顾客试吃').click();
  const filter = await chosen;
  expect(filter?.title).toBe('其他出库-顾客试吃');
  expect(filter?.params()).toHaveProperty('stock_out_types');
  // It stands out of sight by then.
  expect(filter?.searchParams?.()).toEqual({});
});

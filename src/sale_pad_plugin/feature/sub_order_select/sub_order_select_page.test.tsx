/*
 * Prints parts of an order from the rendered page while the host's answer is held back. The test
 * decides when printing ends, so it can choose another part in between and see that this choice
 * survives.
 */
import { expect, it, onTestFinished } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { readJson } from '@/toolkit/host_link';
import { appLayers, Layers, openPage } from '@/toolkit/page_container';
import { render } from '@/toolkit/render_for_test';
import { SubOrderSelectPage } from './sub_order_select_page';

const PRINT = 'RetailSaleChannel/subOrderPrint';

it('closes once all is printed, and keeps what was chosen while the host was printing', async () => {
  const counter = demoHost();
  const subOrderConfig = '[{"title":"总单"},{"title":"分单"}]';
  const { getByRole } = render(<Layers stack={appLayers}>{null}</Layers>);
  onTestFinished(() => appLayers.closeAll());
  void openPage(null, () => SubOrderSelectPage('', { subOrderConfig }, null));
  const whole = getByRole('button', { name: '总单' });
  const part = getByRole('button', { name: '分单' });
  const print = getByRole('button', { name: '打印' });
  // Each request carries its rules as JSON text, which is parsed here for the comparison.
  const printed = async () =>
    ((await counter.sent(PRINT)) as { selected_sub_orde_rule: string }[]).map((sent) =>
      readJson(sent.selected_sub_orde_rule),
    );
  let endPrinting = () => {};
  const printing = new Promise<void>((resolve) => {
    endPrinting = resolve;
  });
  // The host answers when `endPrinting` is called, which leaves the first print open for the next
  // tap.
  await counter.alter(PRINT, () => printing.then(() => ({ isSuccess: true })));
  await whole.click();
  await print.click();
  // The first print has taken 总单 alone; 分单 joins the selection while it runs, so it is what
  // remains afterwards.
  await part.click();
  endPrinting();
  await expect.element(whole).toHaveAttribute('aria-pressed', 'false');
  await expect.element(part).toHaveAttribute('aria-pressed', 'true');
  await print.click();
  await expect.element(print).not.toBeInTheDocument();
  // Two requests with one rule each: nothing was printed twice, and the page closed after the
  // second.
  expect(await printed()).toEqual([[{ title: '总单' }], [{ title: '分单' }]]);
});

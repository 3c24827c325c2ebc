/*
 * Checks what follows once a printer is bound and the page of print rules is left: the host's page
 * is closed once if the add page is still there, and not at all if it was unmounted in between.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { PageView } from '@/toolkit/page_store';
import { render } from '@/toolkit/render_for_test';
import { wait } from '@/toolkit/wait';
import { PrinterAddPage } from './printer_add_page';

const RULES = 'page_container/open';

it.each([
  ['the host’s page once the printer has its rules', false, 1],
  ['no page below one that has been left', true, 0],
])('closes %s', async (_, isLeft, closed) => {
  const counter = demoHost();
  const args = { printerName: '飞鹅云 80mm', key: 'k1', code: '2228221' };
  const page = render(<PageView page={PrinterAddPage} args={args} />);
  await page.getByRole('button', { name: '连接打印机' }).click();
  await expect.poll(() => counter.sent(RULES)).toHaveLength(1);
  if (isLeft) page.unmount();
  await counter.back();
  // Gives an unwanted close call time to arrive; a poll for zero calls would pass at once.
  await wait(100);
  await expect.poll(() => counter.sent('retail_home_channel/close_vantu_page')).toHaveLength(closed);
});

/*
 * Starts the connect page against a demo host and checks which host calls its actions lead to. One
 * table covers both ways to bind a cloud printer, and a last case covers the network page.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { PrinterConnectAction, PrinterConnectPage } from './printer_connect_page';

const CAMERA = 'retail_printer_setting_channel/is_back_camera';

it.each([
  ['its code where there is a camera', '//device/scanner_printer_connect', () => {}],
  ['the form where nobody can tell', '//device/printer/add', (host: Host) => host.fail(CAMERA)],
])('binds a cloud printer by %s', async (_, route, prepare) => {
  // The camera query fails in the second row only, and the page must then fall back to the form.
  const counter = demoHost();
  prepare(counter);
  const page = startPage(PrinterConnectPage, { printerName: '映美云 58mm' });
  void page.dispatch(PrinterConnectAction.beginBind());
  await vi.waitFor(async () =>
    expect((await counter.calls()).map(({ args }) => args)).toContainEqual({
      name: route,
      args: { printerName: '映美云 58mm' },
    }),
  );
});

it('passes over what the host’s network page answers', async () => {
  const counter = demoHost();
  // The empty object stands for an answer of no agreed shape; the dispatch must still resolve.
  counter.answer('retail_printer_setting_channel/jump_network_connect_page', {});
  const page = startPage(PrinterConnectPage, { printerName: 'EPSON TM-T83III', networkConnect: true });
  await expect(page.dispatch(PrinterConnectAction.networkConnect())).resolves.not.toThrow();
});

type Host = ReturnType<typeof demoHost>;

/*
 * Checks when the scan page accepts a code and when its camera runs. A fake host takes the place
 * of the tablet: it records the calls that the page makes and sends codes back over the same
 * channel. Each test first waits for the camera to start, then scans and compares the answer or
 * the recorded calls.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { page } from 'vitest/browser';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { appLayers, appLifecycle, Layers, openPage } from '@/toolkit/page_container';
import { render } from '@/toolkit/render_for_test';
import { CustomScanWidget } from './custom_scan_widget';

beforeEach(() => void render(<Layers stack={appLayers} />));

// The lifecycle is shared as well: left at 'inactive', it would keep the next page from starting
// its camera.
afterEach(() => {
  appLifecycle.tell('resumed');
  appLayers.closeAll();
});

/** The camera comes late on a busy machine. */
const patient = { timeout: 5000 };

async function open(onCode?: (code: string) => unknown) {
  const host = fakeHost({ create: null, remove: null, resumeScan: null, pauseScan: null });
  const result = openPage<string>(null, () => <CustomScanWidget scanHint="扫一扫" onCode={onCode} />);
  // The filter drops `create` and `remove`, so the lists compared below hold just pauses and
  // resumes.
  const asked = () => host.calls.map(([, method]) => method).filter((method) => /Scan/.test(method));
  await expect.poll(asked, patient).toEqual(['resumeScan']);
  const channel = host.calls.find(([, method]) => method === 'resumeScan')?.[0] as string;
  return { result, asked, scan: (code: string) => host.callApp(channel, 'onDecode', code) };
}

it('closes with the first code, and without one when the user cancels', async () => {
  const first = await open();
  first.scan('690');
  first.scan('691');
  expect(await first.result).toBe('690');

  const { result } = await open();
  await page.getByRole('button', { name: '取消扫码' }).click();
  expect(await result).toBeNull();
});

it('reads nothing while another page lies on top, such as that of a phone call', async () => {
  const { result, scan } = await open();
  const call = openPage<string>(null, (page) => (
    <button type="button" onClick={() => page.close('over')}>
      挂断
    </button>
  ));
  // The code must arrive when the other page is already on top, or the scan page would still
  // accept it.
  await expect.element(page.getByRole('button', { name: '挂断' })).toBeVisible();
  scan('690');
  await page.getByRole('button', { name: '挂断' }).click();
  expect(await call).toBe('over');
  await expect.element(page.getByRole('button', { name: '取消扫码' })).toBeVisible();
  scan('691');
  expect(await result).toBe('691');
});

it('pauses for a code and in the background, and goes on when the page cannot use the code', async () => {
  const onCode = vi.fn(async (code: string) => code === 'good');
  const { scan, asked } = await open(onCode);
  scan('bad');
  // Comes while the answer to 'bad' is still awaited, and is dropped without reaching `onCode`.
  scan('too early');
  await expect.poll(asked, patient).toEqual(['resumeScan', 'pauseScan', 'resumeScan']);
  appLifecycle.tell('inactive');
  expect(asked().at(-1)).toBe('pauseScan');
  appLifecycle.tell('resumed');
  // Resume, pause and resume around 'bad', then a pause and a resume for the background.
  await expect.poll(asked, patient).toHaveLength(5);
  scan('good');
  // Since 'good' was accepted, the page goes on ignoring codes, even though this `onCode` leaves
  // it open.
  scan('too late');
  expect(onCode.mock.calls).toEqual([
    ['bad', expect.any(Element)],
    ['good', expect.any(Element)],
  ]);
});

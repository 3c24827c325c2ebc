/*
 * Drives ScannerView against a fake host and checks the calls that reach it, from create to
 * remove. Most tests start with open(), which puts the scanner alone on a page layer and hands
 * back the recorded calls, the codes received and the controller. The host's side is played
 * through callApp and through host.answers, which a test can change midway to refuse the camera or
 * to look at the page at that moment.
 */
import { afterEach, expect, it } from 'vitest';
import { page } from 'vitest/browser';
import { render } from '@/toolkit/render_for_test';
import { wait } from '@/toolkit/wait';
import '@/qelkitplugins_ui/common/base';
import { HostError } from '@/toolkit/host_link';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { appLayers, Layers, openLayer } from '@/toolkit/page_container';
import { type ScanController, ScannerView, type ScannerViewProps } from './index';

const type = 'com.korvex.mobile.plugin.qel_scan_plugin/scannerview';
/** The camera comes late on a busy machine. */
const patient = { timeout: 5000 };
// The layer stack is shared by the tests, so a page left open would still be there in the next
// one.
afterEach(async () => {
  appLayers.closeAll();
  await wait(0);
});

/** Opens a page that is nothing but the scanner, on a host with a camera. */
function open(props: Partial<ScannerViewProps> = {}) {
  const host = fakeHost({ create: null, move: null, remove: null, resumeScan: null, pauseScan: null });
  const codes: string[] = [];
  const scanner: { current?: ScanController } = {};
  render(<Layers stack={appLayers} />);
  const layer = openLayer<string>(null, { kind: 'page' }, () => (
    <ScannerView
      scanHint="扫一扫"
      callback={(code) => codes.push(code)}
      onCreated={(controller) => {
        scanner.current = controller;
      }}
      {...props}
    />
  ));
  const asked = () => host.calls.map(([, method]) => method);
  // Each camera view has its own channel, named after the id that went out with the first call,
  // create.
  const channel = () => `${type}_${Object(host.calls[0]?.[2]).id}`;
  return { host, codes, scanner, layer, asked, channel };
}

it('shows the camera where the page leaves room, follows it, and delivers every code', async () => {
  const { host, codes, asked, channel } = open();
  expect(asked()).toEqual([]);
  await expect.poll(asked, patient).toEqual(['create', 'resumeScan']);
  const place = { id: expect.any(Number), left: 0, top: 0, width: 1280, height: 800, devicePixelRatio };
  expect(host.calls[0]).toEqual([type, 'create', place]);
  expect(host.calls[1]?.[0]).toBe(channel());
  // Four calls give three codes: the repeated one counts twice, null is dropped, and the number 12
  // arrives as text.
  for (const code of ['690', '690', null, 12]) host.callApp(channel(), 'onDecode', code);
  expect(codes).toEqual(['690', '690', '12']);

  await page.viewport(1000, 700);
  await expect.poll(() => host.calls.at(-1)?.[2]).toEqual({ ...place, width: 1000, height: 700 });
  // Restores the size that the first expectation in this test relies on.
  await page.viewport(1280, 800);
});

it('waits until a page that slides in stands still', async () => {
  const host = fakeHost({ create: null, remove: null, resumeScan: null });
  const slide = [{ transform: 'translateX(100%)' }, { transform: 'none' }];
  const screen = render(
    <div ref={(panel) => void panel?.animate(slide, 600)} style={{ height: 400 }}>
      <ScannerView scanHint="扫一扫" callback={() => {}} />
    </div>,
  );
  // At 400 ms the 600 ms slide is still running, so no place may have been measured or sent yet.
  await wait(400);
  expect(host.calls).toEqual([]);
  await expect.poll(() => host.calls[0]?.[2], patient).toMatchObject({ left: 0, height: 400 });
  screen.unmount();
});

it('stays paused when it is paused just after resuming', async () => {
  const { scanner, asked } = open();
  await expect.poll(asked, patient).toEqual(['create', 'resumeScan']);
  scanner.current?.resumeScan();
  scanner.current?.pauseScan();
  // Outlasts the 200 ms by which resumeScan is delayed. The pause clears that timer, so no second
  // resumeScan follows.
  await wait(300);
  expect(asked()).toEqual(['create', 'resumeScan', 'pauseScan']);
});

it('the camera goes before its page does, and hears nothing more', async () => {
  const { host, codes, layer, asked, channel } = open();
  await expect.poll(asked, patient).toContain('resumeScan');
  const hint = page.getByText('扫一扫');
  let stillThere: Element | null = null;
  // Runs while the host is being asked to remove the camera, and notes whether the page's hint is
  // still in the document then.
  host.answers.remove = () => {
    stillThere = hint.query();
  };
  layer.close('690');
  expect(await layer.closed).toBe('690');
  await expect.element(hint).not.toBeInTheDocument();
  expect(stillThere).not.toBeNull();
  host.callApp(channel(), 'onDecode', 'late');
  expect(codes).toEqual([]);
  // Both closing the page and unmounting the view call remove on the camera; its _gone flag lets
  // just the first through.
  expect(asked().filter((method) => method === 'remove')).toHaveLength(1);
});

it('never asks for a camera when the page closes first', async () => {
  const { layer, asked } = open();
  layer.close();
  // Longer than the one frame and 200 ms after which a page that stands still would ask for its
  // camera.
  await wait(400);
  expect(asked()).toEqual([]);
});

it('says why the host shows no camera, and tries again', async () => {
  const { host, asked } = open();
  host.answers.create = () => {
    throw new HostError('no_permission', '请在系统设置中允许使用摄像头');
  };
  await expect.element(page.getByRole('alert')).toHaveTextContent('请在系统设置中允许使用摄像头');
  host.answers.create = null;
  await page.getByRole('button', { name: '重试' }).click();
  await expect.element(page.getByRole('alert')).not.toBeInTheDocument();
  // No remove stands between the two creates, because a camera that was refused needs no removing.
  await expect.poll(asked).toEqual(['create', 'create', 'resumeScan']);
});

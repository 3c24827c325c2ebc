/*
 * Runs scanned codes and keyboard events through rendered pages, from a fake host to the page that
 * should get them. `ScanPage` notes each code under its own name, and the tests open and close
 * pages and pop-ups between scans to see who is reached. They wait until a page or pop-up is
 * visible before scanning, because the target depends on what stands on the screen at that time.
 */
import { useRef } from 'preact/compat';
import { expect, it, onTestFinished, vi } from 'vitest';
import { page } from 'vitest/browser';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { lazyPage, openLayer, openPage, Pages, pageContainer } from '@/toolkit/page_container';
import { render } from '@/toolkit/render_for_test';
import { softKeyboard } from '@/toolkit/soft_keyboard';
import { useScanListener } from './retail_virtual_input_channel';
import { startChannels } from './start_channels';

/**
 * Shared by the tests and not cleared between them, so each test uses page names of its own. The
 * first one compares the whole record and therefore has to run first.
 */
const codes: Record<string, unknown[]> = {};

function ScanPage({ name }: { name: string }) {
  const title = useRef<HTMLHeadingElement>(null);
  useScanListener(title, (code) => {
    codes[name] = [...(codes[name] ?? []), code];
  });
  return <h1 ref={title}>{name}</h1>;
}

it('codes reach the page on top, also under its own pop-ups; below a further page they sound as refused', async () => {
  let leaveHostPage: (result: null) => void = () => {};
  const open = () =>
    new Promise<null>((resolve) => {
      // Keeps the host's answer open, so that its page stays until the test calls `leaveHostPage`.
      leaveHostPage = resolve;
    });
  const host = fakeHost({ playVoiceError: null, open });
  const refused = () => host.calls.filter(([, method]) => method === 'playVoiceError').length;
  const scan = (code: string) => host.emit('retail_virtual_input_channel', code);
  pageContainer.start({
    '/': () => null,
    '//goods': () => <ScanPage name="goods" />,
    '//count': () => <ScanPage name="count" />,
  });
  render(<Pages />);
  void pageContainer.push('//goods');
  await expect.element(page.getByText('goods')).toBeVisible();
  scan('1');

  const goods = page.getByText('goods').element();
  // This pop-up has no scan listener, so code 2 still goes to the page below it.
  const popUp = openLayer(goods, { kind: 'modal' }, () => <p>Sure?</p>);
  await expect.element(page.getByText('Sure?')).toBeVisible();
  scan('2');
  popUp.close();

  void pageContainer.push('//count');
  await expect.element(page.getByText('count')).toBeVisible();
  scan('3');
  pageContainer.pop();
  await expect.element(page.getByText('count')).not.toBeInTheDocument();
  scan('4');

  void openPage(goods, (inner) => (
    <button type="button" onClick={() => inner.close()}>
      inner
    </button>
  ));
  await expect.element(page.getByText('inner')).toBeVisible();
  // `goods` is covered by the inner page, which doesn't listen. Nobody takes the code, and the
  // refusal sounds once.
  scan('5');
  expect(refused()).toBe(1);
  // This route is not among those given to `start`, so the host is asked to open it. A code read
  // meanwhile neither reaches a page nor sounds as refused.
  const hostPage = pageContainer.push('//of_the_host');
  scan('taken by the host');
  leaveHostPage(null);
  await hostPage;
  expect(refused()).toBe(1);
  await page.getByText('inner').click();
  await expect.element(page.getByText('inner')).not.toBeInTheDocument();
  // Stops the clock, so that both readings of code 6 carry the same time however long the page
  // takes to open: 0 ms apart, within the 1000 in which a repeat counts as a reread.
  vi.setSystemTime(Date.now());
  onTestFinished(() => void vi.useRealTimers());
  scan('6');
  void openPage(goods, () => <p>found</p>);
  await expect.element(page.getByText('found')).toBeVisible();
  // The gun reads once more what has opened the page.
  scan('6');
  // Still the one refusal of code 5: the second 6 met a covered page, but that page had just taken
  // the same code.
  expect(refused()).toBe(1);
  expect(codes).toEqual({ goods: ['1', '2', '4', '6'], count: ['3'] });
});

it('a pop-up that listens gets the codes alone, also under one that does not', async () => {
  const host = fakeHost();
  const scan = (code: string) => host.emit('retail_virtual_input_channel', code);
  pageContainer.start({ '/': () => <ScanPage name="order" /> });
  render(<Pages />);
  await expect.element(page.getByText('order')).toBeVisible();
  const order = page.getByText('order').element();
  const serials = openLayer(order, { kind: 'modal' }, () => <ScanPage name="serials" />);
  await expect.element(page.getByText('serials')).toBeVisible();
  scan('1');
  const question = openLayer(order, { kind: 'modal' }, () => <p>Sure?</p>);
  await expect.element(page.getByText('Sure?')).toBeVisible();
  // The question lies on top but has no listener, so `serials` is still the topmost pop-up that
  // listens.
  scan('2');
  question.close();
  const lots = openLayer(order, { kind: 'modal' }, () => <ScanPage name="lots" />);
  await expect.element(page.getByText('lots')).toBeVisible();
  // Now two pop-ups listen; `lots` comes later in the document and gets the code alone.
  scan('3');
  lots.close();
  serials.close();
  await expect.element(page.getByText('serials')).not.toBeInTheDocument();
  // With no listening pop-up left, the page itself is served again.
  scan('4');
  expect(codes).toMatchObject({ serials: ['1', '2'], lots: ['3'], order: ['4'] });
});

it('codes that come while a page opens wait for it, in order', async () => {
  const host = fakeHost();
  let arrive = () => {};
  const code = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  pageContainer.start({
    '/': () => <ScanPage name="home" />,
    '//slow': lazyPage(async () => {
      await code;
      return () => <ScanPage name="slow" />;
    }),
  });
  render(<Pages />);
  void pageContainer.push('//slow');
  await expect.element(page.getByRole('status')).toBeInTheDocument();
  // Both codes arrive while the loading status is shown. They are held back and go to `slow` once
  // it stands, not to `home`, which was there when they were read.
  for (const scanned of ['1', '2']) host.emit('retail_virtual_input_channel', scanned);
  arrive();
  await expect.poll(() => codes.slow).toEqual(['1', '2']);
  expect(codes.home).toBeUndefined();
});

it('codes do not wait for a page that was left before it came', async () => {
  const host = fakeHost();
  pageContainer.start({
    '/': () => <ScanPage name="below" />,
    '//never': lazyPage(() => new Promise(() => {})),
  });
  render(<Pages />);
  void pageContainer.push('//never');
  await expect.element(page.getByRole('status')).toBeInTheDocument();
  // The page's promise never resolves, so leaving it must be enough to end the waiting; otherwise
  // code 1 would not reach `below`.
  pageContainer.pop();
  await expect.element(page.getByRole('status')).not.toBeInTheDocument();
  host.emit('retail_virtual_input_channel', '1');
  await expect.poll(() => codes.below).toEqual(['1']);
});

it('leaves room for the keyboard', () => {
  const host = fakeHost();
  startChannels();
  const send = (event: unknown) => host.emit('retail_keyboard_listener_channel', event);
  // The host reports the height in device pixels; multiplying by the ratio here makes the expected
  // result 300 on any screen.
  send({ is_show: true, height: 300 * devicePixelRatio });
  expect(softKeyboard.covered).toBe(300);
  send({ is_show: false });
  expect(softKeyboard.covered).toBe(0);
});

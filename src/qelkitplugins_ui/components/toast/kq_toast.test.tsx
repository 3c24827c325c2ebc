/*
 * Drives `KQToast` with faked timeouts and checks either the alerts in the document or the calls
 * that reach a mocked host. The earlier tests render one page and use its button as the anchor.
 * The later ones push and pop real pages, since it depends on the pages left in sight who shows a
 * toast. Layers and the host connection outlive a test, so both are reset after each.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { connectHost, type HostTransport, hostTransport } from '@/toolkit/host_link';
import { appLayers, Layers, Pages, pageContainer } from '@/toolkit/page_container';
import { render } from '@/toolkit/render_for_test';
import { KQToast } from './kq_toast';

const wait = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);
const shown = () => [...document.querySelectorAll('[role=alert]')].map((toast) => toast.textContent);
const host = hostTransport();

beforeEach(() => {
  // Only timeouts are faked. Promises and animation frames run on by themselves, so `wait` moves
  // just the delays of the code.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
});

afterEach(() => {
  vi.useRealTimers();
  document.documentElement.style.removeProperty('--keyboard');
  // A fake timeout still pending never fires once the real timers are back, so a toast left open
  // has to be closed here.
  appLayers.closeAll();
  connectHost(host);
});

function showPage() {
  const onClick = vi.fn();
  const page = render(
    <Layers stack={appLayers}>
      <button type="button" style={{ width: '100%', height: '100%' }} onClick={onClick}>
        Page
      </button>
    </Layers>,
  );
  return { button: page.getByText('Page').element() as HTMLElement, onClick };
}

it('shows one toast at a time, each for its own two seconds, and nothing for no text', async () => {
  const { button } = showPage();
  KQToast.show(button, '扫码成功');
  await wait(1000);
  KQToast.showError(button, '请选择盘点模板');
  KQToast.show(button, null);
  await wait(1900);
  // At 2900 ms the first toast's timeout has fired, at 2000, and must not have closed the second,
  // which is due at 3000. The call with null must not have closed it either.
  expect(shown()).toEqual(['请选择盘点模板']);
  await wait(200);
  expect(shown()).toEqual([]);
});

it('shows all of a long text, for long enough to read it', async () => {
  const { button } = showPage();
  KQToast.showError(button, '与主程序的连接已断开，操作可能没有完成。请重新打开页面，确认结果后再操作');
  // The text has 36 characters, more than the 28 of a usual box, so it stays for 4000 ms: still
  // there at 3900, gone at 4100.
  await wait(3900);
  const text = document.querySelector('[role=alert] > p') as HTMLElement;
  expect(text.scrollHeight, 'nothing is cut off').toBe(text.clientHeight);
  await wait(200);
  expect(shown()).toEqual([]);
});

it('stands above the soft keyboard', async () => {
  const { button } = showPage();
  document.documentElement.style.setProperty('--keyboard', `${innerHeight / 2}px`);
  KQToast.showError(button, '请输入正确的数量');
  await wait(10);
  const box = document.querySelector('[role=alert]')?.getBoundingClientRect() as DOMRect;
  expect(box.bottom).toBeLessThan(innerHeight / 2);
});

it('never takes a tap', async () => {
  const { button, onClick } = showPage();
  KQToast.showSuccess(button, '保存成功');
  await wait(10);
  const box = document.querySelector('[role=alert]')?.getBoundingClientRect() as DOMRect;
  // Finds what a finger would hit in the middle of the toast. The click reaches the button only if
  // the toast lets pointers through.
  const below = document.elementFromPoint(box.left + box.width / 2, box.top + box.height / 2) as HTMLElement;
  below.click();
  expect(onClick).toHaveBeenCalled();
});

it('leaves it to the host when no page asks, and removes its own toast then, too', async () => {
  const { button } = showPage();
  const call = vi.fn<HostTransport['call']>(async () => null);
  connectHost({ ...host, call });
  KQToast.show(button, '扫码成功');
  await wait(10);
  // Without an anchor the host gets the text, but the toast already in the document is closed
  // first. Type 1 stands for a warning and alignment 1 for the default, the center.
  KQToast.showError(null, '请选择盘点模板');
  await wait(10);
  expect(shown()).toEqual([]);
  expect(call.mock.calls).toEqual([
    ['qelkitplugins_ui', 'showToast', { message: '请选择盘点模板', type: 1, alignment: 1 }],
  ]);
});

it('leaves it to the host once its last page has closed', async () => {
  const page = (name: string) => <button type="button">{name}</button>;
  pageContainer.start({ '/': page, '//list': page, '//edit': page });
  const { getByText } = render(<Pages />);
  const call = vi.fn<HostTransport['call']>(async () => null);
  connectHost({ ...host, call });
  // Says a success on the named page and closes that page afterwards. The usual 500 ms lie within
  // the 1000 ms in which a closing page hands its toast to the host.
  const leave = async (name: string, saidBefore = 500) => {
    await expect.element(getByText(name)).toBeInTheDocument();
    KQToast.showSuccess(getByText(name).element(), `${name}保存成功`);
    await wait(saidBefore);
    pageContainer.pop();
    await wait(10);
  };
  void pageContainer.push('//list');
  await wait(600);
  void pageContainer.push('//edit');
  await leave('//edit');
  // `//list` is still in sight below, so the toast stays in the document and the host hears
  // nothing.
  expect(shown()).toEqual(['//edit保存成功']);
  expect(call).not.toHaveBeenCalled();
  const list = getByText('//list').element();
  // The success said in `leave` takes the place of this error, so only the success may reach the
  // host when the page closes.
  KQToast.showError(list, '验证码错误');
  await leave('//list');
  // The anchor is given, but no page of the app is in sight any more, so the toast goes straight
  // to the host.
  KQToast.show(list, '已同步');
  await wait(10);
  expect(shown()).toEqual([]);
  expect(call.mock.calls.map(([, , args]) => args)).toEqual([
    { message: '//list保存成功', type: 2, alignment: 1 },
    { message: '已同步', type: 0, alignment: 1 },
  ]);
  void pageContainer.push('//edit');
  // After 1100 ms the toast no longer listens for a closing page, so the host keeps its two
  // earlier calls.
  await leave('//edit', 1100);
  expect(call, 'the toast told of an earlier try').toHaveBeenCalledTimes(2);
});

it.each([
  ['repeats by the host what a tap has closed at once', 0, ['系统繁忙']],
  ['repeats no refusal after the next try', 200, []],
])('%s', async (_what, answersAfter, repeated) => {
  // The toast comes at 0 ms and the tap at 400, so the page closes at 400 or at 600. Both lie
  // within the 1000 ms of the handover, and only the tap makes the difference: it ends the
  // listening in a timeout, after a close in the same click but before one 200 ms later.
  const close = () => void setTimeout(() => pageContainer.pop(), answersAfter);
  const save = () => (answersAfter ? close() : pageContainer.pop());
  const page = () => (
    <button type="button" onClick={save}>
      保存
    </button>
  );
  pageContainer.start({ '/': () => null, '//edit': page });
  const { getByText } = render(<Pages />);
  const call = vi.fn<HostTransport['call']>(async () => null);
  connectHost({ ...host, call });
  void pageContainer.push('//edit');
  await expect.element(getByText('保存')).toBeInTheDocument();
  const button = getByText('保存').element() as HTMLElement;
  KQToast.showError(button, '系统繁忙');
  await wait(400);
  button.click();
  await wait(300);
  expect(call.mock.calls.map(([, , args]) => (args as { message: string }).message)).toEqual(repeated);
});

/*
 * Drives the page container from both of its sides, the app's own functions and the calls that
 * come from the host, and checks what then stands on the screen. A fake transport replaces the
 * host for each test: outgoing calls wait in `asked` until the test answers them, and incoming
 * ones go through callApp to the registered handlers. The container is one object for the whole
 * module, so each test begins by starting it anew. Drawing lags behind the calls, which is why
 * many checks poll.
 */
import { beforeEach, expect, it, onTestFinished } from 'vitest';
import { userEvent } from 'vitest/browser';
import { connectHost, hostTransport } from '@/toolkit/host_link';
import { render } from '@/toolkit/render_for_test';
import {
  answerHost,
  appLifecycle,
  canPop,
  closePage,
  interceptBack,
  isOnTop,
  openLayer,
  openPage,
  Pages,
  pageContainer,
  type RouteTable,
} from './index';

/**
 * The route name becomes the element's id, by which at() and onTop() find the page. The content is
 * taller than its box, so that a scroll position can be set and compared.
 */
const page: RouteTable[string] = (name) => (
  <main id={name} style={{ height: 200, overflow: 'auto' }}>
    <h1>{name}</h1>
    <input />
    <div style={{ height: 2000 }} />
  </main>
);
const routes: RouteTable = { '/': page, '//list': page, '//detail': page, '//edit': page };
const at = (name: string) => document.getElementById(name) as HTMLElement;
/**
 * Empty when the page in use has no main element, and also while a page of the host is on top.
 */
const onTop = () => [...document.querySelectorAll('main')].filter(isOnTop).map((main) => main.id);

/** What the app has asked the host to open, and how the host answers. */
let asked: { args: unknown; answer: (result: unknown) => void }[];
let callApp: (method: string, args?: unknown) => unknown;

beforeEach(() => {
  asked = [];
  const handlers = new Map<string, ((args: unknown) => unknown) | null>();
  callApp = (method, args = null) => handlers.get(method)?.(args);
  const before = hostTransport();
  onTestFinished(() => connectHost(before));
  connectHost({
    // The promise stays pending until the test calls answer, which keeps the host's page open for
    // as long as the test needs.
    call: (_channel, _method, args) => new Promise((answer) => asked.push({ args, answer })),
    listen: () => () => {},
    handle: (_channel, method, handler) => handlers.set(method, handler),
  });
  answerHost();
  pageContainer.start(routes);
  render(<Pages />);
});

/** Opens a page as the host does; its answer stands in the list once it has come. */
async function openFromHost(name: string) {
  const answers: unknown[] = [];
  const answer = callApp('open', { name, args: null, instanceId: `host ${name}` }) as Promise<unknown>;
  // Collected rather than awaited, so that a test can also check that the host has not been
  // answered yet.
  void answer.then((result) => answers.push(result));
  await expect.poll(onTop).toEqual([name]);
  return answers;
}

it('a page opens another, gets its result, and finds itself as it was', async () => {
  await openFromHost('//list');
  const field = at('//list').querySelector('input') as HTMLInputElement;
  field.focus();
  field.value = 'half a word';
  at('//list').scrollTop = 300;

  const result = pageContainer.push('//detail');
  await expect.poll(onTop).toEqual(['//detail']);
  // The covered page is hidden but stays mounted, and the input's text and the scroll position
  // live on in its elements.
  expect(getComputedStyle(field).visibility).toBe('hidden');
  closePage(at('//detail'), { picked: 3 });

  expect(await result).toEqual({ picked: 3 });
  await expect.poll(onTop).toEqual(['//list']);
  // Finding the very same input focused proves that the page was not built again: a new one would
  // hold another element.
  expect([field.value, at('//list').scrollTop, document.activeElement]).toEqual(['half a word', 300, field]);
});

it('further pages of a page close one by one, and with it', async () => {
  const answers = await openFromHost('//list');
  expect(canPop(at('//list'))).toBe(false);
  const named = openPage(at('//list'), '//detail');
  await expect.poll(onTop).toEqual(['//detail']);
  const given = openPage<string>(at('//detail'), (layer) => (
    <button type="button" onClick={() => layer.close('picked')}>
      Pick
    </button>
  ));
  // The page given as a view has no main element, so an empty list means that it covers
  // '//detail'.
  await expect.poll(onTop).toEqual([]);
  document.querySelector('button')?.click();
  expect(await given).toBe('picked');
  await expect.poll(onTop).toEqual(['//detail']);
  expect(canPop(at('//detail'))).toBe(true);

  const dialog = openLayer(at('//detail'), { kind: 'modal' }, () => <p>Sure?</p>);
  // A modal does not cover the page below it, so '//detail' still counts as the one in use.
  expect(onTop()).toEqual(['//detail']);
  const list = at('//list');
  closePage(list);
  // Closing the list takes along all that stands on it. The dialog's bare `closed` gives
  // undefined, while openPage turns the missing result into null.
  expect([await dialog.closed, await named]).toEqual([undefined, null]);
  await expect.poll(() => answers).toEqual([{}]);
  // The anchor belongs to a page that has closed, so openLayer returns a layer that is closed
  // already instead of showing it.
  const late = openLayer(list, { kind: 'modal' }, () => <p>Too late</p>);
  expect(await late.closed).toBeUndefined();
});

it("the system's back asks the topmost first, and a page may take it", async () => {
  expect(callApp('back')).toBe(false);
  const answers = await openFromHost('//edit');
  let asks = 0;
  const remove = interceptBack(at('//edit'), () => ++asks);
  const dialog = openLayer(at('//edit'), { kind: 'modal', dismissible: 'back' }, () => <p>Sure?</p>);
  await expect.poll(() => document.querySelector('[data-barrier]')).toBeTruthy();
  document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' }));
  expect(callApp('back')).toBe(true);
  expect([await dialog.closed, asks]).toEqual([undefined, 0]);
  // The array is filled from left to right, so asks and onTop() are read after the back: the
  // handler ran once and the page stayed.
  expect([callApp('back'), asks, onTop()]).toEqual([true, 1, ['//edit']]);
  remove();
  expect([callApp('back'), asks]).toEqual([true, 1]);
  await expect.poll(() => answers).toEqual([null]);
  expect(callApp('back')).toBe(false);
  // The page "/" is the container's home, which _close refuses to close.
  closePage(at('/'));
  expect(onTop()).toEqual(['/']);
});

it('popUntil goes back to the nearest page of that name, on both levels', async () => {
  await openFromHost('//list');
  void openPage(at('//list'), '//detail');
  await expect.poll(onTop).toEqual(['//detail']);
  void openPage(at('//detail'), () => <main id="further" />);
  // Now '//edit' stands above '//list', which itself holds '//detail' and the unnamed page. Going
  // back to '//detail' must therefore close '//edit' in the container and the unnamed page within
  // the list.
  void pageContainer.push('//edit');
  await expect.poll(onTop).toEqual(['//edit']);
  pageContainer.popUntil('//nowhere');
  expect(onTop()).toEqual(['//edit']);
  pageContainer.popUntil('//detail');
  await expect.poll(onTop).toEqual(['//detail']);
  pageContainer.popUntil('//list');
  await expect.poll(onTop).toEqual(['//list']);
});

it('pop and pushReplacement take the page that the clerk sees, on either level', async () => {
  await openFromHost('//list');
  // The first round pops the inner page with a result. The second replaces it with a page of the
  // container, so the inner one closes without a result and its opener gets null.
  for (const result of [{ code: 1 }, null]) {
    const inner = openPage(at('//list'), '//detail');
    await expect.poll(onTop).toEqual(['//detail']);
    if (result) pageContainer.pop(result);
    else void pageContainer.pushReplacement('//edit');
    expect(await inner).toEqual(result);
  }
  await expect.poll(onTop).toEqual(['//edit']);
  pageContainer.pop();
  await expect.poll(onTop).toEqual(['//list']);
  await openFromHost('//detail');
  // The anchor names a page that is not on top: '//list' goes from beneath while '//edit' opens
  // above '//detail'. The two pops that follow therefore lead to '//detail' and then straight to
  // '/'.
  void pageContainer.pushReplacement('//edit', null, at('//list'));
  await expect.poll(onTop).toEqual(['//edit']);
  pageContainer.pop();
  await expect.poll(onTop).toEqual(['//detail']);
  pageContainer.pop();
  await expect.poll(onTop).toEqual(['/']);
});

it('the host hears once, when nothing of what it opened is left', async () => {
  const answers = await openFromHost('//list');
  void pageContainer.pushReplacement('//edit');
  await expect.poll(onTop).toEqual(['//edit']);
  await expect.poll(() => at('//list')).toBeNull();
  void pageContainer.push('//detail');
  await expect.poll(onTop).toEqual(['//detail']);
  // '//edit' has taken over the answer from '//list', but '//detail' was opened under the same
  // request and still stands, so the host must not hear yet.
  closePage(at('//edit'), { saved: true });
  await expect.poll(() => at('//edit')).toBeNull();
  expect(answers).toEqual([]);
  // This result goes to whoever pushed '//detail'; the host gets the one that '//edit' closed
  // with.
  pageContainer.pop({ not: 'for the host' });
  await expect.poll(() => answers).toEqual([{ saved: true }]);
  expect(() => callApp('open', { name: '//unknown', args: null })).toThrow('没有此页面');
});

it('a page that the host shows as a modal leaves the one below in sight, and taps beside it close first what it has opened', async () => {
  await openFromHost('//list');
  const modal = { side: 'right', outsideClose: true };
  const answer = callApp('open', { name: '//edit', args: null, modal });
  await expect.poll(onTop).toEqual(['//edit']);
  expect(getComputedStyle(at('//list')).visibility).toBe('visible');
  expect(at('//edit').getBoundingClientRect().left).toBeGreaterThan(100);
  // The page begins more than 100 pixels from the left, so a tap at 9, 9 lands on the barrier
  // beside it.
  const tapBeside = () =>
    userEvent.click(document.querySelector('[data-barrier]') as Element, { position: { x: 9, y: 9 } });
  const keypad = openLayer(at('//edit'), { kind: 'floating' }, () => <p>Keys</p>);
  // The keypad does not cover the page, so OpenPage.dismiss passes the first tap on to it. Only
  // the second tap closes the page.
  await tapBeside();
  expect([await keypad.closed, onTop()]).toEqual([undefined, ['//edit']]);
  await tapBeside();
  expect(await answer).toBeNull();
  await expect.poll(onTop).toEqual(['//list']);

  void callApp('open', { name: '//detail', args: null });
  await expect.poll(onTop).toEqual(['//detail']);
  // The calls run in order: the first closes '//detail', the second '//list', and the third finds
  // only "/" and returns false.
  expect([callApp('close', { result: 1 }), callApp('close'), callApp('close')]).toEqual([true, true, false]);
});

it('a name that is not ours opens a page of the host, above ours until it answers', async () => {
  await openFromHost('//list');
  const result = pageContainer.push('//host/companies', { of: 1 });
  // The host's page is represented by an 'outside' entry on the stack. While that is on top, no
  // page of ours is in use and back() leaves the key to the host.
  expect([onTop(), callApp('back')]).toEqual([[], false]);
  expect(asked[0]?.args).toEqual({ name: '//host/companies', args: { of: 1 } });
  await openFromHost('//detail');
  pageContainer.pop();
  await expect.poll(() => at('//detail')).toBeNull();
  expect(onTop()).toEqual([]);
  asked[0]?.answer({ company: 2 });
  expect(await result).toEqual({ company: 2 });
  // No polling here: underHost closes its entry before the result reaches the caller.
  expect(onTop()).toEqual(['//list']);
});

it('a double tap opens one page, and its result is taken once', async () => {
  await openFromHost('//list');
  const results: unknown[] = [];
  // Both pushes come well within the 500 milliseconds of doubleTap. The second returns a promise
  // that never settles, so its callback never adds a result.
  for (const _tap of [1, 2]) void pageContainer.push('//detail').then((result) => results.push(result));
  await expect.poll(onTop).toEqual(['//detail']);
  pageContainer.pop('once');
  await expect.poll(onTop).toEqual(['//list']);
  expect(results).toEqual(['once']);
});

it('observers hear of every page, and of the app leaving and coming back', async () => {
  const heard: string[] = [];
  const names = ['onPagePush', 'onPageHide', 'onPagePop', 'onPageShow', 'onForeground', 'onBackground'];
  const hear = (name: string) => [
    name,
    (route: { name: string | null }) => heard.push(`${name} ${route.name}`),
  ];
  // Observing starts after "/" has been opened, so its push is not among the calls heard.
  onTestFinished(pageContainer.observe(Object.fromEntries(names.map(hear))));
  await openFromHost('//list');
  callApp('lifecycle', 'inactive');
  expect(appLifecycle.state).toBe('inactive');
  callApp('lifecycle', 'resumed');
  pageContainer.pop();
  // Compared without polling, since the observers are told during the change itself. The order is
  // fixed too: a push comes before the hide, and a pop between hide and show.
  expect(heard).toEqual([
    'onPagePush //list',
    'onPageHide /',
    'onPageShow //list',
    'onBackground //list',
    'onForeground //list',
    'onPageHide //list',
    'onPagePop //list',
    'onPageShow /',
  ]);
  expect(() => callApp('lifecycle', 'paused')).toThrow('paused');
});

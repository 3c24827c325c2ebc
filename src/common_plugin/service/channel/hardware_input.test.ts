/*
 * Drives the hardware channels from a fake host without rendering pages. An owner is a plain
 * object whose `mounted` flag a test may switch off, as leaving a page would. Codes emitted by the
 * host reach the listeners before `emit` returns, so most results are compared right away. The
 * later tests cover masked numbers in the log, several listeners on the telephone line and the
 * reading of keyboard events.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { appLifecycle } from '@/toolkit/page_container';
import { CodeChannel } from './code_channel';
import type { Code } from './on_scan_listener';
import { type KeyboardInfo, RetailKeyboardListener } from './retail_keyboard_listener';
import { RetailReadCardChannel } from './retail_read_card_channel';
import { RetailTelephoneChannel } from './retail_telephone_channel';
import { RetailVirtualInputChannel } from './retail_virtual_input_channel';

/** A scan gun of its own for each test: once used, a channel follows the app's lifecycle for ever. */
class Gun extends CodeChannel {
  constructor(readonly name: string) {
    super(name, 'OnScanListener');
  }
  /**
   * Opens the protected method to the tests. It still works on the gun's own state because it is
   * called as `channel.add`.
   */
  override add = super.add;
}

/** A page that listens, and what it got. */
function page(channel: Gun) {
  const owner = { anchor: null, mounted: true };
  const codes: Code[] = [];
  // Kept as a function so that a test can register the same owner a second time.
  const listen = () => channel.add(owner, (code) => codes.push(code));
  return { owner, codes, listen, listener: listen() };
}

// The lifecycle is shared, and a gun subscribes to the host only in the state 'resumed'. A test
// that fails while in the background would otherwise leave the next ones without codes.
afterEach(() => appLifecycle.tell('resumed'));

it('gives each code once, in order, to the pages that listen', () => {
  const host = fakeHost();
  const channel = new Gun('gun 1');
  const [first, second] = [page(channel), page(channel)];
  // The same owner registers again, yet `first` gets two codes from two readings, not four.
  first.listen();
  second.listener.deactivateListen();
  host.emit(channel.name, '6901');
  host.emit(channel.name, '6901');
  second.listener.activateListen();
  // Null is passed on like any other code.
  host.emit(channel.name, null);
  // An owner that is no longer mounted gets nothing more, even without having disposed its
  // listener.
  first.owner.mounted = false;
  host.emit(channel.name, '6902');
  second.listener.deactivateListen();
  second.listener.deactivateListen();
  host.emit(channel.name, '6903');
  second.listener.disposeListen();
  host.emit(channel.name, '6904');
  expect(first.codes).toEqual(['6901', '6901', null]);
  expect(second.codes).toEqual([null, '6902', '6903']);
});

it('holds one subscription while the app is in use, whoever comes and goes meanwhile', () => {
  const host = fakeHost();
  const channel = new Gun('gun 2');
  const first = page(channel);
  expect(host.listening(channel.name)).toBe(1);
  // The last listener goes, but the gun keeps its subscription: that depends on the app's state,
  // not on the number of listeners.
  first.listener.disposeListen();
  appLifecycle.tell('inactive');
  expect(host.listening(channel.name)).toBe(0);
  host.emit(channel.name, 'lost');
  // Registering in the background doesn't subscribe to the host; this happens with the change to
  // 'resumed' below.
  const second = page(channel);
  appLifecycle.tell('resumed');
  expect(host.listening(channel.name)).toBe(1);
  host.emit(channel.name, '6901');
  expect(second.codes).toEqual(['6901']);
});

it('lets pages come, go and fail during a delivery', async () => {
  const host = fakeHost();
  const channel = new Gun('gun 3');
  // An error thrown by a listener surfaces as an unhandled rejection. It is caught here so that
  // the test can compare it at the end.
  const reported = new Promise((resolve) => process.once('unhandledRejection', resolve));
  const owner = { anchor: null, mounted: true };
  const late = vi.fn();
  // Removes itself, adds another listener and throws, all during one delivery. Who gets the code
  // was settled before, so `late` hears nothing until 6902, and `other` gets 6901 in spite of the
  // error.
  const listener = channel.add(owner, () => {
    listener.disposeListen();
    channel.add({ anchor: null, mounted: true }, late);
    throw new Error('The page failed.');
  });
  const other = page(channel);
  host.emit(channel.name, '6901');
  expect(other.codes).toEqual(['6901']);
  expect(late).not.toHaveBeenCalled();
  host.emit(channel.name, '6902');
  expect(late).toHaveBeenCalledWith('6902');
  expect(await reported).toEqual(new Error('The page failed.'));
});

it('goes on listening when another host takes over', () => {
  const host = fakeHost();
  const channel = new Gun('gun 4');
  const { codes } = page(channel);
  // Installing a second fake host moves the existing subscription over to it, which leaves the
  // first with none.
  const next = fakeHost();
  next.emit(channel.name, '6901');
  expect(codes).toEqual(['6901']);
  expect(host.listening(channel.name)).toBe(0);
});

it.each([
  [RetailVirtualInputChannel, 'retail_virtual_input_channel', '6225887712345678'],
  [RetailReadCardChannel, 'retail_read_card_channel', '6225887712345678'],
  [RetailTelephoneChannel, 'retail_telephone_channel', '{"status":2,"phoneNumber":"6225887712345678"}'],
  [RetailTelephoneChannel, 'retail_telephone_channel', '{"phoneNumber": 6225887712345678}'],
])('shows only the last four characters of a number in the log', (channel, name, event) => {
  const host = fakeHost();
  const seen = vi.fn();
  channel.register({ anchor: null, mounted: true }, seen);
  host.emit(name, event);
  // The page gets the event in full; masking concerns the log alone.
  expect(seen).toHaveBeenCalledWith(event);
  // Log messages go through the host too, so its recorded calls contain them. Of sixteen digits,
  // twelve become asterisks and four remain.
  const log = JSON.stringify(host.calls);
  expect(log).toContain('************5678');
  expect(log).not.toContain('12345678');
});

it('tells every page of the telephone line', () => {
  const host = fakeHost();
  const [first, second] = [vi.fn(), vi.fn()];
  RetailTelephoneChannel.register({ anchor: null, mounted: true }, first);
  const leave = RetailTelephoneChannel.register({ anchor: null, mounted: true }, second);
  host.emit('retail_telephone_channel', '{"status":1}');
  leave();
  host.emit('retail_telephone_channel', '{"status":2}');
  expect(first.mock.calls).toEqual([['{"status":1}'], ['{"status":2}']]);
  expect(second.mock.calls).toEqual([['{"status":1}']]);
});

it.each([
  [
    { is_show: 1, height: 600 },
    { isShow: true, height: 300 },
  ],
  [
    { is_show: true, height: '600.5' },
    { isShow: true, height: 300.25 },
  ],
  [{ is_show: false }, { isShow: false, height: 0 }],
  [
    { is_show: true, height: 'tall' },
    { isShow: true, height: 0 },
  ],
])('reads the keyboard event %j', (event, expected) => {
  // With a ratio of 2, a height of 600 becomes 300 and the text '600.5' becomes 300.25. A missing
  // or unreadable height counts as 0.
  vi.stubGlobal('devicePixelRatio', 2);
  const host = fakeHost();
  const seen: KeyboardInfo[] = [];
  const cancel = RetailKeyboardListener.setKeyboardListener((keyboard) => seen.push(keyboard));
  host.emit('retail_keyboard_listener_channel', event);
  cancel();
  // Cancelling twice does no harm.
  cancel();
  vi.unstubAllGlobals();
  expect(seen).toEqual([expected]);
  expect(host.listening('retail_keyboard_listener_channel')).toBe(0);
});

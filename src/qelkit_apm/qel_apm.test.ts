/*
 * Drives the measuring code against a fake host and checks what reaches it. `startWith` puts the
 * messenger around the fake's transport, runs the start-up with a given configuration answer and
 * takes the start-up calls out of the log, so that `measured` reads only the `trackEvent` calls
 * made afterwards. The trackers keep their state in module variables, which outlive a test unless
 * they are reset.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { connectHost, hostChannel, hostTransport, invoke, keepSecret, takes } from '@/toolkit/host_link';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { any } from '@/toolkit/model';
import type { PageRoute } from '@/toolkit/page_container';
import { wait } from '@/toolkit/wait';
import { QelApm } from './qel_apm';
import { ChannelConfig, LaunchConfig } from './qel_apm_config';
import { ChannelTracker, QelApmBinaryMessenger } from './tracker/channel_tracker';
import { LaunchTracker } from './tracker/launch_tracker';
import { QelApmNavigatorObserver } from './tracker/navigator_observer';

// Configurations without arguments have `enable` false, so a tracker that one test switched on
// does not measure in the next. The page names that the navigator observer remembers are not reset
// here.
afterEach(() => {
  ChannelTracker.start(new ChannelConfig());
  LaunchTracker.start(new LaunchConfig());
  vi.unstubAllGlobals();
});

const cart = hostChannel('retail_shopcart_channel', {
  exchangeGiftCard: takes<unknown>().gives(any),
  refused: takes().gives(any),
});
const net = hostChannel('qel_net_plugin', { POST: takes<unknown>().gives(any) });

async function startWith(config: unknown) {
  const host = fakeHost({
    getClient: { clientId: 'id', clientSecret: 'secret' },
    setConfigKey: null,
    getJsonObjectByKey: config,
    trackEvent: null,
    POST: null,
    exchangeGiftCard: 'done',
  });
  // The messenger wraps the transport that is current at this moment, so the fake host has to
  // exist before it.
  connectHost(new QelApmBinaryMessenger(hostTransport()));
  // Awaited directly because `init` does not wait for the start, and would need an element "root"
  // as well.
  await QelApm._start();
  // `splice(0)` empties the same array that `measured` reads later; assigning a new one would
  // leave the start-up calls in its view.
  const asked = host.calls.splice(0);
  /** What has been measured since. */
  const measured = () =>
    host.calls
      .filter(([, method]) => method === 'trackEvent')
      .map(([, , args]) => (args as { eventParam: Record<string, unknown> }).eventParam);
  return { asked, measured };
}

it('registers its configuration with what the host keeps for it, and measures nothing unless told to', async () => {
  const { asked, measured } = await startWith(null);
  const configKey = 'com.korvex.mobile.qelkit_apm';
  // `setConfigKey` is sent without waiting for its answer, yet still before the configuration is
  // asked for, so this order is fixed.
  expect(asked).toEqual([
    ['qelkit_config', 'getClient', { configKey }],
    [
      'qelkit_config',
      'setConfigKey',
      { configKey, version: '1.1.0', clientId: 'id', clientSecret: 'secret' },
    ],
    ['qelkit_config', 'getJsonObjectByKey', { configKey, key: 'apm_config' }],
  ]);
  await invoke(cart, 'exchangeGiftCard', {});
  // A tracker that is off returns before it asks for a frame, so no late event can slip in after
  // the check.
  LaunchTracker.measure(0, null, '//home');
  expect(measured()).toEqual([]);
});

it('measures answered calls, without the secrets in them and never its own', async () => {
  // This list replaces the default one, which holds the tracker's own channel.
  // `ChannelTracker.start` adds that channel again, or each `trackEvent` would be measured in
  // turn.
  const { measured } = await startWith({ channel: { enable: true, blackList: ['another'] } });
  keepSecret(cart.name, 'inputStr', 'code');
  expect(await invoke(cart, 'exchangeGiftCard', { inputStr: 'GIFT-1', info: '{"code":"C1","id":5}' })).toBe(
    'done',
  );
  const path = 'korvex.test.card/1.0.0';
  keepSecret(path, 'card_no');
  // `cardNo` is expected to be hidden although `card_no` was registered, while `code` stays
  // because it was registered for the cart channel only. The empty `card_no` stays empty, and the
  // number in the note keeps its last four digits.
  const params = {
    cardNo: '6000',
    code: 'T-1',
    password: '1',
    inner: [{ card_no: '' }],
    note: '给13800138000',
    id: 8000011,
  };
  await invoke(net, 'POST', { path, params });
  // The fake has no answer for `refused`. The failure leaves the messenger before its report, so
  // three calls give two events.
  await expect(invoke(cart, 'refused', null)).rejects.toThrow('refused');
  const event = (channelName: string, method: string, args: string) => ({
    eventTracerType: 'VANTU_CHANNEL',
    extInfo: { channelName, method, arguments: args, costTime: expect.any(Number), type: 0 },
    hybridPlatform: 1,
  });
  expect(measured()).toEqual([
    event(cart.name, 'exchangeGiftCard', '{"inputStr":"***","info":{"code":"***","id":5}}'),
    event(
      net.name,
      'POST',
      `{"path":"${path}","params":{"cardNo":"***","code":"T-1","password":"***","inner":[{"card_no":""}],"note":"给*******8000","id":8000011}}`,
    ),
  ]);
});

it('leaves out the channels that the host names', async () => {
  const { measured } = await startWith({ channel: { enable: true, blackList: [cart.name] } });
  await invoke(cart, 'exchangeGiftCard', {});
  expect(measured()).toEqual([]);
});

it('stays off when the configuration is malformed, and says so', async () => {
  // Parsing fails before either tracker is started, so the valid `launch` part is not applied
  // either.
  await expect(startWith({ launch: { enable: true }, channel: { enable: 'yes' } })).rejects.toThrow(
    'ChannelConfig.enable',
  );
  expect(ChannelTracker.measures(cart.name)).toBe(false);
});

it('measures each page that appears, with the one before it', async () => {
  const { measured } = await startWith({ launch: { enable: true } });
  vi.stubGlobal('requestAnimationFrame', (draw: () => void) => draw());
  const observer = new QelApmNavigatorObserver();
  const page = (name: string): PageRoute => ({ name, args: null, instanceId: null });
  const home = page('//home');
  // The observer compares routes by identity: the same object has to be pushed and shown for the
  // time to count from its opening.
  const open = (route: PageRoute) => {
    observer.onPagePush(route);
    QelApmNavigatorObserver.onPageShow(route);
  };
  open(home);
  open(page('//list'));
  // "//home" closes while "//list" is shown, so its name becomes the previous page of "//order".
  observer.onPagePop(home);
  open(page('//order'));
  await wait(5);
  const shown = measured().map(({ extInfo }) => extInfo as Record<string, unknown>);
  // The first event is left out because its previous page is whatever the module held before this
  // test.
  expect(shown.slice(1).map(({ previousPage, newPage }) => `${previousPage} → ${newPage}`)).toEqual([
    '//home → //list',
    '//home → //order',
  ]);
});

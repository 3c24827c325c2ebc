import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { sendEvent } from '@/counter/host/app_link';
import { connectEngineer, disconnectAll, remote, setPermission } from '@/counter/host/remote_engine';
import { serverModel } from './index';

beforeEach(() => void vi.useFakeTimers());
afterEach(async () => {
  await serverModel.stopService().catch(() => {});
  vi.useRealTimers();
});

const pass = (ms = 0) => vi.advanceTimersByTimeAsync(ms);

/** The tablet as it is when the clerk can answer: the engine is open, and Android allows all. */
async function tablet() {
  const counter = demoHost();
  await serverModel.initService();
  for (const permission of ['media', 'input', 'overlay'] as const) setPermission(permission, true);
  await pass(300);
  const answers = async () => {
    const sent = (await counter.sent('korvex_remote/cm_login_res')) as { res: boolean }[];
    return sent.map(({ res }) => res);
  };
  const told = async () => (await counter.calls('remote_channel')).map(({ method }) => method);
  return { counter, answers, told };
}

it('says that the engine cannot be opened, and opens it the next time', async () => {
  const counter = demoHost();
  counter.set('remoteEngine', 'missing');
  await expect(serverModel.initService()).rejects.toThrow('无法打开');
  counter.set('remoteEngine', 'ready');
  await Promise.all([serverModel.initService(), serverModel.initService()]);
  expect(await counter.sent('korvex_remote/init')).toHaveLength(2);
  expect(serverModel.state).toMatchObject({ serviceReady: true, agreedRemote: false });
});

it('lets someone in after the clerk’s yes, which counts for this one time', async () => {
  const { counter, answers, told } = await tablet();
  expect(serverModel.state).toMatchObject({ mediaReady: true, inputReady: true, overlayReady: true });
  connectEngineer();
  await pass();
  expect(await answers()).toEqual([false]);

  void serverModel.agree();
  await pass(500);
  expect(await told()).not.toContain('onAgree');
  await pass(1500);
  expect((await told()).at(-1)).toBe('onAgree');

  connectEngineer();
  await pass();
  expect(await answers()).toEqual([false, true]);
  expect(await counter.sent('mChannel/start_capture')).toHaveLength(1);
  expect(await counter.sent('remote_channel/dismissDialog')).toEqual([{ reason: 'connected' }]);
  expect((await told()).at(-1)).toBe('onConnected');

  disconnectAll();
  connectEngineer();
  await pass();
  expect(await answers()).toEqual([false, true, false]);
  expect(serverModel.state).toMatchObject({ agreedRemote: false, clients: [] });
});

it('lets nobody else in while the engineer is in, but what he opens besides', async () => {
  const { answers, told } = await tablet();
  void serverModel.agree();
  await pass(2000);
  for (const peerId of [undefined, '55555', undefined]) {
    connectEngineer(false, peerId);
    await pass();
  }
  expect(await answers()).toEqual([true, false, true]);
  expect(serverModel.state.clients).toHaveLength(2);
  serverModel.onClientRemove(remote.value.lastId - 1);
  expect(await told()).not.toContain('syncClientDisconnect');

  connectEngineer(true, '55555');
  await pass();
  expect(serverModel.state).toMatchObject({ serviceRunning: false, clients: [] });
});

it('stops when the engine has let someone in whom nobody has allowed', async () => {
  const { counter } = await tablet();
  connectEngineer(true);
  await pass();
  expect(await counter.sent('korvex_remote/main_stop_service')).toHaveLength(1);
  expect(serverModel.state.serviceRunning).toBe(false);
});

it('knows who is in by his id, when the engine tells little of him, or nothing', async () => {
  const { counter, answers } = await tablet();
  void serverModel.agree();
  await pass(2000);
  const CLIENTS = 'korvex_remote/cm_get_clients_state';
  const connect = async (client: object) => {
    await sendEvent(
      'start_global_event_stream',
      JSON.stringify({ name: 'add_connection', client: JSON.stringify(client) }),
    );
    await pass();
  };
  counter.fail('mChannel/start_capture');
  await connect({ id: 80, authorized: false });
  expect(await counter.sent('remote_channel/dismissDialog')).toEqual([{ reason: 'connected' }]);
  await connect({ id: 80, authorized: true });
  await connect({ id: 81, authorized: false });
  expect(await answers()).toEqual([true, false]);
  counter.answer(CLIENTS, '[{"id":80,"authorized":true}]');
  await serverModel.updateClientState();
  counter.answer(CLIENTS, 'null');
  await expect(serverModel.updateClientState()).rejects.toThrow();
  expect(serverModel.state).toMatchObject({ agreedRemote: true, clients: [{ id: 80 }] });
  await connect({ id: 82, authorized: true });
  expect(serverModel.state).toMatchObject({ serviceRunning: false, clients: [] });
});

it('asks anew for each request, unless somebody is in', async () => {
  const { answers, told } = await tablet();
  void serverModel.agree();
  await pass(2000);
  await serverModel.initService();
  connectEngineer();
  await pass();
  expect(await answers()).toEqual([false]);

  void serverModel.agree();
  connectEngineer();
  await pass();
  await serverModel.initService();
  connectEngineer();
  await pass();
  expect(await answers()).toEqual([false, true, true]);
  disconnectAll();

  void serverModel.agree();
  await serverModel.initService();
  const before = (await told()).length;
  await pass(2000);
  expect((await told()).slice(before)).not.toContain('onAgree');
});

it('takes a yes back ten minutes later, unless it was used', async () => {
  const { answers } = await tablet();
  void serverModel.agree();
  await pass(9 * 60_000);
  connectEngineer();
  await pass(2 * 60_000);
  expect(serverModel.state).toMatchObject({ serviceRunning: true, clients: [{}] });

  disconnectAll();
  void serverModel.agree();
  await pass(9 * 60_000);
  expect(serverModel.state).toMatchObject({ serviceRunning: true, agreedRemote: true });
  await pass(60_000);
  expect(serverModel.state).toMatchObject({ serviceRunning: false, agreedRemote: false });
  expect(await answers()).toEqual([true]);
});

it('takes an unused yes back also when the tablet has slept meanwhile, and its timers with it', async () => {
  const { answers } = await tablet();
  void serverModel.agree();
  await pass(2000);
  vi.setSystemTime(Date.now() + 8 * 3_600_000);
  connectEngineer();
  await pass();
  expect(await answers()).toEqual([false]);
  expect(serverModel.state).toMatchObject({ serviceRunning: false, agreedRemote: false });
});

it('asks Android anew at each opening of the page', async () => {
  const { counter } = await tablet();
  expect(serverModel.state.overlayReady).toBe(true);
  remote.value.permissions.overlay = false;
  await serverModel.initService();
  await pass();
  expect(serverModel.state.overlayReady).toBe(false);
  expect(await counter.sent('korvex_remote/init')).toHaveLength(0);
});

it('answers once whom it first sees in the engine’s list', async () => {
  const { counter, answers } = await tablet();
  remote.value.clients.push({ id: 70, authorized: false });
  await serverModel.updateClientState();
  remote.value.clients.push({ id: 70, authorized: false });
  await serverModel.updateClientState();
  expect(await answers()).toEqual([false]);
  remote.value.clients[0] = { id: 70, authorized: true };
  await serverModel.updateClientState();
  expect(await counter.sent('korvex_remote/main_stop_service')).toHaveLength(1);
});

it('takes a no for a no, also while the engine starts', async () => {
  const { counter, told } = await tablet();
  counter.set('remoteEngine', 'never');
  void serverModel.agree();
  await pass(2500);
  void serverModel.reject();
  const starts = (await counter.sent('korvex_remote/main_start_service')).length;
  await pass(20_000);
  expect(await counter.sent('korvex_remote/main_start_service')).toHaveLength(starts);
  expect(await told()).toContain('onReject');
  expect(await told()).not.toContain('onAgree');
  expect(await told()).not.toContain('dismissDialog');
});

it('stops again at the next no what could not be stopped', async () => {
  const { counter } = await tablet();
  const STOP = 'korvex_remote/main_stop_service';
  counter.fail(STOP);
  for (const times of [1, 2, 2]) {
    void serverModel.reject();
    await pass();
    expect(await counter.sent(STOP)).toHaveLength(times);
  }
});

it('gives up after 15 seconds, and turns away who comes later', async () => {
  const { counter, answers } = await tablet();
  counter.set('remoteEngine', 'never');
  void serverModel.agree();
  await pass(14_000);
  expect(await counter.sent('remote_channel/dismissDialog')).toEqual([]);
  await pass(2000);
  expect(await counter.sent('remote_channel/dismissDialog')).toEqual([{ reason: 'connect failed' }]);
  connectEngineer();
  await pass();
  expect(await answers()).toEqual([false]);
});

it('works after the clerk has first refused to have the screen recorded', async () => {
  const { counter, answers } = await tablet();
  await serverModel.stopService();
  await serverModel.startService();
  await counter.back();
  await pass();
  expect(serverModel.state.serviceRunning).toBe(false);

  await serverModel.startService();
  setPermission('media', true);
  void serverModel.agree();
  await pass(2000);
  connectEngineer();
  await pass();
  expect(await answers()).toEqual([true]);
});

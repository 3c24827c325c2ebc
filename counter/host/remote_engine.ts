import { HostError, writeJson } from '@/toolkit/host_link';
import { showDialog } from '../view/native_dialogs';
import { openRoute } from './address';
import { callApp, sendEvent } from './app_link';
import { kept } from './kept';
import { setting } from './settings';

/** What Android lets others do with the tablet: see its screen, type and tap, draw above other apps. */
export type RemotePermission = 'media' | 'input' | 'overlay';

interface RemoteClient {
  id: number;
  authorized: boolean;
  /** Default: the engineer. */
  peerId?: string;
}

const engine = setting({
  name: 'remoteEngine',
  domain: '远程协助',
  title: '远程引擎',
  initial: 'ready',
  choices: [
    ['ready', '正常'],
    ['never', '一直未就绪'],
    ['missing', '无法打开'],
  ],
});

const STARTS_IN = 1000;

/** The engine for remote assistance, which others connect to. */
export const remote = kept('remote', () => ({
  permissions: { media: false, input: false, overlay: false },
  startedAt: null as number | null,
  clients: [] as RemoteClient[],
  lastId: 0,
}));

/** Nobody hears it before the app has opened the engine. */
const tell = (channel: string, method: string, args: unknown) =>
  void callApp(channel, method, args).catch(() => {});

export function openEngine() {
  if (engine.value === 'missing')
    throw new HostError('no_engine', '远程协助组件无法打开，请重启收银机后再试');
}

export function startEngine() {
  remote.value.startedAt ??= Date.now();
}

export function stopEngine() {
  remote.value.startedAt = null;
  disconnectAll();
}

export const isEngineReady = () =>
  engine.value === 'ready' && Date.now() - (remote.value.startedAt ?? Date.now()) >= STARTS_IN;

export function setPermission(name: RemotePermission, isOn: boolean) {
  remote.value.permissions[name] = isOn;
  // The host hears of the first two by itself, and looks up the third when the clerk comes back to the app.
  if (name === 'overlay') tell('remote_channel', 'onResume', null);
  else tell('mChannel', 'on_state_changed', { name, value: String(isOn) });
}

export const tellPermissions = () => {
  for (const name of ['media', 'input'] as const) setPermission(name, remote.value.permissions[name]);
};

const open = new Set<string>();

/** One of the system's own questions; once, however often it is asked for. */
export async function askSystem(title: string, yes: string): Promise<boolean | null> {
  if (open.has(title)) return null;
  open.add(title);
  const answer = await showDialog({ title, allButtons: ['取消', yes], mainButton: yes }, false);
  open.delete(title);
  return (answer as { clickedButtonTitle: string } | null)?.clickedButtonTitle === yes;
}

export async function recordScreen() {
  if (remote.value.permissions.media) return;
  const isAllowed = await askSystem('要开始使用“收银”录制或投射内容吗？', '立即开始');
  if (isAllowed) setPermission('media', true);
  if (isAllowed === false) tell('mChannel', 'on_media_projection_canceled', null);
}

const clientJson = ({ id, authorized, peerId = '102938475' }: RemoteClient) => ({
  id,
  authorized,
  is_file_transfer: false,
  name: '技术支持',
  peer_id: peerId,
  keyboard: true,
  clipboard: true,
  audio: false,
  file: false,
  restart: false,
  recording: false,
});

const event = (of: Record<string, string>) => sendEvent('start_global_event_stream', writeJson(of));

/** An engineer, or someone else, asks to get in, or is let in by the engine itself. False when it isn't running. */
export function connectEngineer(authorized = false, peerId?: string): boolean {
  const { value } = remote;
  if (value.startedAt === null) return false;
  const client = { id: ++value.lastId, authorized, peerId };
  value.clients.push(client);
  event({ name: 'add_connection', client: writeJson(clientJson(client)) });
  return true;
}

export function answerClient(id: number, isLetIn: boolean) {
  const { clients } = remote.value;
  const at = clients.findIndex((client) => client.id === id);
  if (at < 0) return;
  if (isLetIn) (clients[at] as RemoteClient).authorized = true;
  else clients.splice(at, 1);
}

export function disconnectAll() {
  for (const { id } of remote.value.clients.splice(0)) event({ name: 'on_client_remove', id: String(id) });
}

export const clientList = () => writeJson(remote.value.clients.map(clientJson));

/** The host closes the page once the app has said how it ended. */
export function closeRemotePage() {
  if (openRoute.value === '//remote/remote_control_page')
    void callApp('page_container', 'close', { result: null });
}

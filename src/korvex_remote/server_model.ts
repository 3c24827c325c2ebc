import { wait } from '@/toolkit/wait';
import {
  ACCESSIBILITY_SETTINGS,
  AndroidPermissionManager,
  OVERLAY,
  OVERLAY_SETTINGS,
  STORAGE,
} from './android_permission_manager';
import type { Client } from './client';
import { formatID, trimID } from './format_id';
import { listenToEngine } from './listen_to_engine';
import { logged } from './logged';
import { RemdeskImpl } from './remdesk_impl';
import { RemoteAssistChannel } from './remote_assist_channel';
import { remoteService } from './remote_service';
import { ServerClients } from './server_clients';

/** How long the engine may take to get ready, and how often it is asked. */
const READY_WITHIN = 15_000;
const ASK_EVERY = 1000;

/** How long the clerk's yes waits for the engineer: the host may close the page before he connects. */
const UNUSED_FOR = 10 * 60_000;

/** Remote assistance. There is one for the whole app: it goes on without its page. */
export class ServerModel extends ServerClients {
  private _opening: Promise<void> | null = null;
  /** Counts the stops, and each yes that was taken back: who has waited meanwhile goes no further. */
  private _stops = 0;
  private _unused: ReturnType<typeof setTimeout> | undefined;
  private _unusedUntil = Infinity;

  /** Its page begins with this. Opens the engine, once; after a failure the next call tries again. */
  async initService() {
    // It was for an earlier request.
    if (this._hasUnusedYes) {
      this._stops++;
      this.change({ agreedRemote: false });
    }
    this._opening ??= this._open().catch((error) => {
      this._opening = null;
      throw error;
    });
    await this._opening;
    void this._checkAndroidPermission().catch(logged('check_permission'));
  }

  override addConnection(client: Client) {
    // While the tablet sleeps, its timers stand still.
    if (Date.now() > this._unusedUntil) this._endUnused();
    return super.addConnection(client);
  }

  /** The clerk's yes, which the host hears of once the engine is ready. */
  async agree() {
    const stops = this._stops;
    this.change({ agreedRemote: true });
    clearTimeout(this._unused);
    this._unused = setTimeout(() => this._endUnused(), UNUSED_FOR);
    this._unusedUntil = Date.now() + UNUSED_FOR;
    const isReady = await this._checkStatus().catch(logged('checkStatus'));
    // Stopped meanwhile, or already used.
    if (stops !== this._stops || !this.state.agreedRemote) return;
    if (isReady) return void (await RemoteAssistChannel.onAgree());
    if (this.state.clients.length > 0) return;
    this.closeAll();
    await RemoteAssistChannel.dismissDialog('connect failed');
  }

  /** The clerk's no. */
  reject() {
    this.stop();
    return RemoteAssistChannel.onReject();
  }

  async startService() {
    const stops = this._stops;
    this.change({ serviceRunning: true });
    await remoteService('init_service', null);
    if (stops !== this._stops) return;
    await RemdeskImpl.mainStartService();
    void this.updateClientState().catch(logged('updateClientState'));
  }

  /** Ends all: whoever is in, the clerk's yes, and the wait for the engine. */
  async stopService() {
    this._end();
    try {
      // Both, also when one of them fails.
      await Promise.all([remoteService('stop_service', null), RemdeskImpl.mainStopService()]);
    } catch (error) {
      // It may still run: the next no stops it again.
      this.change({ serviceRunning: true });
      throw error;
    }
  }

  /** `stopService` for whoever doesn't wait. */
  stop() {
    if (this.state.serviceRunning) void this.stopService().catch(logged('stopService'));
    else this._end();
  }

  /** The host tells whether the screen is recorded, "media", and whether others may type and tap, "input". */
  changeStatue(name: string, value: boolean) {
    if (name === 'media') {
      this.change({ mediaReady: value });
      if (value && !this.state.serviceRunning) void this.startService().catch(logged('startService'));
    }
    if (name === 'input' && value !== this.state.inputReady) this._setInput(value);
  }

  toggleInput() {
    if (!this.state.inputReady) return AndroidPermissionManager.startAction(ACCESSIBILITY_SETTINGS);
    this._setInput(false);
    return remoteService('stop_input', null);
  }

  async toggleOverlay() {
    const { overlayReady } = this.state;
    const isGranted =
      overlayReady ||
      (await AndroidPermissionManager.check(OVERLAY)) ||
      (await AndroidPermissionManager.request(OVERLAY));
    if (isGranted) this.change({ overlayReady: !overlayReady });
    else await AndroidPermissionManager.startAction(OVERLAY_SETTINGS);
  }

  /** Nobody waits for it, and the next time comes soon. */
  async fetchID() {
    if (!this.state.serviceReady) return;
    const id = await RemdeskImpl.mainGetMyId().catch(logged('fetchID'));
    if (id && id !== trimID(this.state.serverId)) this.change({ serverId: formatID(id) });
  }

  /** The clerk may come back from the system's settings. */
  async onAppResumed() {
    if (!this.state.serviceReady) return;
    await wait(300);
    await remoteService('check_service', null).catch(logged('check_service'));
    await this._checkAndroidPermission().catch(logged('check_permission'));
  }

  private async _open() {
    await RemdeskImpl.init();
    // Until the host says that the clerk allows it.
    await RemdeskImpl.mainSetOption('enable-keyboard', 'N');
    listenToEngine(this);
    this.change({ serviceReady: true });
  }

  private async _checkAndroidPermission() {
    if (!(await AndroidPermissionManager.check(STORAGE)))
      await RemdeskImpl.mainSetOption('enable-file-transfer', 'N');
    this.change({ overlayReady: await AndroidPermissionManager.check(OVERLAY) });
  }

  private _setInput(inputReady: boolean) {
    this.change({ inputReady });
    void RemdeskImpl.mainSetOption('enable-keyboard', inputReady ? '' : 'N').catch(logged('enable-keyboard'));
  }

  private get _hasUnusedYes() {
    return this.state.agreedRemote && this.state.clients.length === 0;
  }

  private _endUnused() {
    if (this._hasUnusedYes) this.stop();
  }

  private _end() {
    this._stops++;
    this.closeAll();
    this.change({ serviceRunning: false });
  }

  /** Waits until the engine is ready, or the service is stopped. */
  private async _checkStatus(): Promise<boolean> {
    const stops = this._stops;
    const until = Date.now() + READY_WITHIN;
    while (Date.now() < until) {
      const connectStatus = await RemdeskImpl.mainGetConnectStatus();
      if (connectStatus !== this.state.connectStatus) this.change({ connectStatus });
      if (connectStatus !== 0) return true;
      await wait(ASK_EVERY);
      if (stops !== this._stops) return false;
      await this.startService();
    }
    return false;
  }
}

export const serverModel = new ServerModel();

import { Listeners } from '@/toolkit/listeners';
import type { Client } from './client';

/** What the app knows of the remote assistance. */
export class ServerState {
  /** The engine is open. */
  serviceReady = false;
  /** Started, and not stopped since. */
  serviceRunning = false;
  /** The clerk's yes, for this one time. */
  agreedRemote = false;

  /** What Android allows: to record the screen, to type and tap for someone else, to draw above other apps. */
  mediaReady = false;
  inputReady = false;
  overlayReady = false;

  /** 0 until the engine is ready. */
  connectStatus = 0;
  /** By this the support staff find the tablet, in groups of three digits. */
  serverId = '生成中...';
  /** Those who are in. */
  clients: readonly Client[] = [];
}

/** Keeps that state, and tells who shows it of each change. */
export class ServerStore {
  private _state: Readonly<ServerState> = new ServerState();
  private readonly _listeners = new Listeners();
  private readonly _toastListeners = new Listeners<[text: string]>();

  get state() {
    return this._state;
  }

  readonly subscribe = this._listeners.add;

  /** Hears what the engine has to say to the clerk. */
  readonly onToast = this._toastListeners.add;

  showToast(text: string) {
    this._toastListeners.tell(text);
  }

  protected change(changes: Partial<ServerState>) {
    this._state = { ...this._state, ...changes };
    this._listeners.tell();
  }
}

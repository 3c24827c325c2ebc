import { Listeners } from './listeners';

/** In pixels: a system bar takes less of the window's height, a keyboard with its keys more. */
const HIGHEST_BAR = 100;

/**
 * How much of the page the tablet's soft keyboard covers; in style sheets `var(--keyboard)`.
 * It is 0 where the web view itself gets smaller: the page makes room then anyway.
 */
class SoftKeyboard {
  covered = 0;
  private _told = 0;
  private _full = { width: 0, height: 0 };
  /** Whether the window gets smaller for the keyboard. */
  private _makesRoom = false;
  private readonly _listeners = new Listeners();

  constructor() {
    // Unit tests run without a window.
    globalThis.window?.addEventListener('resize', this._update);
    globalThis.window?.visualViewport?.addEventListener('resize', this._update);
    this._update();
  }

  /** How much of the page's height it leaves. */
  get room() {
    return window.innerHeight - this.covered;
  }

  /** Takes the keyboard's height from the host, in pixels; 0 when it is hidden. */
  setHeight(height: number) {
    this._told = height;
    this._update();
  }

  /** Also tells of every change of the window's size. */
  readonly subscribe = this._listeners.add;

  private readonly _update = () => {
    if (!globalThis.window) return;
    const { innerWidth: width, innerHeight: height, visualViewport: seen } = window;
    // The view may shrink before the host tells of the keyboard: what counts is its greatest height.
    if (width !== this._full.width || height > this._full.height) this._full = { width, height };
    const lost = this._full.height - height;
    this._makesRoom ||= lost > HIGHEST_BAR;
    const belowSeen = seen ? height - seen.height * seen.scale - seen.offsetTop : 0;
    this.covered = Math.max(0, Math.round(belowSeen), this._told - (this._makesRoom ? lost : 0));
    document.documentElement.style.setProperty('--keyboard', `${this.covered}px`);
    this._listeners.tell();
  };
}

export const softKeyboard = new SoftKeyboard();

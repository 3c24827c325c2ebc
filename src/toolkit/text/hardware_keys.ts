import { type RefObject, useLayoutEffect } from 'preact/compat';
import { useLatest } from '../use_latest';

/** A scan gun types quicker than this, a person slower. In milliseconds. */
const burstGap = 50;
/** No quantity is as long as this; the shortest barcode is, with the Enter behind it. */
const burstLength = 8;
/** Nobody confirms as quickly what he has typed; a scan gun does with the shop's own short codes. */
const confirmedLength = 4;
/** Some guns are late with the Enter behind a code. In milliseconds; a person takes longer. */
const enterGap = 250;

/**
 * Tells a scan gun that acts as a keyboard from a person: its keys come as one long burst. They are dropped, for the
 * host reports the scan as well.
 */
export class KeyBursts {
  private _held: string[] = [];
  private _last = 0;
  /** A scan has come without its Enter. */
  private _lacksEnter = false;
  private _timer: ReturnType<typeof setTimeout> | undefined;

  constructor(private readonly _onKey: (key: string) => void) {}

  /** `at` is when the key was pressed, which a busy page learns of later. */
  press(key: string, at: number) {
    if (!this.continuedBy(at)) this.settle();
    const endsScan = key === 'Enter' && this._lacksEnter && at - this._last < enterGap;
    this._lacksEnter = false;
    if (endsScan) return;
    this._held.push(key);
    this._last = at;
    clearTimeout(this._timer);
    this._timer = setTimeout(() => this.settle(), burstGap);
  }

  continuedBy(at: number) {
    return this._held.length > 0 && at - this._last < burstGap;
  }

  settle() {
    clearTimeout(this._timer);
    const keys = this._held;
    this._held = [];
    const isScan = keys.length >= (keys[keys.length - 1] === 'Enter' ? confirmedLength : burstLength);
    if (isScan) this._lacksEnter = keys[keys.length - 1] !== 'Enter';
    else keys.forEach(this._onKey);
  }
}

/**
 * Lets a panel of on-screen keys take a hardware keyboard too, wherever the focus is, unless another layer blocks the
 * panel. A text field in reach that has the focus comes first, but for the panel's own.
 *
 * `onKey` gets one character, "Backspace" or "Enter".
 */
export function useHardwareKeys(panel: RefObject<HTMLElement | null>, onKey: (key: string) => void) {
  const latest = useLatest(onKey);
  useLayoutEffect(() => {
    const bursts = new KeyBursts((key) => latest.current(key));
    // What comes next, such as a tap that closes the panel, finds all keys taken.
    const settle = () => bursts.settle();
    const press = (event: KeyboardEvent) => {
      const { key, timeStamp } = event;
      if (event.ctrlKey || event.altKey || event.metaKey || event.isComposing) return;
      if (key === 'Escape') settle();
      if (key.length > 1 && key !== 'Backspace' && key !== 'Enter') return;
      // The Enter behind a scan would press a focused button.
      const activates = (key === 'Enter' || key === ' ') && !bursts.continuedBy(timeStamp);
      if (isForFocused(panel.current, activates) || isBlocked(panel.current)) return;
      event.preventDefault();
      event.stopPropagation();
      if (key === 'Backspace') {
        settle();
        latest.current(key);
      } else if (!event.repeat) bursts.press(key, timeStamp);
    };
    window.addEventListener('keydown', press, true);
    window.addEventListener('pointerdown', settle, true);
    return () => {
      window.removeEventListener('keydown', press, true);
      window.removeEventListener('pointerdown', settle, true);
      settle();
    };
  }, [panel, latest]);
}

/** Whether the key belongs to what has the focus: a text field, or a button that Enter would press. */
function isForFocused(panel: HTMLElement | null, activates: boolean) {
  const element = document.activeElement;
  if (!element || element === document.body || isBlocked(element)) return false;
  const isField = element instanceof HTMLInputElement || element instanceof HTMLTextAreaElement;
  return isField ? !element.readOnly && !panel?.contains(element) : activates;
}

/** A layer that blocks what lies below hides it from screen readers too. */
const isBlocked = (element: Element | null) => Boolean(element?.closest('[aria-hidden="true"]'));

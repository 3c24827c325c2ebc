import type { ReactNode } from 'preact/compat';

/**
 * Where something on the screen was asked from: an element of the page that asks, or null for the app itself.
 * What opens from an element belongs to its page, and closes with it.
 */
export type Anchor = Element | null;

/**
 * What a page has opened on top of itself, in the order of opening:
 * - `page`: a further page that covers it; the covered one stays mounted;
 * - `modal`: a dialog, sheet or panel that blocks the page below and keeps the focus;
 * - `floating`: a popover, keypad or toast, which leaves the focus where it is;
 * - `outside`: a page that the host shows above ours. Only the page container opens these.
 */
type LayerKind = 'page' | 'modal' | 'floating' | 'outside';

export interface LayerOptions {
  kind: LayerKind;
  /** The route name of a page, for `popUntil`. */
  name?: string;
  /** What catches the taps beside it: nothing, a clear area or a dimmed one. Default: clear for a modal, else nothing. */
  barrier?: 'none' | 'clear' | 'dimmed';
  /** Of a dimmed barrier. Default: black at 40 %. */
  barrierColor?: string;
  /**
   * Whether a tap beside it, Escape and the system's back close it. Default: true.
   * `back`: only the system's back does, as for a question that wants an answer.
   */
  dismissible?: boolean | 'back';
  /** What a tap beside it does in place of closing it. */
  onTapBeside?: (tap: MouseEvent, layer: Layer) => void;
  /** Only one layer of a slot stands in the whole app, above all pages; a newer one replaces it. */
  slot?: 'toast' | 'loading';
  /**
   * Milliseconds that the layer stays mounted after closing, as `data-closing`, so that CSS can move it out.
   * CSS has them as `--leaving`; a dimmed barrier fades in and out in that time.
   */
  leaving?: number;
}

export interface Layer<Result = unknown> {
  /** Closes this layer, and no other. Closing twice does nothing. */
  close(result?: Result): void;
  /** Resolves once it closes, also with its page; undefined when it was dismissed. */
  readonly closed: Promise<Result | undefined>;
}

export type LayerView<Result = unknown> = (layer: Layer<Result>) => ReactNode;

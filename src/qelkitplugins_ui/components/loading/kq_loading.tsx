import { type Anchor, type Layer, openLayer } from '@/toolkit/page_container';
import { LoadingBox } from './loading_box';

/** A request that never ends must not lock the page for good. */
const longest = 60_000;

/** A box that comes this soon after another is the same one to the eye. In milliseconds. */
const blink = 100;

let shown: Layer | null = null;
let goneAt = -blink;

/**
 * The one box that blocks the app while something is going on, for touch and for keys, except those typed into a field:
 *
 *     const order = await KQLoading.during(anchor, () => AllotService.allotOrderDetail(billNo));
 */
export const KQLoading = {
  /** Shows the box until the task is done or has failed, and hands on its result or error. */
  async during<T>(anchor: Anchor, task: () => T | Promise<T>, message?: string | null): Promise<T> {
    KQLoading.show(anchor, message);
    const own = shown;
    try {
      return await task();
    } finally {
      // A newer box says that something else is going on.
      if (shown === own) KQLoading.dismiss();
    }
  },

  show(anchor: Anchor, message?: string | null) {
    KQLoading.dismiss();
    const follows = performance.now() - goneAt < blink;
    // Who is typing goes on: a scan would close the soft keyboard, and what is typed meanwhile would be lost.
    const isTyping = !!focused()?.matches('input:not([readonly]), textarea:not([readonly])');
    const box = openLayer(
      anchor,
      { kind: isTyping ? 'floating' : 'modal', slot: 'loading', barrier: 'clear', dismissible: false },
      () => <LoadingBox message={message} atOnce={follows} takesFocus={!isTyping} />,
    );
    const timer = setTimeout(KQLoading.dismiss, longest);
    void box.closed.then(() => clearTimeout(timer));
    shown = box;
  },

  /** Removes the box, whoever has shown it. */
  dismiss() {
    if (!shown) return;
    shown.close();
    shown = null;
    goneAt = performance.now();
  },
};

/** Tests of effects run without a document. */
const focused = () => globalThis.document?.activeElement;

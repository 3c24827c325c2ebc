import { type Anchor, type Layer, openLayer } from '@/toolkit/page_container';
import { LoadingBox } from './loading_box';

/** A request that never ends must not lock the page for good. */
const longest = 60_000;

let shown: Layer | null = null;

/**
 * The one box that blocks the app, for touch and keyboard, while something is going on:
 *
 *     KQLoading.show(ctx.anchor, '保存中');
 *     try { … } finally { KQLoading.dismiss(); }
 */
export const KQLoading = {
  show(anchor: Anchor, message?: string | null) {
    const box = openLayer(
      anchor,
      { kind: 'modal', slot: 'loading', barrier: 'clear', dismissible: false },
      () => <LoadingBox message={message} />,
    );
    const timer = setTimeout(() => box.close(), longest);
    void box.closed.then(() => clearTimeout(timer));
    shown = box;
  },

  /** Removes the box, whoever has shown it. */
  dismiss() {
    shown?.close();
  },
};

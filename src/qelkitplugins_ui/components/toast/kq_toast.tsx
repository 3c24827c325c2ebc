import { type Anchor, type Layer, openLayer, pageContainer } from '@/toolkit/page_container';
import { KQToastAlignment, KQToastType, showNativeToast } from './native_toast';
import { isLong, ToastBox, type ToastLook } from './toast_box';

type Text = string | null | undefined;

const shownFor = 2000;
const longShownFor = 4000;
/** What is said longer than this before its page closes tells of something else than the closing. */
const handedOverFor = 1000;
const native = { hint: KQToastType.normal, success: KQToastType.success, error: KQToastType.warning };

let shown: Layer | null = null;

function show(
  anchor: Anchor,
  text: Text,
  look: ToastLook,
  alignment: keyof typeof KQToastAlignment = 'center',
) {
  if (!text) return;
  shown?.close();
  shown = null;
  const showByHost = () => showNativeToast(text, native[look], KQToastAlignment[alignment]);
  if (!anchor || isOutOfSight()) return showByHost();
  const toast = openLayer(anchor, { kind: 'floating', slot: 'toast', dismissible: false }, () => (
    <ToastBox text={text} look={look} alignment={alignment} />
  ));
  shown = toast;
  setTimeout(() => toast.close(), isLong(text) ? longShownFor : shownFor);
  handOver(toast, showByHost);
}

/** Only pages of the host are on the screen, as when an answer comes after the clerk has left. */
const isOutOfSight = () => !!pageContainer.top && (!pageContainer.inUse || pageContainer.hostIsOnTop);

/** What is said as a page closes, the host says when nothing of the app is left in sight. */
function handOver(toast: Layer, showByHost: () => void) {
  const stopListening = pageContainer.observe({
    onPagePop() {
      if (shown !== toast || !isOutOfSight()) return;
      shown = null;
      toast.close();
      showByHost();
    },
  });
  setTimeout(stopListening, handedOverFor);
  // A tap may close the page at once, as the back arrow does. What closes it later answers another try.
  addEventListener('click', () => setTimeout(stopListening), { capture: true, once: true });
}

/**
 * Tells the user something for two seconds, a long text for four, in place of any earlier toast. Nothing for no text.
 * Without an anchor the host shows it, over whatever it has on the screen.
 *
 *     KQToast.showError(ctx.anchor, error.message);
 */
export const KQToast = {
  show: (anchor: Anchor, text: Text, alignment?: keyof typeof KQToastAlignment) =>
    show(anchor, text, 'hint', alignment),
  showError: (anchor: Anchor, text: Text, alignment?: keyof typeof KQToastAlignment) =>
    show(anchor, text, 'error', alignment),
  showSuccess: (anchor: Anchor, text: Text) => show(anchor, text, 'success'),
};

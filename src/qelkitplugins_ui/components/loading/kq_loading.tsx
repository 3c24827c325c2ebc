import { type Anchor, type Layer, openLayer } from '@/toolkit/page_container';
import { questions } from '@/toolkit/questions';
import { isTyping } from '@/toolkit/text';
import { KQNumberInputOverlay } from '../keyboard/kq_number_input_overlay';
import { LoadingBox } from './loading_box';

const minute = 60_000;

/** How long it stays when the server is asked again and again: its own task may never end. */
const mostMinutes = 10;

/** A box that comes this soon after another is the same one to the eye. In milliseconds. */
const blink = 100;

type Message = string | null | undefined;
type Task<T> = () => T | Promise<T>;
/** Says when it closes that its task is over; else the user has left it. */
type Box = Layer<'over'>;

let shown: Box | null = null;
/** The latest box of what sends. */
let sending: Box | null = null;
let goneAt = -blink;

/**
 * The one box that blocks the app while something is going on, for touch and for keys, except those typed into a field:
 *
 *     const order = await KQLoading.reading(anchor, () => AllotService.allotOrderDetail(billNo));
 *     if (order) await KQLoading.during(anchor, () => AllotService.submit(order), '提交中');
 */
export const KQLoading = {
  /** For what sends: the box stays until the task is done or has failed. Hands on its result or error. */
  async during<T>(anchor: Anchor, task: Task<T>, message?: Message): Promise<T> {
    const box = open(anchor, message, false);
    sending = box;
    return finish(box, task);
  },

  /** For what only reads: the system's back leaves it. The result is null then, whatever still comes. */
  async reading<T>(anchor: Anchor, task: Task<T>, message?: Message): Promise<T | null> {
    // A box of its own would take away that of what is being sent, and the user could send it again.
    if (shown && shown === sending) return task();
    // It would take the digits of who types on the keypad while goods are scanned. The keypad guards the page itself.
    if (KQNumberInputOverlay.isOpen) return task();
    const box = open(anchor, message, 'back');
    const left = new Promise<null>((resolve) => {
      void box.closed.then((reason) => reason ?? resolve(null));
    });
    return Promise.race([finish(box, task), left]);
  },

  show(anchor: Anchor, message?: Message) {
    open(anchor, message, false);
  },

  /**
   * For a question that opens by itself. Who finishes the order meanwhile waits for the answer under a box, which would
   * lie above the question. That of what is being sent stays.
   */
  makeWay() {
    if (shown !== sending) KQLoading.dismiss();
  },

  /** Removes the box, whoever has shown it. */
  dismiss() {
    if (!shown) return;
    shown.close('over');
    shown = null;
    goneAt = performance.now();
  },
};

function open(anchor: Anchor, message: Message, dismissible: false | 'back'): Box {
  KQLoading.dismiss();
  const follows = performance.now() - goneAt < blink;
  // Who is typing goes on: a scan would close the soft keyboard, and what is typed meanwhile would be lost.
  const typing = isTyping();
  const box: Box = openLayer(
    anchor,
    { kind: typing ? 'floating' : 'modal', slot: 'loading', barrier: 'clear', dismissible },
    () => <LoadingBox message={message} atOnce={follows} takesFocus={!typing} />,
  );
  endWhenIdle(box);
  shown = box;
  return box;
}

/**
 * A task that never ends, as when the host forgets its answer, must not lock the page for good. While it still asks the
 * server, it does something: on a page that is free again it would send what the clerk has left or changed since.
 */
function endWhenIdle(box: Box) {
  let { asked } = questions;
  let minutes = 0;
  const timer = setInterval(() => {
    if (questions.asked === asked || ++minutes === mostMinutes) KQLoading.dismiss();
    asked = questions.asked;
  }, minute);
  void box.closed.then(() => clearInterval(timer));
}

async function finish<T>(box: Box, task: Task<T>): Promise<T> {
  try {
    return await task();
  } finally {
    // A newer box says that something else is going on.
    if (shown === box) KQLoading.dismiss();
  }
}

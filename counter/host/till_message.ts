import { Shown } from './shown';

/** What the till has last got from the app, in words. */
export const tillMessage = new Shown({ id: 0, text: '' });

/** Says what the app has handed over, above the tablet: in it, the message would lie over what the clerk taps. */
export function tillSays(text: string) {
  tillMessage.value = { id: tillMessage.value.id + 1, text };
}

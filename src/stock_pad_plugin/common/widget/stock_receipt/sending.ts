import { KQLoading } from '@/qelkitplugins_ui';
import type { EffectContext } from '@/toolkit/page_store';

type Page = Pick<EffectContext<unknown>, 'anchor'>;

const senders = new WeakSet<Page>();

/** Whether the page waits for an answer. No scan can come in any more: it closes once the server has the order. */
export const isSending = (page: Page) => senders.has(page);

/** Sends an order, under the loading box. */
export function sendFrom<Answer>(page: Page, send: () => Promise<Answer>): Promise<Answer> {
  return keepAsItIs(page, () => KQLoading.during(page.anchor, send));
}

/** Lets nothing more come in while somebody is asked about the order as it stands. */
export async function keepAsItIs<Answer>(page: Page, ask: () => Promise<Answer>): Promise<Answer> {
  senders.add(page);
  try {
    return await ask();
  } finally {
    senders.delete(page);
  }
}

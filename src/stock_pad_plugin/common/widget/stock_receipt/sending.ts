import { sendFromPage } from '@/common_plugin/service/send_once';
import { KQLoading } from '@/qelkitplugins_ui';
import type { EffectContext } from '@/toolkit/page_store';

type Page = Pick<EffectContext<unknown>, 'anchor'>;

/** What each page has sent, as long as nobody has answered. */
const unanswered = new WeakMap<Page, Promise<unknown>>();

/** Whether the page waits for an answer. Nothing more can come in: it closes once the server has the order. */
export const isSending = (page: Page) => unanswered.has(page);

/** Sends an order, under the loading box. */
export function sendFrom<Answer>(page: Page, send: () => Promise<Answer>): Promise<Answer> {
  return keepAsItIs(page, () => KQLoading.during(page.anchor, () => sendFromPage(page.anchor, send)));
}

/** Lets nothing more come in while somebody is asked about the order as it stands. */
export async function keepAsItIs<Answer>(page: Page, ask: () => Promise<Answer>): Promise<Answer> {
  const answer = ask();
  unanswered.set(page, answer);
  try {
    return await answer;
  } finally {
    unanswered.delete(page);
  }
}

/**
 * For a press while the page is sending: the loading box has ended after a minute, the request hasn't. Sent again with
 * a change, it would make a second order. What comes of it is told by the press that has sent it.
 */
export const waitForAnswer = (page: Page) =>
  KQLoading.during(page.anchor, async () => {
    await unanswered.get(page)?.catch(() => {});
  });

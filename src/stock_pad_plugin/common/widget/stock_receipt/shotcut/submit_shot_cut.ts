import { type OpenRequests, openRequestsOf } from '@/common_plugin/service/open_requests';
import { failureText } from '@/common_plugin/utils/say_reply';
import { KQToast } from '@/qelkitplugins_ui';
import { type Anchor, closePage } from '@/toolkit/page_container';
import type { EffectContext } from '@/toolkit/page_store';
import { sendFrom } from '../sending';

type Track = (success: boolean, reason?: { error: string }) => unknown;

/** Says why something has failed, in the plain toast of the quick pages, and gives the text. */
export function sayPlainly(anchor: Anchor, error: unknown) {
  const reason = failureText(error);
  KQToast.show(anchor, reason);
  return reason;
}

/** Sends the order of a quick page, which closes then; `send` gives the text of the toast. After a failure it stays. */
export async function submitShotCut(
  page: Pick<EffectContext<unknown>, 'anchor'>,
  track: Track,
  send: (openRequests: OpenRequests) => Promise<string>,
) {
  const { anchor } = page;
  const openRequests = openRequestsOf(anchor);
  try {
    KQToast.show(anchor, await sendFrom(page, () => send(openRequests)));
  } catch (error) {
    track(false, { error: sayPlainly(anchor, error) });
    return;
  }
  track(true);
  closePage(anchor, { refresh: true });
}

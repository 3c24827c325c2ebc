import { ServiceError } from '@/qel_net_plugin';
import { KQToast } from '@/qelkitplugins_ui';
import type { Anchor } from '@/toolkit/page_container';

/** Why something has failed, for the user. A server may refuse without a word. */
export const failureText = (error: unknown) => ServiceError.error(error).message || '操作失败，请重试';

/** Tells the user why something has failed, after a prefix such as "已保存，但未打印：". */
export const sayError = (anchor: Anchor, error: unknown, prefix = '') =>
  KQToast.showError(anchor, prefix + failureText(error));

/** Shows what the host says itself of what it was asked for, such as a ticket. */
export async function sayReply(anchor: Anchor, reply: Promise<string | null>) {
  try {
    KQToast.show(anchor, await reply);
  } catch (error) {
    sayError(anchor, error);
  }
}

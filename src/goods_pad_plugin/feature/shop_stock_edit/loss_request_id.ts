import type { Id } from '@/toolkit/model';

/** A short number for a text; the same one each time. */
function fnv1a32(text: string) {
  let hash = 0x811c9dc5;
  for (let at = 0; at < text.length; at++) hash = Math.imul(hash ^ text.charCodeAt(at), 0x01000193);
  return hash >>> 0;
}

/** The number under which the server knows the report of a loss. */
export const buildLossBizRequestId = (itemId: Id, skuId: Id) =>
  `loss_${fnv1a32(`${itemId}_${skuId}`).toString(16).padStart(8, '0')}_${Date.now()}`;

import { KQToast } from '@/qelkitplugins_ui';
import { type Id, idOrText } from '@/toolkit/model';
import type { Anchor } from '@/toolkit/page_container';

/** A printer's id in the arguments of a page, which one opener gives as a number and another as digits; 0 for none. */
export const printerId = idOrText.or(0).lenient;

/** Says so when there is no printer to change. */
export function needPrinter(anchor: Anchor, id: Id): boolean {
  if (!id) KQToast.show(anchor, '打印机ID不存在');
  return Boolean(id);
}

import { KQToast } from '@/qelkitplugins_ui';
import { type Id, parseInteger } from '@/toolkit/model';
import { type Anchor, closePage, openPage } from '@/toolkit/page_container';

/** The printer that is being set up. One step hands its id on as a number, another as digits. */
export const printerIdOf = (id: unknown): Id | null => parseInteger(String(id ?? '')) || null;

/** Says so when there is no printer to set up. */
export function needPrinter(anchor: Anchor, id: Id | null): id is Id {
  if (id === null) KQToast.show(anchor, '打印机ID不存在');
  return id !== null;
}

/** Opens the next step. When it closes, this one closes with it, and so on down to the first. */
export async function openNextStep(anchor: Anchor, route: string, args: Record<string, unknown>) {
  await openPage(anchor, route, args);
  closePage(anchor);
}

export const openRuleResult = (anchor: Anchor, printerId: Id, templates?: string[]) =>
  openNextStep(anchor, '//device/ai_create_rule_result', {
    printer_id: printerId,
    ...(templates && { template_list: templates }),
  });

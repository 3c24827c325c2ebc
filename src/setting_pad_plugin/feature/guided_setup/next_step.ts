import type { Id } from '@/toolkit/model';
import { type Anchor, closePage, openPage } from '@/toolkit/page_container';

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

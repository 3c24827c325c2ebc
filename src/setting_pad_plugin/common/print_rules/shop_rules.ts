import { RetailPrinterSettingChannel } from '@/common_plugin/service/channel/retail_printer_setting_channel';
import { QelNavigator } from '@/qel_route_plugin';
import { PrintSceneEnum } from '@/setting_common_plugin/common/definition/print_scene_enum';
import type { Id } from '@/toolkit/model';
import type { Anchor } from '@/toolkit/page_container';
import { PrintRuleTypeEnum } from '../definition/print_rule_enums';
import type { PrintRuleItemData } from '../model/print_rule_item_data';
import { printRuleSelectService } from '../service/print_rule_select_service';
import { kindOf, openAddRule } from './print_rule_kinds';

/** The rules of the shop. By the new process the host prints none that come with it. */
export async function queryShopRules(): Promise<PrintRuleItemData[]> {
  const [items, isNewFlow] = await Promise.all([
    printRuleSelectService.queryPrintRule(),
    RetailPrinterSettingChannel.newPrintFlow(),
  ]);
  return isNewFlow ? items.filter(({ isDefault }) => isDefault === 0) : items;
}

export const isReceiptRule = (rule: PrintRuleItemData) =>
  rule.isV3AggregationRule || rule.isV3DefaultRule || rule.isV2DefaultRule;

export const isBoundTo = ({ printerInfos }: { printerInfos: readonly { id: Id }[] | null }, printId: Id) =>
  printerInfos?.some(({ id }) => id === printId) === true;

const names = new Map<string, string>(Object.values(PrintSceneEnum).map(({ scene, desc }) => [scene, desc]));

/** "购物小票、退货(款)小票". What is no known ticket stands for itself. */
export const ticketNames = (scenes: readonly string[]) =>
  [...new Set(scenes)]
    .filter(Boolean)
    .map((scene) => names.get(scene) ?? scene)
    .join('、');

/** The tickets that a receipt rule prints: those of the rules below it, or its own. */
export function ticketsOf(rule: PrintRuleItemData, all: readonly PrintRuleItemData[]): string {
  const below = rule.isV2DefaultRule ? [rule] : all.filter(({ pid }) => pid === rule.id);
  return ticketNames(below.map(({ scene }) => scene));
}

/** Opens the host's page of a receipt that has no rule above it, and resolves when it closes. */
export const openDefaultRule = (ruleId: Id) =>
  QelNavigator.push('//device/default_ticket_print_rule_add', { ruleId });

/** Opens the rule's page, and resolves when it closes. */
export async function openRule(anchor: Anchor, rule: PrintRuleItemData) {
  const kind = kindOf(rule);
  if (rule.type === PrintRuleTypeEnum.RECEIPT) await openDefaultRule(rule.id);
  else if (kind) await openAddRule(anchor, kind, rule.id);
}

import { RetailPrinterSettingChannel } from '@/common_plugin/service/channel/retail_printer_setting_channel';
import { QelBizMenuPlugin, ShopAbilityStatus } from '@/qel_biz_menu_plugin';
import { PrintSceneEnum } from '@/setting_common_plugin/common/definition/print_scene_enum';
import { SettingGlobal } from '@/setting_common_plugin/common/definition/setting_global';
import type { Id } from '@/toolkit/model';
import { type Anchor, openPage } from '@/toolkit/page_container';
import { PrintRuleTypeEnum } from '../definition/print_rule_enums';

/** The kinds of print rules as the clerk knows them, each with a page of its own. */
export enum PintRulePageSelectType {
  commonRule = 'commonRule',
  subRule = 'subRule',
  transformRule = 'transformRule',
  tagRule = 'tagRule',
}

const { commonRule, subRule, transformRule, tagRule } = PintRulePageSelectType;

/** Null for a rule that no page shows; it stays with its printers all the same. */
export function kindOf({ type, scene }: { type: number; scene: string | null }) {
  if (type === PrintRuleTypeEnum.RECEIPT || type === PrintRuleTypeEnum.AGGREGATION_RECEIPT) return commonRule;
  if (type === PrintRuleTypeEnum.TAG_RECEIPT) return tagRule;
  if (type !== PrintRuleTypeEnum.SUB_RECEIPT) return null;
  if (!scene) return subRule;
  return scene === PrintSceneEnum.transferTableReceipt.scene ? transformRule : null;
}

/** What the shop has ordered. */
export interface PrintAbilities {
  /** Sub-tickets, and tickets for guests who change the table. */
  sub: boolean;
  tag: boolean;
}

export const NO_TAG_ABILITY = '未开启标签设置权限，请到 PC 后台开启';
export const NO_SUB_ABILITY = '未开启分单设置权限，请到 PC 后台开启';

/** As long as the answer is on its way, or doesn't come: the rules are worth more than the question. */
export const allPrintAbilities: PrintAbilities = { sub: true, tag: true };

const hasAbility = async (ability: string) =>
  (await QelBizMenuPlugin.getShopAbilityStatus(ability)) === ShopAbilityStatus.Normal;

export const queryPrintAbilities = (): Promise<PrintAbilities> =>
  Promise.all([hasAbility('PERM_PRINT_SUB_TICKET_ABILITY'), hasAbility('PERM_RETAIL_TAG_PRINT_ABILITY')])
    .then(([sub, tag]) => ({ sub, tag }))
    .catch(() => allPrintAbilities);

type RuleTab = readonly [PintRulePageSelectType, string];

const receiptTabs: RuleTab[] = [
  [commonRule, '普通小票'],
  [subRule, '分单小票'],
  [transformRule, '转台小票'],
];

/** The tabs of a receipt printer, or the one of a label printer. */
export const ruleTabs = (isTagPrint: boolean, hasSub = true, tagTitle = '标签'): RuleTab[] =>
  isTagPrint ? [[tagRule, tagTitle]] : hasSub ? receiptTabs : receiptTabs.slice(0, 1);

const routes = {
  [commonRule]: '//device/ticket_print_rule_add_v2',
  [subRule]: '//device/sub_ticket_print_rule_add',
  [transformRule]: '//device/transfer_table_print_rule_add',
  [tagRule]: '//device/tag_print_rule_add',
} as const;

/** Opens the page of a rule, or of a new one for null, and resolves when it closes. Older hosts have an older page. */
export async function openAddRule(anchor: Anchor, kind: PintRulePageSelectType, ruleId: Id | null) {
  const isOld = kind === commonRule && !(await RetailPrinterSettingChannel.newPrintFlow());
  await openPage(anchor, isOld ? '//device/ticket_print_rule_add' : routes[kind], { ruleId });
}

/** The same for a new rule where the host prints by its new process in any case. */
export const openNewRule = (anchor: Anchor, kind: PintRulePageSelectType) =>
  openPage(anchor, routes[kind], { ruleId: null });

export function trackNewRule(kind: PintRulePageSelectType) {
  SettingGlobal.logIAndPint('print_rule_select-view', `小票规则选择;newRuleType = ${kind}`);
  const parameters = { print_biz_type: 'ruleSelect', type: 'new', newRuleType: kind };
  SettingGlobal.printRuleTrackEvent(parameters, '小票规则选择');
}

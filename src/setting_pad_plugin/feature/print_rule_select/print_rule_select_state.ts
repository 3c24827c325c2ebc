import { loads } from '@/common_plugin/load';
import { ListExt } from '@/common_plugin/utils/list_ext';
import { SettingGlobal } from '@/setting_common_plugin/common/definition/setting_global';
import { printerId } from '@/setting_common_plugin/common/utils/printer_id';
import { bool, type Id } from '@/toolkit/model';
import {
  actionTypes,
  copyWith,
  type EffectContext,
  pageState,
  payload,
  reducerTable,
} from '@/toolkit/page_store';
import { PrintRuleTypeEnum } from '../../common/definition/print_rule_enums';
import { type PrintRuleItemData, ruleKey } from '../../common/model/print_rule_item_data';
import {
  kindOf,
  PintRulePageSelectType,
  type PrintAbilities,
  ruleTabs,
} from '../../common/print_rules/print_rule_kinds';
import { type RuleTicks, tickedRules } from '../../common/print_rules/rule_ticks';
import { isBoundTo, ticketNames } from '../../common/print_rules/shop_rules';
import { printRuleSelectService } from '../../common/service/print_rule_select_service';

/** A rule that the printer can be given. */
export interface PrintRulePageItemData {
  key: string;
  id: Id;
  name: string;
  tickets: string;
  kind: PintRulePageSelectType;
  /** A receipt without a rule above it: its page is the host's. */
  isDefault: boolean;
  /** Whether it is the printer's already. */
  isBound: boolean;
}

const { RECEIPT, AGGREGATION_RECEIPT } = PrintRuleTypeEnum;

/** A receipt stands for the rule above it. */
const ownerOf = ({ type, id, pid }: PrintRuleItemData) =>
  type === RECEIPT && pid > 0 ? { type: AGGREGATION_RECEIPT, id: pid } : { type, id };

/** What comes with the host is no choice. */
function rulesOf(items: readonly PrintRuleItemData[], printId: Id): PrintRulePageItemData[] {
  const choices = items.filter(
    ({ type, isDefault }) => type !== AGGREGATION_RECEIPT && !(type === RECEIPT && isDefault === 1),
  );
  return [...ListExt.groupBy(choices, (item) => ruleKey(ownerOf(item)))].map(([key, rows]) => {
    const [first] = rows as [PrintRuleItemData];
    const { type, id } = ownerOf(first);
    return {
      key,
      id,
      name: first.name.split('_')[0] as string,
      tickets: first.type === RECEIPT ? ticketNames(rows.map(({ scene }) => scene)) : '',
      kind: kindOf(first) ?? PintRulePageSelectType.subRule,
      isDefault: type === RECEIPT,
      isBound: rows.some((row) => isBoundTo(row, printId)),
    };
  });
}

/** Tells the log why rules were neither read nor saved. */
export const logged = <Answer>(answer: Promise<Answer>) =>
  answer.catch((error) => {
    SettingGlobal.logI('print_rule_select_effect', `_querySwitchStatus; 数据处理异常；${error}`);
    throw error;
  });

export const rules = loads('rules', async ({ state: { printId } }: EffectContext<PrintRuleSelectState>) => {
  const items = await logged(printRuleSelectService.queryPrintRule());
  const found = `size = ${items.length}; printId = ${printId};`;
  SettingGlobal.logI('printRuleSelectData', `setPageData；获取打印规则数据；${found}`);
  return rulesOf(items, printId);
});

export class PrintRuleSelectState extends pageState('PrintRuleSelectPage', {
  isTagPrint: bool.or(false),
  printId: printerId,
}) {
  /** Loaded once the abilities of the shop are known. */
  rules = rules.idle();
  abilities: PrintAbilities | null = null;
  ticks: RuleTicks = new Map();
  /** The tab that the opener or the clerk wants. */
  wantedTab: PintRulePageSelectType;

  constructor(args: { pageType?: unknown }) {
    super(args);
    const kinds = Object.values(PintRulePageSelectType);
    this.wantedTab = kinds.find((kind) => kind === args.pageType) ?? PintRulePageSelectType.commonRule;
  }

  /** The rules that the printer is to print by, on all tabs. */
  get selected() {
    return tickedRules(this.rules.value, this.ticks, ({ isBound }) => isBound);
  }
  get tabs() {
    return ruleTabs(this.isTagPrint, this.abilities?.sub, '标签小票');
  }
  /** The tab that is open: the first where the shop lacks the wanted one. */
  get pageType(): PintRulePageSelectType {
    const kinds = this.tabs.map(([kind]) => kind);
    return kinds.find((kind) => kind === this.wantedTab) ?? (kinds[0] as PintRulePageSelectType);
  }
}

export const PrintRuleSelectAction = actionTypes('PrintRuleSelectAction', {
  updatePerm: payload<PrintAbilities>(),
  cutTab: payload<PintRulePageSelectType>(),
  selectChange: payload<Id>(),
  /** Shows the rules as the server has them. */
  resetTicks: payload(),
  saveSelectRule: payload(),
  /** Null for a new one. */
  openRule: payload<PrintRulePageItemData | null>(),
});

export const printRuleSelectReducers = reducerTable<PrintRuleSelectState>()
  .on(PrintRuleSelectAction.updatePerm, (state, abilities) => copyWith(state, { abilities }))
  .on(PrintRuleSelectAction.cutTab, (state, wantedTab) => copyWith(state, { wantedTab }))
  .on(PrintRuleSelectAction.selectChange, (state, ruleId) =>
    copyWith(state, { ticks: new Map(state.ticks).set(ruleId, !state.selected.has(ruleId)) }),
  )
  .on(PrintRuleSelectAction.resetTicks, (state) => copyWith(state, { ticks: new Map() }));

import { loads } from '@/common_plugin/load';
import { PrintPurpose } from '@/setting_common_plugin/common/definition/printer_definitions';
import { type Id, id } from '@/toolkit/model';
import { actionTypes, copyWith, pageState, payload, reducerTable } from '@/toolkit/page_store';
import type { SaleChannelEnum } from '../definition/sale_channel_enum';
import type { PrintRuleDataRelItem } from '../model/print_rule_response';
import { PrintRuleService } from '../service/print_rule_service';
import { allPages } from '../utils/all_pages';
import { GoodsGroupData } from '../utils/goods_group_data';
import type { EditedRule, RuleCellModel, RuleContext, RulePageDefinition } from './rule_page_definition';

export const form = loads('form', async ({ state }: RuleContext, ruleId: Id) => {
  const { load, service, kind } = state.definition;
  const key = { id: ruleId, type: kind.type };
  const [source, rule] = await Promise.all([load(), ruleId > 0 ? service.queryRule(key) : null]);
  // Without them, saving would make a second rule.
  return { source, rule: rule && copyWith(rule, key) };
});

export const printers = loads('printers', async ({ state }: RuleContext) => {
  const query =
    state.definition.kind.printers === PrintPurpose.label
      ? PrintRuleService.queryTagPrintList
      : PrintRuleService.queryPrintList;
  return (await allPages(query)).flat();
});

export const tableGroups = loads('tableGroups', async () => {
  const { tableGroupList } = await PrintRuleService.getPrintAreaInfo();
  return tableGroupList;
});

/** The goods groups of each channel; one that could not be loaded is missing, and asked for when it is needed. */
export const goodsGroupData = loads('goodsGroupData', async ({ state }: RuleContext) => {
  const relations = (state.ruleModel?.dataRelList ?? []) as PrintRuleDataRelItem[];
  const all = new Map<SaleChannelEnum, GoodsGroupData>();
  const query = async (channel: SaleChannelEnum) => {
    const data = await GoodsGroupData.query(channel, relations).catch(() => null);
    if (data) all.set(channel, data);
  };
  await Promise.all((state.definition.kind.goodsGroups ?? []).map(query));
  return all;
});

export class RulePageState<Rule extends EditedRule, Source> extends pageState('RulePage', {
  /** None, or 0, for a new rule. */
  ruleId: id.or(0),
}) {
  /** The rule as it is stored, with what the rows need besides. */
  form = form.idle();
  /** The rule as it will be saved: all rows are made of it. */
  ruleModel: Rule | null = null;
  /** What the dialogs offer. It holds no choice. */
  printers = printers.idle();
  tableGroups = tableGroups.idle();
  goodsGroupData = goodsGroupData.idle();
  /** The goods of channels that have been taken out of the rule, should they come back. */
  readonly leftOut = new Map<SaleChannelEnum, PrintRuleDataRelItem[]>();
  /** Those among them that only the template has taken out: they come back with another one. */
  readonly leftOutByTemplate: SaleChannelEnum[] = [];

  constructor(
    args: object,
    readonly definition: RulePageDefinition<Rule, Source>,
  ) {
    super(args);
  }

  get source() {
    return this.form.value?.source as Source;
  }

  /** Why this page cannot edit the rule. */
  get unsupported(): string | null {
    const rule = this.form.value?.rule as Rule | undefined;
    return (rule && this.definition.isSupportedRule?.(rule)) ?? null;
  }

  get title(): string {
    const { title } = this.definition.kind;
    return this.ruleModel?.name || `${this.ruleId > 0 ? '编辑' : '新建'}${title}`;
  }
}

export const RulePageAction = actionTypes('RulePageAction', {
  load: payload(),
  updatePrintRule: payload<object>(),
  /** Opens the dialog of a row. */
  choose: payload<Extract<RuleCellModel<EditedRule>, { cellType: 'Arrow' }>>(),
  save: payload(),
  /** After the question whether to. */
  delete: payload(),
});

type State = RulePageState<EditedRule, unknown>;

export const rulePageReducers = reducerTable<State>()
  .on(form.loaded, (state, { source, rule }) =>
    copyWith(state, { ruleModel: rule ?? state.definition.defaultRule(source) }),
  )
  .on(RulePageAction.updatePrintRule, (state, changes) =>
    state.ruleModel ? copyWith(state, { ruleModel: copyWith(state.ruleModel, changes) }) : state,
  );

import type { PrintPurpose } from '@/setting_common_plugin/common/definition/printer_definitions';
import type { Id } from '@/toolkit/model';
import type { EffectContext } from '@/toolkit/page_store';
import type { PrintRuleTypeEnum } from '../definition/print_rule_enums';
import type { SaleChannelEnum } from '../definition/sale_channel_enum';
import type { PrinterInfo } from '../model/print_rule_response';
import type { FormCellModel } from '../widget/form/form_model';
import type { RulePageState } from './rule_page_state';

/** What every kind of rule has. */
export interface EditedRule {
  id: Id | null;
  name: string;
  printerInfos: PrinterInfo[];
}

type Request = Record<string, unknown>;

/** What a kind of rule is called, and what its dialogs offer. */
interface RuleKind {
  type: PrintRuleTypeEnum;
  /** "转台规则" */
  title: string;
  /** How the tracked events name it. */
  printBizType: string;
  newEvent: string;
  deleteEvent: string;
  printers: PrintPurpose;
  /** Whose goods groups it can name. */
  goodsGroups?: readonly SaleChannelEnum[];
  hasTables?: boolean;
}

export interface RulePageDefinition<Rule extends EditedRule, Source> {
  service: {
    queryRule(key: { id: Id; type: PrintRuleTypeEnum }): Promise<Rule>;
    createRule(request: Request): Promise<boolean>;
    updateRule(request: Request): Promise<boolean>;
    deleteRule(key: { id: Id; type: PrintRuleTypeEnum }): Promise<boolean>;
  };
  kind: RuleKind;
  /** What the rows need besides the rule. */
  load(): Promise<Source>;
  /** The rows, made anew at each drawing. Each says what it changes of the rule. */
  convertToCellModel(state: RulePageState<Rule, Source>): RuleCellModel<Rule>[];
  /** What a new rule begins with. */
  defaultRule(source: Source): Rule;
  /** Why this page cannot edit the rule; null when it can. Default: it can edit any. */
  isSupportedRule?(rule: Rule): string | null;
  /** Why the rule cannot be saved, beside rows that must be filled. */
  verify?(state: RulePageState<Rule, Source>): string | null;
  convertToUpdateRequest(rule: Rule): Request;
}

/** A row of a rule. Dialogs get the context of the page. */
export type RuleCellModel<Rule extends EditedRule> = FormCellModel<Partial<Rule>, RuleContext>;

// biome-ignore lint/suspicious/noExplicitAny: the frame serves rules of any kind
export type AnyRuleState = RulePageState<any, any>;
export type RuleContext = EffectContext<AnyRuleState>;

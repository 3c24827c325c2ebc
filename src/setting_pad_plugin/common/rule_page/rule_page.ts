import { page } from '@/toolkit/page_store';
import type { EditedRule, RulePageDefinition } from './rule_page_definition';
import { rulePageEffects } from './rule_page_effect';
import {
  form,
  goodsGroupData,
  printers,
  RulePageState,
  rulePageReducers,
  tableGroups,
} from './rule_page_state';
import { RulePageView } from './rule_page_view';

/**
 * A page that creates, edits and deletes one print rule. The rule itself is the state: rows are made of it, and each
 * choice changes it, so what nobody has touched goes back to the server as it came.
 *
 *     export const TransferTableTicketPrintRuleAddPage = rulePage({
 *       service: PrintRuleService,
 *       kind: transferTableRule,
 *       load: queryTransferTableSource,
 *       convertToCellModel: (state) => [convertToNameCellModel(state), convertToCopiesCellModel(state)],
 *       defaultRule,
 *       convertToUpdateRequest,
 *     });
 */
export const rulePage = <Rule extends EditedRule, Source>(definition: RulePageDefinition<Rule, Source>) =>
  page({
    initState: ({ args }) => new RulePageState(args, definition),
    view: RulePageView,
    loads: [form, printers, tableGroups, goodsGroupData],
    reducers: rulePageReducers,
    effects: rulePageEffects,
  });

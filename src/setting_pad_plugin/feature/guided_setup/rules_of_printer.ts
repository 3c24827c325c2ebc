import { isRefusal } from '@/qel_net_plugin';
import type { TicketType } from '@/setting_common_plugin/common/model/guided_setup_models';
import { HistoryRuleService } from '@/setting_common_plugin/common/service/history_rule_service';
import { SettingCommonService } from '@/setting_common_plugin/common/service/setting_common_service';
import type { Id } from '@/toolkit/model';
import { isBoundTo } from '../../common/print_rules/shop_rules';

/**
 * Makes the rules of a new printer, each once: with two, every sale would print two papers. The server makes them anew
 * each time that it is asked, so after a lost answer the printer is looked at first: has it got rules since? A page
 * keeps one in its state.
 */
export class RulesOfPrinter {
  private _made: readonly TicketType[] = [];
  /** Asked for; nobody knows whether the printer has them. `before` are the rules that it had. */
  private _unanswered: { types: readonly TicketType[]; before: readonly Id[] } | null = null;

  /** False when the server names none that it has made. */
  async create(types: readonly TicketType[], printerId: Id): Promise<boolean> {
    const before = await ruleIdsOf(printerId);
    this._lookBack(before);
    // Two kinds of tickets can have one template.
    const left = types.filter(
      (type, at) => !this._made.some(isSame(type)) && types.findIndex(isSame(type)) === at,
    );
    if (left.length === 0) return true;
    this._unanswered = { types: left, before };
    return HistoryRuleService.createPrintRule(left, [printerId]).catch((error) => {
      if (isRefusal(error)) this._unanswered = null;
      throw error;
    });
  }

  /** The server has made either all that one request has asked for, or nothing. */
  private _lookBack(now: readonly Id[]) {
    const { types = [], before = now } = this._unanswered ?? {};
    if (now.some((id) => !before.includes(id))) this._made = [...this._made, ...types];
    this._unanswered = null;
  }
}

const isSame = (one: TicketType) => (other: TicketType) => one.print_template === other.print_template;

async function ruleIdsOf(printerId: Id) {
  const rules = await SettingCommonService.queryReceiptRuleList();
  return rules.filter((rule) => isBoundTo(rule, printerId)).map(({ id }) => id);
}

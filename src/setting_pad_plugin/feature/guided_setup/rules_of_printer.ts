import type { ServiceError } from '@/qel_net_plugin';
import type { TicketType } from '@/setting_common_plugin/common/model/guided_setup_models';
import type { QueryRuleListItemResponse } from '@/setting_common_plugin/common/model/printer_models';
import { HistoryRuleService } from '@/setting_common_plugin/common/service/history_rule_service';
import { SettingCommonService } from '@/setting_common_plugin/common/service/setting_common_service';
import type { Id } from '@/toolkit/model';
import { PrintRuleTypeEnum } from '../../common/definition/print_rule_enums';

/**
 * Makes the rules of a new printer, each once: with two, every sale would print two papers. The server makes them anew
 * each time that it is asked, so after a lost answer the printer's rules are looked up first. A page keeps one in its
 * state.
 */
export class RulesOfPrinter {
  /** Asked for; nobody knows whether the printer has them. */
  private _unanswered: readonly TicketType[] = [];

  /** False when the server has made none. */
  async create(types: readonly TicketType[], printerId: Id): Promise<boolean> {
    const made = await this._made(printerId);
    const isMade = (type: TicketType) => made.some((other) => isSame(other, type));
    // Two kinds of tickets can have one template.
    const left = types.filter(
      (type, at) => !isMade(type) && types.findIndex((other) => isSame(other, type)) === at,
    );
    if (left.length === 0) return true;
    return HistoryRuleService.createPrintRule(left, [printerId]).catch((error: ServiceError) => {
      if (error.code === null) this._unanswered = [...made, ...left];
      throw error;
    });
  }

  /** The server has made either all that one request has asked for, or nothing. */
  private async _made(printerId: Id): Promise<readonly TicketType[]> {
    if (this._unanswered.length === 0) return [];
    const rules = await SettingCommonService.queryReceiptRuleList();
    const own = rules.filter(({ printerInfos }) => printerInfos.some(({ id }) => id === printerId));
    return this._unanswered.filter((type) => own.some((rule) => prints(rule, type)));
  }
}

const isSame = (one: TicketType, other: TicketType) => one.print_template === other.print_template;

/** Only rules of plain receipts name their tickets. */
function prints({ type, scene, sceneList }: QueryRuleListItemResponse, ticket: TicketType) {
  if (ticket.type !== PrintRuleTypeEnum.RECEIPT) return type === ticket.type;
  return scene === ticket.print_template || sceneList?.includes(ticket.print_template) === true;
}

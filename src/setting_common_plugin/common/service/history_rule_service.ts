import { callServer } from '@/qel_net_plugin';
import { bool, type Id, isObject, listOf } from '@/toolkit/model';
import {
  PrintConfigsResponse,
  QueryHistoryRuleResponse,
  type TicketType,
} from '../model/guided_setup_models';

/** Gives a printer its rules in one step, for the guided set-up. */
export const HistoryRuleService = {
  /** The kinds of tickets that the shop can print. */
  queryPrintSource: () =>
    callServer('korvex.retail.rule.query.sources/1.0.0', {}, (result) =>
      PrintConfigsResponse.fromJson(result),
    ),

  /** False when the server names none that it has made. */
  createPrintRule: (ticketTypeList: readonly TicketType[], printerIds: Id[]) =>
    callServer(
      'korvex.retail.peripheral.create.onekeyrule/1.0.0',
      { ticket_type_list: ticketTypeList, printer_ids: printerIds },
      (result) => isObject(result) && Object.keys(result).length > 0,
    ),

  /** Gives the printer the rules back that it has had before. */
  setHistoryRule: (printId: Id) =>
    callServer('korvex.retail.peripheral.set.historyrule/1.0.0', { print_id: printId }, (result) =>
      bool.required.read(result, 'history rules'),
    ),

  queryHistoryRule: (printId: Id) =>
    callServer('korvex.retail.peripheral.query.historyrule/1.0.0', { print_id: printId }, (result) =>
      listOf(() => QueryHistoryRuleResponse)
        .or([])
        .read(result, 'history rules'),
    ),
};

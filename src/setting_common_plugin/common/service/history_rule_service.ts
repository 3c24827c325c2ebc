import { callServer } from '@/qel_net_plugin';
import { any, bool, type Id, listOf, record } from '@/toolkit/model';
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

  /** False when the server has made none. */
  createPrintRule: (ticketTypeList: readonly TicketType[], printerIds: Id[]) =>
    callServer(
      'korvex.retail.peripheral.create.onekeyrule/1.0.0',
      { ticket_type_list: ticketTypeList, printer_ids: printerIds },
      (result) => Object.keys(record(any).required.read(result, 'created rules')).length > 0,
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

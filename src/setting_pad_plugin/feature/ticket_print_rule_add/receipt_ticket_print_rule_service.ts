/*
 * Calls the server to add, update, delete and fetch receipt rules. The writing calls share a
 * helper that answers with a boolean, while a fetched rule has its keys turned to camel case
 * before the model reads it. Requests to add or update go out as they come, so the caller must
 * have converted them.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import { callServer } from '@/qel_net_plugin';
import { any, bool, type Id, record } from '@/toolkit/model';
import type { PrintRuleTypeEnum } from '../../common/definition/print_rule_enums';
import { PrintReceiptRuleVOResponse } from './receipt_rule';

type RuleKey = { id: Id; type: PrintRuleTypeEnum };

/**
 * The operation becomes part of the API's name: 'add' calls
 * `korvex.retail.print.add.receiptRule/1.0.0`.
 */
const call = (operation: 'add' | 'update' | 'delete', request: Record<string, unknown>) =>
  callServer(`korvex.retail.print.${operation}.receiptRule/1.0.0`, request, (result) =>
    bool.or(false).read(result, 'result'),
  );

/** The rules of receipts on the server. */
export const ReceiptTicketPrintRuleService = {
  createRule: (request: Record<string, unknown>) => call('add', request),
  updateRule: (request: Record<string, unknown>) => call('update', request),
  deleteRule: ({ id, type }: RuleKey) => call('delete', { id, type }),
  queryRule: ({ id }: Pick<RuleKey, 'id'>) =>
    callServer('korvex.retail.print.query.receiptRule/1.0.0', { rule_id: id }, (result) =>
      PrintReceiptRuleVOResponse.fromJson(
        MapExt.snakeToCamelCase(record(any).required.read(result, 'result')),
      ),
    ),
};

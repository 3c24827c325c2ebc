import { bool, id, idOrText, int, listOf, model, modelOf, record, snakeKeys, text } from '@/toolkit/model';

/** A kind of ticket as the guided set-up offers it. */
export class PrintConfigsItemResponse extends model('PrintConfigsItemResponse', {
  /** 1: for the consumer; anything else: for the staff. */
  receiptGroup: int,
  pictureAddSceneDesc: text,
  /** 1: ticked from the start. */
  pictureAddSceneDefaultSelect: int,
  order: int,
}) {}

export class PrintConfigsResponse extends model('PrintConfigsResponse', {
  receiptTypeWithSources: record(
    modelOf(() => PrintConfigsItemResponse).or(new PrintConfigsItemResponse()),
  ).key('receipt_type_with_sources'),
}) {}

/** What a printer is to print by a new rule: 1 a ticket, 2 a sub-ticket, 3 a label. */
export interface TicketType {
  print_template: string;
  type: 1 | 2 | 3;
}

/** A rule that the shop has had for this printer before. */
export class QueryHistoryRuleResponse extends model(
  'QueryHistoryRuleResponse',
  snakeKeys({ ruleId: id, name: text, id, type: int }),
) {}

export class AiAddTestPrintResultDetailModel extends model(
  'AiAddTestPrintResultDetailModel',
  snakeKeys({ templateName: text, failReason: text, taskId: idOrText }),
) {}

export class AiAddTestPrintResultModel extends model(
  'AiAddTestPrintResultModel',
  snakeKeys({
    /** Whether the whole test print is over. */
    taskResult: bool,
    failDetails: listOf(() => AiAddTestPrintResultDetailModel).or([]),
    printingDetails: listOf(() => AiAddTestPrintResultDetailModel).or([]),
  }),
) {}

export class AiAddTagTemplateModel extends model('AiAddTagTemplateModel', {
  /** Of its preview. */
  url: text,
  /** Its code. */
  template: text.or(''),
  isSelected: bool,
}) {}

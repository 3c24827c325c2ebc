import { bool, id, listOf, model, snakeKeys, text } from '@/toolkit/model';

/** The answer to a step of processing an order's line. */
export class ProcessStatus extends model('ProcessStatus', {
  success: bool,
  msg: text,
  /** Why it was not done: some reasons can be overruled. */
  operateCode: text.key('operate_code'),
}) {}

export class ItemInfo extends model(
  'ItemInfo',
  snakeKeys({ itemId: id, processOperationCode: text, processOperationDesc: text }),
) {}

/** Which step of processing is next for each line of a fulfilment. */
export class OrderDetailSource extends model(
  'OrderDetailSource',
  snakeKeys({ itemInfo: listOf(() => ItemInfo) }),
) {}

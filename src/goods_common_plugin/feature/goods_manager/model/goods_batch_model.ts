import { any, model, number, snakeKeys, text } from '@/toolkit/model';

/** How a change of many goods has ended. */
export class GoodsBatchUpdateResponseModel extends model(
  'GoodsBatchUpdateResponseModel',
  snakeKeys({
    totalCount: number.required,
    successCount: number.required,
    failedItems: any,
  }),
) {}

/** How far the server is with deleting goods. */
export class GoodsBatchDeleteResponseModel extends model(
  'GoodsBatchDeleteResponseModel',
  snakeKeys({
    totalNum: number.required,
    successNum: number.required,
    failNum: number.required,
    /** "HANDLING", "HANDLED" or "ERROR". */
    taskStatus: text.required,
  }),
) {}

import { model, number, snakeKeys, text } from '@/toolkit/model';

/** How a change of many goods has ended. */
export class GoodsBatchUpdateResponseModel extends model(
  'GoodsBatchUpdateResponseModel',
  snakeKeys({
    totalCount: number,
    successCount: number.required,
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

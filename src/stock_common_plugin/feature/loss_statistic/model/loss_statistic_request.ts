import { codeOf, id, int, model, snakeKeys, text } from '@/toolkit/model';

/** Which losses to sum up. */
export class LossStatisticSearchSubmitModel extends model(
  'LossStatisticSearchSubmitModel',
  snakeKeys({
    /** Milliseconds since 1970; both belong to the period. */
    recordDateStart: int.or(0),
    recordDateEnd: int.or(0),
    /** A category of the first level. */
    categoryId: id,
    lossReason: id,
    /** The name or barcode of goods. */
    skuNo: text,
  }),
) {}

export enum LossStatisticQueryTaskStatus {
  handling = 0,
  failed = 1,
  successed = 2,
}

export class LossStatisticQueryTaskResultModel extends model(
  'LossStatisticQueryTaskResultModel',
  snakeKeys({ status: codeOf(LossStatisticQueryTaskStatus, null), errMsg: text }),
) {}

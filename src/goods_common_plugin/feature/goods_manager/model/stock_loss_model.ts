import { bool, id, int, listOf, model, modelOf, number, snakeKeys, text } from '@/toolkit/model';

export class StockLossOperator extends model(
  'StockLossOperator',
  snakeKeys({ userId: id.required, nickName: text.required, source: text }),
) {}

export class StockLossSku extends model(
  'StockLossSku',
  snakeKeys({
    skuId: id.required,
    /** As the clerk entered it, in the unit itself. */
    lossQty: text.required,
    changeType: int.or(1),
    /** Codes and texts of the reasons, with commas between them. */
    reasonCode: text.required,
    reasonText: text.required,
  }),
) {}

export class StockLossItem extends model(
  'StockLossItem',
  snakeKeys({ itemId: id.required, skus: listOf(() => StockLossSku).required }),
) {}

/** A loss to report. */
export class StockLossRequest extends model(
  'StockLossRequest',
  snakeKeys({
    /** The report's own id, under which its result is asked for. */
    bizRequestId: text.required,
    operator: modelOf(() => StockLossOperator).required,
    items: listOf(() => StockLossItem).required,
  }),
) {}

export class StockLossSkuResult extends model(
  'StockLossSkuResult',
  snakeKeys({
    itemId: id.required,
    skuId: id.required,
    failedCode: number,
    failedReason: text,
    success: bool,
    message: text,
  }),
) {}

/** How far the server is with a report. */
export class StockLossResponse extends model(
  'StockLossResponse',
  snakeKeys({
    bizRequestId: text,
    totalCount: number,
    successCount: number,
    failCount: number,
    /** Those that the server has not decided on yet. */
    unknownCount: number,
    failedSkuList: listOf(() => StockLossSkuResult),
    unknownSkuList: listOf(() => StockLossSkuResult),
  }),
) {}

export class StockLossResultQuery extends model(
  'StockLossResultQuery',
  snakeKeys({ bizRequestId: text.required, skuList: listOf(() => StockLossSkuResult).required }),
) {}

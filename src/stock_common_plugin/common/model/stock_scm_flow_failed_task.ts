import { codeOf, idOrText, int, model, modelOf, snakeKeys, text } from '@/toolkit/model';

export enum FlowOperateType {
  Out = 1,
  In = 2,
}

export class ErrorInfo extends model('ErrorInfo', snakeKeys({ errorType: int, errorMsg: text })) {}

/** A movement between stores that the server should have booked by itself, and could not. */
export class StockScmFlowFailedTask extends model(
  'StockScmFlowFailedTask',
  snakeKeys({
    serialNo: text,
    /** The order behind it. */
    bizBillNo: text,
    operateType: codeOf(FlowOperateType, null),
    fromLpnName: text,
    fromLpnId: idOrText,
    toLpnName: text,
    toLpnId: idOrText,
    error: modelOf(() => ErrorInfo),
  }),
) {}

/*
 * Fetches the log of the processing steps of one item of an order and reads the answer's 'steps'
 * into `GoodsProcessing` models.
 */
import { callServer } from '@/qel_net_plugin';
import { codeOf, id, int, model, shownListOf, snakeKeys, text } from '@/toolkit/model';

/**
 * The numbers are the codes by which `processStatus` is read from the server, so they can't be
 * renumbered freely.
 */
export enum KQTradeOrderProcessingStatusType {
  noWork = 0,
  toBeProcess = 10,
  processing = 11,
  toBeTransferred = 20,
  transferring = 21,
  success = 60,
}

/** A step in making the goods of an order. */
export class GoodsProcessing extends model(
  'GoodsProcessing',
  snakeKeys({
    orderNo: text,
    orderItemId: id,
    operatorName: text,
    fulfillNo: text,
    operatorId: id,
    processStatus: codeOf(KQTradeOrderProcessingStatusType, KQTradeOrderProcessingStatusType.noWork),
    processStatusDesc: text,
    createdAt: int,
  }),
) {}

export const TaskService = {
  // The parameters are in snake case because they become the keys of the request as they stand.
  // Renaming one would change what is sent.
  requestGoodsProcessingLogList: (fulfill_no: string, order_no: string, order_item_id: string) =>
    callServer(
      'korvex.retail.ofc.dispatcher.list.processlog/1.0.0',
      { fulfill_no, order_no, order_item_id },
      (result) => shownListOf(() => GoodsProcessing).read(result, 'steps'),
    ),
};

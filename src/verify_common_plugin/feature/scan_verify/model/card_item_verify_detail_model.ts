/*
 * Describes the detail of one use of a card: the outer model tells when, where and by whom, and
 * nests the record with the card, the service and the counts.
 */
import { id, int, model, modelOf, snakeKeys, text } from '@/toolkit/model';

/** What a card was used for; amounts in fen. */
export class CardItemVerifyRecord extends model(
  'CardItemVerifyRecord',
  snakeKeys({
    orderNo: text,
    originalPrice: int,
    remainingCount: int,
    totalCount: int,
    expireTime: text,
    cardType: int,
    singleUsePrice: int,
    verifyServiceSpec: text,
    couponName: text,
    recordId: id,
    cardNo: text,
    verifyServiceName: text,
    verifyCount: int,
    codeType: text,
    status: int,
  }),
) {}

/**
 * No field is marked as required, so expect null, also for the nested record.
 */
export class CardItemVerifyDetailModel extends model(
  'CardItemVerifyDetailModel',
  snakeKeys({
    cardItemVerifyRecord: modelOf(() => CardItemVerifyRecord),
    verifyTime: int,
    verifyOperatorName: text,
    verifyScene: int,
    verifyShopName: text,
  }),
) {}

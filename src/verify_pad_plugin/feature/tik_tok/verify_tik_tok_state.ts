import { eitherKeys, int, snakeKeys, text } from '@/toolkit/model';
import { actionTypes, pageState, payload } from '@/toolkit/page_store';
import { TextEditingController } from '@/toolkit/text';

export const VerifyTikTokAction = actionTypes('VerifyTikTokAction', {
  confirmVerifyCoupon: payload<string>(),
});

/** The voucher that a scan has found; amounts in fen, the time in seconds. */
export class VerifyTikTokState extends pageState(
  'VerifyTikTokPage',
  eitherKeys(
    snakeKeys({
      title: text.lenient,
      originalAmount: int.lenient,
      marketPrice: int.lenient,
      expireTime: int.lenient,
      remainCount: int.or(0),
      verifyToken: text,
      code: text.lenient,
    }),
  ),
) {
  /** How many to verify. */
  readonly count = new TextEditingController('1');
}

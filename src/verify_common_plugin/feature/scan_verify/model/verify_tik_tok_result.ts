/*
 * Reads the server's answer to a TikTok verification, with its counts, token and failure text, and
 * names two values of its status.
 */
import { any, int, intOrText, model, snakeKeys, text } from '@/toolkit/model';

export enum VerifyTikTokStatus {
  all = 0,
  some = 2,
}

export class VerifyTikTokResult extends model(
  'VerifyTikTokResult',
  snakeKeys({
    verifyStatus: intOrText,
    successCount: intOrText.lenient,
    failCount: intOrText.lenient,
    remainCount: intOrText.lenient,
    title: text.lenient,
    verifyToken: any,
    /** Seconds. */
    expireTime: int.lenient,
    failMessage: text.lenient,
  }),
) {}

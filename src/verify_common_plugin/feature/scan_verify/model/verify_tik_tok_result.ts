import { int, model, snakeKeys, text } from '@/toolkit/model';

export enum VerifyTikTokStatus {
  all = 0,
  some = 2,
}

export class VerifyTikTokResult extends model(
  'VerifyTikTokResult',
  snakeKeys({
    verifyStatus: int,
    successCount: int,
    failCount: int,
    remainCount: int,
    title: text,
    verifyToken: text,
    /** Seconds. */
    expireTime: int,
    failMessage: text,
  }),
) {}

/*
 * Turns the record of a used card into short Chinese texts. Each function also takes null for a
 * missing record, and amounts come in fen.
 */
import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import type { CardItemVerifyRecord } from '../scan_verify/model/card_item_verify_detail_model';

const isTermCard = (record: CardItemVerifyRecord | null) => record?.cardType === 1;

/**
 * A missing record, like a card type other than 1, reads as 次卡.
 */
export const cardTypeText = (record: CardItemVerifyRecord | null) => (isTermCard(record) ? '期限卡' : '次卡');

/** What is absent leaves its part out. */
const joined = (...parts: readonly (string | null)[]) => parts.filter(Boolean).join('，');

export function usedText(record: CardItemVerifyRecord | null) {
  // The defaults turn undefined into null, so one test covers a missing record and a missing
  // count. A count of 0 is still written.
  const { verifyCount = null, remainingCount = null } = record ?? {};
  const used = verifyCount === null ? null : `本次核销${verifyCount}次`;
  const left = remainingCount === null || isTermCard(record) ? null : `剩余${remainingCount}次`;
  return joined(used, left);
}

export function serviceText(record: CardItemVerifyRecord | null) {
  const { verifyServiceName, verifyServiceSpec } = record ?? {};
  // A specification without a name is not shown.
  return verifyServiceName && verifyServiceSpec
    ? `${verifyServiceName} / ${verifyServiceSpec}`
    : verifyServiceName;
}

export function cardPriceText(record: CardItemVerifyRecord | null) {
  // Only null and undefined drop the part; 1250 fen gives 折合单次¥12.50.
  const yuan = (label: string, fen: number | null | undefined) =>
    fen === null || fen === undefined ? null : `${label}¥${AmountUtils.toYuanByFen(fen)}`;
  return joined(yuan('原价', record?.originalPrice), yuan('折合单次', record?.singleUsePrice));
}

/*
 * Checks the texts for a used card on records parsed from JSON, so the reading of the snake_case
 * keys is covered along with the wording.
 */
import { expect, it } from 'vitest';
import { CardItemVerifyRecord } from '../scan_verify/model/card_item_verify_detail_model';
import { cardPriceText, serviceText, usedText } from './card_item_texts';

// The second row is a term card, whose remaining count of 3 is given but must not be written.
// Prices are in fen: 12345 reads ¥123.45.
it.each([
  [
    { verify_count: 2, remaining_count: 3, original_price: 12345, single_use_price: 1250 },
    '本次核销2次，剩余3次',
    '原价¥123.45，折合单次¥12.50',
  ],
  [
    { card_type: 1, verify_count: 2, remaining_count: 3, single_use_price: 1250 },
    '本次核销2次',
    '折合单次¥12.50',
  ],
  [{ remaining_count: 3 }, '剩余3次', ''],
  [{}, '', ''],
])('writes the record %j', (json, used, price) => {
  const record = CardItemVerifyRecord.fromJson(json);
  expect([usedText(record), cardPriceText(record)]).toEqual([used, price]);
});

it('writes nothing without a record, and the specification behind its service', () => {
  expect([usedText(null), serviceText(null), cardPriceText(null)]).toEqual(['', undefined, '']);
  const json = { verify_service_name: '护理', verify_service_spec: '30分钟' };
  expect(serviceText(CardItemVerifyRecord.fromJson(json))).toBe('护理 / 30分钟');
});

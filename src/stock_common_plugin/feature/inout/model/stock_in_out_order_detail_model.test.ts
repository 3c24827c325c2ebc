/*
 * Pins how order headers are read from JSON and written back: the keys of stored drafts, the two
 * forms of a creation time, and unknown status codes.
 */
import { expect, it } from 'vitest';
import { InOutOrderStatus } from './in_out_order_status';
import { StockInOrderDetailModel, StockOutOrderDetailModel } from './stock_in_out_order_detail_model';
import { StockInOutOrderItem } from './stock_in_out_order_model';

it('a draft on a tablet is read and written under the keys that it has had from the beginning', () => {
  const draft = {
    biz_bill_no: 'CK1',
    business_time: 1_777_000_000_000,
    custom_type: 201,
    custom_type_name: '质量问题',
    lpn_id: 41001,
    status: 6,
    attachment_photos: ['https://example.com/a.png'],
    custom_field_map: { total_sale_price_str: '12.5' },
  };
  const header = StockOutOrderDetailModel.fromJson(draft);
  expect(header.status).toBe(InOutOrderStatus.preSubmit);
  expect(header.toJson()).toEqual(draft);
  // Fields that were not set add no keys, so an empty header writes an empty object.
  expect(new StockOutOrderDetailModel().toJson()).toEqual({});
});

it('reads the time of its making as a number and as a text, and refuses what is neither', () => {
  const createdAt = (created_at: unknown) => StockInOrderDetailModel.fromJson({ created_at }).createdAt;
  // Months count from 0 in Date, so 2 is March; the text is read as local time.
  expect(createdAt('2024-03-01 08:00:00')).toBe(new Date(2024, 2, 1, 8).getTime());
  expect(createdAt(5)).toBe(5);
  expect(() => createdAt('gestern')).toThrow('createdAt');
});

it('a status that nobody knows spoils a header, but not a list', () => {
  // The header's status has no fallback code, so 5 throws, while a list item falls back and keeps
  // the rest of its list readable.
  expect(() => StockInOrderDetailModel.fromJson({ status: 5 })).toThrow('status');
  expect(StockInOutOrderItem.fromJson({ status: 5, orderBizType: 99 })).toMatchObject({
    status: InOutOrderStatus.unknown,
    orderBizType: -1,
  });
});

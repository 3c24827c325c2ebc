/*
 * Runs the submit tracker against a fake host and compares the events that reach it. The receipt
 * being tracked is module state that outlives a failure, so each test begins with create.
 */
import { expect, it, vi } from 'vitest';
import { fakeHost } from '@/toolkit/host_link/fake_host';
import { StockReceiptSubmitTracker as Tracker } from './event_tracker';

type Event = { eventId: string; eventParam: Record<string, unknown> };

function trackingHost() {
  const host = fakeHost({ trackEvent: true });
  // Empties the log of calls, so each reading has only the events since the one before.
  return () =>
    host.calls
      .splice(0)
      .map(([, , event]) => [(event as Event).eventId, (event as Event).eventParam] as const);
}

it('tells of a failed order and of its retry, under one id', () => {
  // With the clock held at 5000, duration is 5000 - 1000 and process_time 5000 - 4000, and the
  // retry repeats the same figures.
  vi.useFakeTimers({ now: 5000 });
  const events = trackingHost();
  Tracker.create('lossOut');
  Tracker.markValue((receipt) => {
    Object.assign(receipt, { openTime: 1000, submitTime: 4000, totalSku: 3, finish: true, action: 'new' });
  });
  Tracker.fail({ errorMsg: '库存不足', errorDetail: { skuId: 2n ** 60n } });
  const [[submit, sent], [failure, reason]] = events() as [[string, Event['eventParam']], [string, unknown]];
  expect([submit, failure]).toEqual(['supply_common_receipt_submit', 'supply_common_receipt_submit_fail']);
  expect(sent).toMatchObject({
    success: 0,
    finish: 1,
    duration: 4000,
    process_time: 1000,
    total_sku: 3,
    action: 'new',
  });
  expect(sent).not.toHaveProperty('biz_bill_no');
  expect(reason).toEqual({
    supply_receipt_biz: 'lossOut',
    error_msg: '库存不足',
    error_detail: '{"skuId":1152921504606846976}',
  });

  Tracker.markNumber('R1');
  Tracker.success();
  expect(events()).toEqual([[submit, { ...sent, success: 1, biz_bill_no: 'R1' }]]);
  // The success before has cleared the receipt, so neither call has anything to tell.
  Tracker.success();
  Tracker.fail();
  expect(events()).toEqual([]);
  vi.useRealTimers();
});

it('keeps an incomplete record to itself, but not its failure', () => {
  const events = trackingHost();
  Tracker.create('stockCheck');
  Tracker.markNumber('R2');
  Tracker.success();
  expect(events()).toEqual([]);
  // The incomplete receipt was not cleared by success, so the failure can still name its number.
  Tracker.fail();
  expect(events()).toEqual([
    [
      'supply_common_receipt_submit_fail',
      { supply_receipt_biz: 'stockCheck', biz_bill_no: 'R2', error_detail: 'null' },
    ],
  ]);
});

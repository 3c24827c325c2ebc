/*
 * Runs the record page against a demo host, to check how two pages of records are joined and what
 * is sent.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { HandoverRecordDisplayPage } from './handover_record_page';
import { records } from './handover_record_state';

const RECORDS = 'korvex.retail.trademanager.staff.shiftworkrecord/1.0.0/list';

it('knows records without an id by when they began, and a shop only when the host does', async () => {
  const counter = demoHost();
  // The records carry no id, so `keyOf` falls back to their start time.
  const page = (...starts: number[]) =>
    counter.answer(RECORDS, { paginator: {}, items: starts.map((startWorkTime) => ({ startWorkTime })) });
  counter.answer('retail_account_channel/getShopModel', '{}');
  page(3, 2);
  const opened = startPage(HandoverRecordDisplayPage);
  await vi.waitFor(() => expect(opened.state.records.items).toHaveLength(2));
  // The second page repeats 2: from 3, 2 and then 2, 1 the list must become 3, 2, 1.
  page(2, 1);
  await opened.dispatch(records.loadMore());
  expect(opened.state.records.items.map(({ startWorkTime }) => startWorkTime)).toEqual([3, 2, 1]);
  expect((await counter.sent(RECORDS))[0]).not.toHaveProperty('ownerLpnId');
});

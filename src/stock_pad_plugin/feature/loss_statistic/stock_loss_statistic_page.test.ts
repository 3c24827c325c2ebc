/*
 * Runs the statistics page against the demo host to check that its figures add up and that closing
 * it ends the polling for a report.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { closeStarted, copyWith, startPage } from '@/toolkit/page_store';
import { StockLossStatisticPage } from './stock_loss_statistic_page';
import { report } from './stock_loss_statistic_state';

it('the losses for each reason add up to all losses', async () => {
  demoHost();
  const page = startPage(StockLossStatisticPage);
  await vi.waitFor(() => expect(page.state.lossReasons.length).toBeGreaterThan(2));
  // Moves the start back by 29 days of 86,400,000 ms, which turns the single day asked for at
  // first into 30 days.
  const recordDateStart = page.state.report.asked.recordDateStart - 29 * 24 * 3_600_000;
  const lostFor = async (lossReason: number | bigint | null) => {
    await page.dispatch(report.load(copyWith(page.state.report.asked, { recordDateStart, lossReason })));
    return Number(page.state.report.value?.totalLossOutNumStr);
  };
  const all = await lostFor(null);
  let sum = 0;
  // One after the other, because each load replaces the one report in the state that lostFor reads
  // its number from.
  for (const { value } of page.state.lossReasons) sum += await lostFor(value);
  expect(all).toBeGreaterThan(0);
  expect(sum).toBe(all);
});

it('asks for a report that never comes only as long as it is open', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const STATUS = 'korvex.retail.stock.lossout.report.query.taskresult/1.0.0';
  const counter = demoHost();
  await counter.alter(STATUS, () => ({ status: 0 }));
  startPage(StockLossStatisticPage);
  const askedAfter = async (ms: number) => {
    await vi.advanceTimersByTimeAsync(ms);
    return (await counter.sent(STATUS)).length;
  };
  // More than 100 requests in 60 seconds means one at least about every 600 ms on average.
  expect(await askedAfter(60_000)).toBeGreaterThan(100);
  closeStarted();
  // Requests under way at closing get one second to settle before the count is taken that must no
  // longer grow.
  const asked = await askedAfter(1000);
  expect(await askedAfter(60_000)).toBe(asked);
});

/*
 * Runs the staff page against a demo host and looks at its state, the calls that reach the host
 * and the toasts. It covers a refused load with a retry, joined hand-overs, and a reprint without
 * a shift id.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { StaffPage } from './staff_page';
import { StaffAction, shift } from './staff_state';

const SHIFT = 'korvex.retail.trademanager.shiftworkdetail/1.0.0/get';
const HAND_OVER = 'retail_staff_channel/handover_and_print';

it('shows the shift in progress, says why it cannot, and tries again', async () => {
  const counter = demoHost();
  counter.refuse(SHIFT, { code: 7, message: '稍后再试' });
  const page = startPage(StaffPage);
  await vi.waitFor(() => expect(page.state.shift.error?.message).toBe('稍后再试'));
  await page.dispatch(shift.reload());
  expect(page.state.shift.error).toBeNull();
  expect(page.state.shift.value?.staffWorkDetailDTO.count).toBeGreaterThan(0);
});

it('hands the shift of each clerk over once, also while the host still prints the one before', async () => {
  const counter = demoHost();
  const handOver = async () => {
    const page = startPage(StaffPage);
    await vi.waitFor(() => expect(page.state.shift.value).not.toBeNull());
    // Not awaited, as the host's delayed answer would hold the test until the first run was over.
    void page.dispatch(StaffAction.handOver());
  };
  const sent = () => counter.sent(HAND_OVER);
  // Keeps the first hand-over open while the same clerk tries again.
  counter.delay(HAND_OVER, 700);
  await handOver();
  await vi.waitFor(async () => expect(await sent()).toHaveLength(1));
  // He comes back to the page, where his next shift has begun.
  await handOver();
  // The second tap has the same `staffId`, so it joins the open run and sends nothing.
  expect(await sent()).toHaveLength(1);
  // Another `staffId` is another key, so this hand-over does not join the first.
  counter.alter(SHIFT, ({ staffWorkDetailDTO }) => {
    staffWorkDetailDTO.staffId = 'another clerk';
  });
  await handOver();
  await vi.waitFor(async () => expect(await sent()).toHaveLength(2));
  await vi.waitFor(async () => expect(await counter.toasts()).toEqual(Array(2).fill('打印成功')));
});

it('prints no ticket of a shift that it does not know', async () => {
  const counter = demoHost();
  // No `shiftWorkId` is given, so the reprint ends in the error toast before the host is called.
  const page = startPage(StaffPage, { isStaffMainView: false });
  await page.dispatch(StaffAction.reprint());
  expect(await counter.sent('retail_staff_channel/re_print_staff')).toEqual([]);
  expect(await counter.toasts()).toEqual(['交班信息异常请重新进入']);
});

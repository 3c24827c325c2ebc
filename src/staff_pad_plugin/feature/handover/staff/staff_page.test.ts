import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { StaffAction } from './staff_action';
import { StaffPage } from './staff_page';

const SHIFT = 'korvex.retail.trademanager.shiftworkdetail/1.0.0/get';

it('shows the shift in progress, says why it cannot, and tries again', async () => {
  const counter = demoHost();
  counter.refuse(SHIFT, { code: 7, message: '稍后再试' });
  const shift = startPage(StaffPage);
  await vi.waitFor(() => expect(shift.state.error).toBe('稍后再试'));
  await shift.dispatch(StaffAction.load());
  expect(shift.state.error).toBeNull();
  expect(shift.state.response?.staffWorkDetailDTO.count).toBeGreaterThan(0);
});

it('hands the shift over, once', async () => {
  const counter = demoHost();
  const shift = startPage(StaffPage);
  await vi.waitFor(() => expect(shift.state.response).not.toBeNull());
  counter.delay('retail_staff_channel/handover_and_print', 5);
  await Promise.all([shift.dispatch(StaffAction.handOver()), shift.dispatch(StaffAction.handOver())]);
  expect(await counter.sent('retail_staff_channel/handover_and_print')).toHaveLength(1);
  expect(await counter.sent('qelkitplugins_ui/showToast')).toMatchObject([{ message: '打印成功' }]);
});

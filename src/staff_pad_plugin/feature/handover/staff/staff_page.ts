import { page } from '@/toolkit/page_store';
import { staffEffects } from './staff_effect';
import { StaffState, shift } from './staff_state';
import { StaffView } from './staff_view';

/** The report of one shift, and what ends it or prints its ticket again. */
export const StaffPage = page({
  initState: ({ args }) => new StaffState(args),
  view: StaffView,
  loads: [shift],
  effects: staffEffects,
});

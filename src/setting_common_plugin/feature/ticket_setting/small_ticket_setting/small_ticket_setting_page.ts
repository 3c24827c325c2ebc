import { page } from '@/toolkit/page_store';
import { smallTicketSettingEffects } from './small_ticket_setting_effect';
import { rules, SmallTicketSettingState, smallTicketSettingReducers } from './small_ticket_setting_state';
import { SmallTicketSettingView } from './small_ticket_setting_view';

/** For which orders a cloud printer prints tickets, beside those of the till. */
export const SmallTicketSettingPage = page({
  initState: ({ args }) => new SmallTicketSettingState(args),
  view: SmallTicketSettingView,
  loads: [rules],
  reducers: smallTicketSettingReducers,
  effects: smallTicketSettingEffects,
});

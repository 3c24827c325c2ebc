import { page } from '@/toolkit/page_store';
import { verifyHomeEffects } from './verify_home_effect';
import { activities, VerifyHomeState, verifyHomeReducers } from './verify_home_state';
import { VerifyHomeWidget } from './verify_home_view';

/** Where the clerk scans or types any code that a customer shows. */
export const VerifyHomePage = page({
  initState: ({ args }) => new VerifyHomeState(args),
  view: VerifyHomeWidget,
  loads: [activities],
  reducers: verifyHomeReducers,
  effects: verifyHomeEffects,
});

import { page } from '@/toolkit/page_store';
import { telephoneEffects } from './telephone_effect';
import { bookingList, memberInfo, TelephoneState, telephoneReducers, userCrowd } from './telephone_state';
import { TelephoneView } from './telephone_view';

/** Who is calling, and what can be done for him. */
export const TelephoneCallUpPage = page({
  initState: ({ args }) => new TelephoneState(args),
  view: TelephoneView,
  loads: [memberInfo, bookingList, userCrowd],
  reducers: telephoneReducers,
  effects: telephoneEffects,
});

import { actionTypes, payload } from '@/toolkit/page_store';
import type { MainViewState } from './main_view_state';

export const MainViewAction = actionTypes('MainViewAction', {
  goBack: payload(),
  selectTab: payload<string>(),
  /** The host says whether a tab is offered. */
  offerTab: payload<Partial<Pick<MainViewState, 'showHandover' | 'showDailyReport'>>>(),
});

/*
 * Keeps the chosen tab and merges in what the host offers; a flag that the offer leaves out stays
 * as it was.
 */
import { copyWith, reducerTable } from '@/toolkit/page_store';
import { MainViewAction } from './main_view_action';
import type { MainViewState } from './main_view_state';

export const mainViewReducers = reducerTable<MainViewState>()
  .on(MainViewAction.selectTab, (state, tabType) => copyWith(state, { tabType }))
  .on(MainViewAction.offerTab, (state, offer) => copyWith(state, offer));

import { page } from '@/toolkit/page_store';
import { mainViewEffects } from './main_view_effect';
import { MainViewState, mainViewReducers } from './main_view_state';
import { MainView } from './main_view_view';

/** Where a clerk hands over, and a manager closes the day. */
export const MainViewPage = page({
  initState: ({ args }) => new MainViewState(args),
  view: MainView,
  reducers: mainViewReducers,
  effects: mainViewEffects,
});

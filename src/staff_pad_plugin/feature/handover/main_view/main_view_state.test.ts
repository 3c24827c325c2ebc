/*
 * Checks the offered tabs and the selected one for all four settings of the two switches.
 */
import { expect, it } from 'vitest';
import { copyWith } from '@/toolkit/page_store';
import { MainViewState } from './main_view_state';

// The page is opened for 'daily_report' in each case. Where that tab is off, 'staff' must be
// selected instead, and with both off 交班 still remains.
it.each([
  { showHandover: true, showDailyReport: true, tabs: ['交班', '日结'], selected: 'daily_report' },
  { showHandover: true, showDailyReport: false, tabs: ['交班'], selected: 'staff' },
  { showHandover: false, showDailyReport: true, tabs: ['日结'], selected: 'daily_report' },
  { showHandover: false, showDailyReport: false, tabs: ['交班'], selected: 'staff' },
])('offers $tabs when the shop has switched on: $showHandover, $showDailyReport', (shop) => {
  // The rest is just the two flags, as an offer from the host would bring them.
  const { tabs, selected, ...offered } = shop;
  const state = copyWith(new MainViewState({ tabType: 'daily_report' }), offered);
  expect(state.tabs.map(([, title]) => title)).toEqual(tabs);
  expect(state.selectedTab).toBe(selected);
});

import { int, text } from '@/toolkit/model';
import type { PageArguments } from '@/toolkit/page_container';
import { actionTypes, copyWith, pageState, payload, reducerTable } from '@/toolkit/page_store';

export type Tab = readonly [key: string, title: string];
const staff: Tab = ['staff', '交班'];
const dailyReport: Tab = ['daily_report', '日结'];

export class MainViewState extends pageState('MainView', {
  tabType: text.or('staff'),
  /** Not 0: another page leads here, and the bar leads back to it. */
  isWangShop: int.or(0),
}) {
  showHandover = true;
  showDailyReport = true;

  constructor(
    /** Handed on to the page of the tab. */
    readonly args: PageArguments = {},
  ) {
    super(args);
  }

  /** With both switched off, the shift can still be handed over. */
  get tabs(): readonly [Tab, ...Tab[]] {
    if (!this.showDailyReport) return [staff];
    return this.showHandover ? [staff, dailyReport] : [dailyReport];
  }

  get selectedTab() {
    return this.tabs.length > 1 ? this.tabType : this.tabs[0][0];
  }
}

export const MainViewAction = actionTypes('MainViewAction', {
  goBack: payload(),
  selectTab: payload<string>(),
  /** The host says whether a tab is offered. */
  offerTab: payload<Partial<Pick<MainViewState, 'showHandover' | 'showDailyReport'>>>(),
});

export const mainViewReducers = reducerTable<MainViewState>()
  .on(MainViewAction.selectTab, (state, tabType) => copyWith(state, { tabType }))
  .on(MainViewAction.offerTab, (state, offer) => copyWith(state, offer));

/*
 * Asks the host at the start which tabs to offer, and closes the page when the user goes back.
 */
import { RetailStaff } from '@/common_plugin/service/channel/retail_staff';
import { closePage } from '@/toolkit/page_container';
import { effectTable, Lifecycle } from '@/toolkit/page_store';
import { MainViewAction, type MainViewState } from './main_view_state';

export const mainViewEffects = effectTable<MainViewState>()
  .on(Lifecycle.initState, ({ dispatch }) => {
    // Each answer carries its own flag alone, so the two may arrive in either order without
    // overwriting each other. Until then both tabs show.
    const offer = (tabs: Partial<MainViewState>) => dispatch(MainViewAction.offerTab(tabs));
    // A switch that the host cannot tell leaves its tab in place.
    void RetailStaff.getDailyReportSwitch().then((showDailyReport) => offer({ showDailyReport }));
    void RetailStaff.getHandOverSwitch().then((showHandover) => offer({ showHandover }));
  })
  .on(MainViewAction.goBack, ({ anchor }) => closePage(anchor));

/*
 * Puts the bar with the tabs above the page of the selected one. A tap dispatches its key, and the
 * state that comes back decides which page is embedded; both pages get the arguments this one was
 * opened with.
 */
import { menuItem } from '@/common_plugin/widget/menu_item';
import { SegmentedControl } from '@/common_plugin/widget/segmented_control/segmented_control';
import { goBackItem, KQCupertinoPageScaffold, KQNavigationBar } from '@/qelkitplugins_ui';
import { PageView, type ViewProps } from '@/toolkit/page_store';
import { NewDailyReportPage } from '../daily_report/daily_report_page';
import { StaffPage } from '../staff/staff_page';
import { MainViewAction, type MainViewState } from './main_view_state';

export function MainView({ state, dispatch }: ViewProps<MainViewState>) {
  // `tabs` and `selectedTab` are worked out from the switches at each read. When the host
  // withdraws a tab, the page below can therefore change without a tap.
  const { tabs, selectedTab, isWangShop, args } = state;
  return (
    <KQCupertinoPageScaffold
      backgroundColor="var(--kq-fill)"
      navigationBar={
        <KQNavigationBar
          leadingItems={[isWangShop ? goBackItem(() => dispatch(MainViewAction.goBack())) : menuItem]}
          titleWidget={
            <SegmentedControl
              label="报表"
              segments={tabs}
              selected={selectedTab}
              onSelect={(key) => dispatch(MainViewAction.selectTab(key))}
            />
          }
        />
      }
    >
      <PageView page={selectedTab === 'staff' ? StaffPage : NewDailyReportPage} args={args} />
    </KQCupertinoPageScaffold>
  );
}

/*
 * Draws the loss statistics: a period picker, filters with the figures below them, and a trend
 * chart. The controls keep no criteria here; they dispatch a search with just what changed, and
 * the filters show what the report was last asked for. Figures and chart come from the same
 * report, so one load renews both.
 */
import { LoadedView } from '@/common_plugin/load';
import { menuItem } from '@/common_plugin/widget/menu_item';
import { KQCupertinoPageScaffold, KQIcon, KQIcons, KQNavigationBar, usePress } from '@/qelkitplugins_ui';
import { QelInputScanWidget } from '@/stock_common_plugin/common/widget/qel_input_scan_widget/qel_input_scan_widget';
import { QelItemFilter } from '@/stock_common_plugin/common/widget/qel_item_filter';
import { DatePeriod } from '@/stock_common_plugin/common/widget/qel_period_picker/date_period';
import { QelPeriodPicker } from '@/stock_common_plugin/common/widget/qel_period_picker/qel_period_picker';
import type { LossStatisticDetailModel } from '@/stock_common_plugin/feature/loss_statistic/model/loss_statistic_detail';
import type { LossStatisticSearchSubmitModel } from '@/stock_common_plugin/feature/loss_statistic/model/loss_statistic_request';
import { StockLossStatisticChart } from '@/stock_common_plugin/feature/loss_statistic/widget/chart_view';
import { showDataExplainPopover } from '@/stock_common_plugin/feature/loss_statistic/widget/data_explain_view';
import { StockLossStatisticGridView } from '@/stock_common_plugin/feature/loss_statistic/widget/data_grid_view';
import type { ViewProps } from '@/toolkit/page_store';
import {
  StockLossStatisticAction,
  type StockLossStatisticState,
  timesOf,
} from './stock_loss_statistic_state';
import style from './stock_loss_statistic_view.module.css';

/**
 * The first entry has no title because it applies to all the figures. For the loss rate, the loss
 * itself is part of the divisor: 50 lost at retail prices and 950 sold give 50 / (50 + 950), which
 * is 5%.
 */
const explainData = [
  { content: '报损单据的统计范围为统计时间范围内完成的报损单' },
  { title: '报损零售金额', content: '报损时门店零售价 * 报损数量的汇总金额' },
  { title: '销售金额', content: '统计时间范围内门店销售出库金额 - 销售退货入库金额' },
  { title: '报损率', content: '报损率 = 报损零售金额 /（报损零售金额 + 销售金额）' },
];

/**
 * The keys serve as titles, and their order here is the order of the items. Before there is a
 * report each value becomes a dash. Only null and undefined do so: a figure of '0' stays, which
 * keeps no losses apart from no data.
 */
const statisticData = (detail: LossStatisticDetailModel | null) =>
  Object.entries({
    报损商品种类: detail?.productNumStr,
    报损数量: detail?.totalLossOutNumStr,
    '报损成本金额（元）': detail?.totalLossOutCostAmountStr,
    '报损零售金额（元）': detail?.totalLossOutRetailAmountStr,
    '销售金额（元）': detail?.totalSaleAmountStr,
    报损率: detail?.totalLossRate,
  }).map(([title, value]) => ({ title, value: value ?? '-' }));

/**
 * The pressed button itself is passed on with the texts, as the element that the popover belongs
 * to.
 */
const Explanation = () => (
  <button
    type="button"
    className={style.explanation}
    aria-label="数据说明"
    {...usePress(({ currentTarget }) => showDataExplainPopover(currentTarget, explainData))}
  >
    <KQIcon icon={KQIcons.information} size={20} />
  </button>
);

export const StockLossStatisticView = ({ state, dispatch }: ViewProps<StockLossStatisticState>) => {
  // These are the criteria of the report, not a copy, so the filters and the period of the figures
  // can't drift apart.
  const search = state.report.asked;
  const filter = (changes: Partial<LossStatisticSearchSubmitModel>) =>
    dispatch(StockLossStatisticAction.search(changes));
  // Serves typed and scanned text alike. Submitting an empty field sends null, which lifts the
  // restriction to one product; ' 690 ' is sent as '690'.
  const find = (text: string) => filter({ skuNo: text === '' ? null : text.trim() });
  // Without figures there is no trend: the failure stands where a small tablet shows it whole.
  const hasFailed = state.report.value === null && state.report.error !== null;
  // Built once and placed in one of two spots. Normally it fills the chart card; when a load
  // failed and there are no figures, it takes the place of the grid and the chart card is left
  // out, so the failure appears once. An error next to existing figures doesn't count as
  // hasFailed, and the grid stays.
  const trend = (
    <LoadedView of={state.report} dispatch={dispatch}>
      {({ items }) => <StockLossStatisticChart items={items} />}
    </LoadedView>
  );
  // Both item filters compare the choice with the current one first, so picking the same entry
  // again starts no load. The custom period is capped at the end of yesterday, in line with the
  // latest day that has figures. The period picker sends both ends of its period together, so a
  // new start is never combined with an old end.
  return (
    <KQCupertinoPageScaffold
      backgroundColor="var(--kq-fill)"
      navigationBar={<KQNavigationBar title="报损分析" leadingItems={[menuItem]} heroTag="lossStatistic" />}
    >
      <div className={style.page}>
        <QelPeriodPicker
          datePeriod={state.yesterday}
          periods={['yesterday', 'last7Day', 'last30Day', 'custom']}
          maximumDate={new DatePeriod('yesterday').endTime}
          onPeriodChanged={(period) => filter(timesOf(period))}
        />
        <section className={style.card}>
          <div className={style.filters}>
            <h2>报损统计</h2>
            <Explanation />
            <QelItemFilter
              title="全部报损原因"
              value={search.lossReason}
              items={state.lossReasons}
              onChanged={(lossReason) => lossReason === search.lossReason || filter({ lossReason })}
            />
            <QelItemFilter
              title="全部一级分类"
              value={search.categoryId}
              items={state.firstCategories}
              onChanged={(categoryId) => categoryId === search.categoryId || filter({ categoryId })}
            />
            <div className={style.search}>
              <QelInputScanWidget hintText="请输入商品名称/条码" onSubmit={find} onScanResult={find} />
            </div>
          </div>
          {hasFailed ? trend : <StockLossStatisticGridView items={statisticData(state.report.value)} />}
        </section>
        {!hasFailed && (
          <section className={style.card}>
            <h2>报损率趋势</h2>
            <div className={style.chart}>{trend}</div>
          </section>
        )}
      </div>
    </KQCupertinoPageScaffold>
  );
};

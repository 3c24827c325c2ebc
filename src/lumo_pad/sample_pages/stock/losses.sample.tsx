/*
 * Shows the loss report for a period, a reason and a product. The search lives in the loader's
 * state: each control passes just what it changes to one function, which copies the last search
 * with the change and dispatches a new load. The figures and the chart are both drawn from the
 * value that comes back.
 */
import { LoadedView, loads } from '@/common_plugin/load';
import { KQLinkButton } from '@/qelkitplugins_ui';
import { QelInputScanWidget } from '@/stock_common_plugin/common/widget/qel_input_scan_widget/qel_input_scan_widget';
import { QelItemFilter } from '@/stock_common_plugin/common/widget/qel_item_filter';
import { DatePeriod } from '@/stock_common_plugin/common/widget/qel_period_picker/date_period';
import { QelPeriodPicker } from '@/stock_common_plugin/common/widget/qel_period_picker/qel_period_picker';
import { LossStatisticSearchSubmitModel } from '@/stock_common_plugin/feature/loss_statistic/model/loss_statistic_request';
import { LossStatisticService } from '@/stock_common_plugin/feature/loss_statistic/service/loss_statistic_service';
import { StockLossStatisticChart } from '@/stock_common_plugin/feature/loss_statistic/widget/chart_view';
import { showDataExplainPopover } from '@/stock_common_plugin/feature/loss_statistic/widget/data_explain_view';
import { StockLossStatisticGridView } from '@/stock_common_plugin/feature/loss_statistic/widget/data_grid_view';
import { copyWith, PageView, page, type ViewProps } from '@/toolkit/page_store';
import type { StockSample } from './stock_page';
import style from './stock_page.module.css';

/**
 * Made once, when the module loads. It is the period of the first search, the one the picker
 * starts with, and its end is the latest date that can be picked.
 */
const yesterday = new DatePeriod('yesterday');
/**
 * Renames the two ends of a period to the fields of the search, so the result fits the first
 * search as well as a later change.
 */
const timesOf = ({ startTimeStamp, endTimeStamp }: DatePeriod) => ({
  recordDateStart: startTimeStamp,
  recordDateEnd: endTimeStamp,
});
/**
 * The whole search is the argument of the load, which is why the view can read it back from asked.
 */
const report = loads('report', (_, search: LossStatisticSearchSubmitModel) =>
  LossStatisticService.queryLossStatisticData(search),
);

class LossesState {
  report = report.initial(new LossStatisticSearchSubmitModel(timesOf(yesterday)));
}

/**
 * The values are numbers, so the view converts the reason in the search to a number before
 * comparing.
 */
const reasons = [
  { value: 201, text: '质量问题' },
  { value: 202, text: '过期报损' },
];

function LossesView({ state, dispatch }: ViewProps<LossesState>) {
  // Read from the loader and not kept in a second field, so the filters can't drift away from the
  // report.
  const search = state.report.asked;
  // Fields that aren't in the changes stay as they were: with reason 201 chosen, a new period
  // replaces the two dates and the reason remains 201.
  const filter = (changes: Partial<LossStatisticSearchSubmitModel>) =>
    dispatch(report.load(copyWith(search, changes)));
  // Serves typed and scanned text alike. " 690 " searches for "690", while blanks alone give null,
  // which takes the product out of the search.
  const find = (skuNo: string) => filter({ skuNo: skuNo.trim() || null });
  // The reason is tested for null before the conversion, because Number(null) is 0 and would no
  // longer mean that none is chosen. A figure missing from the reply is shown as a dash.
  return (
    <div className={style.report}>
      <QelPeriodPicker
        datePeriod={yesterday}
        periods={['yesterday', 'last7Day', 'last30Day', 'custom']}
        maximumDate={yesterday.endTime}
        onPeriodChanged={(period) => filter(timesOf(period))}
      />
      <div className={style.filters}>
        <KQLinkButton
          text="数据说明"
          onPressed={(button) =>
            showDataExplainPopover(button, [
              { title: '报损率', content: '报损零售金额 /（报损零售金额 + 销售金额）' },
            ])
          }
        />
        <QelItemFilter
          title="全部报损原因"
          value={search.lossReason === null ? null : Number(search.lossReason)}
          items={reasons}
          onChanged={(lossReason) => filter({ lossReason })}
        />
        <QelInputScanWidget hintText="请输入商品名称/条码" onSubmit={find} onScanResult={find} />
      </div>
      <LoadedView of={state.report} dispatch={dispatch}>
        {(value) => (
          <>
            <StockLossStatisticGridView
              items={[
                { title: '报损商品种类', value: value.productNumStr ?? '-' },
                { title: '报损数量', value: value.totalLossOutNumStr ?? '-' },
                { title: '报损零售金额（元）', value: value.totalLossOutRetailAmountStr ?? '-' },
                { title: '销售金额（元）', value: value.totalSaleAmountStr ?? '-' },
                { title: '报损率', value: value.totalLossRate ?? '-' },
              ]}
            />
            <div className={style.chart}>
              <StockLossStatisticChart items={value.items} />
            </div>
          </>
        )}
      </LoadedView>
    </div>
  );
}

/**
 * With a single loader its reducers and effects can be passed as they are, with no table to join
 * them.
 */
const LossesPage = page({
  initState: () => new LossesState(),
  view: LossesView,
  reducers: report.reducers,
  effects: report.effects,
});

export default { title: '报损', View: () => <PageView page={LossesPage} /> } satisfies StockSample;

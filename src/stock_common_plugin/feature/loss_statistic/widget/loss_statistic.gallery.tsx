/*
 * Gallery states for the loss report's widgets, fed with made-up figures. The chart states differ
 * only in how many days they pass on, and the explanation opens from a button because its popover
 * needs an element to stand at.
 */
import type { GalleryEntry } from '../../../../../gallery/gallery_entry';
import { LossStatisticItemModel } from '../model/loss_statistic_detail';
import { StockLossStatisticChart } from './chart_view';
import { showDataExplainPopover } from './data_explain_view';
import { StockLossStatisticGridView } from './data_grid_view';

/**
 * Holds zeros side by side, where a smooth line has to stay flat. Its length caps the days that a
 * state can show.
 */
const rates = [0.4, 1.2, 0, 0, 2.1, 1.8, 0.6, 3.4, 2.2, 0.9, 1.1, 0.3, 0, 1.7, 2.6, 1.3, 0.8, 0.5, 1.9, 2.4];

const Chart = ({ days }: { days: number }) => (
  <div style={{ width: 720, height: 360, padding: 16, background: '#fff' }}>
    <StockLossStatisticChart
      items={rates.slice(0, days).map(
        (rate, day) =>
          new LossStatisticItemModel({
            recordDate: `2026-05-${`${day + 1}`.padStart(2, '0')}`,
            lossRate: `${rate}%`,
          }),
      )}
    />
  </div>
);

const figures = [
  '报损商品种类',
  '报损数量',
  '报损成本金额（元）',
  '报损零售金额（元）',
  '销售金额（元）',
  '报损率',
].map((title, index) => ({ title, value: `${(index + 1) * 1234.5}` }));

const explanations = [
  { content: '报损单据的统计范围为统计时间范围内完成的报损单' },
  { title: '报损率', content: '报损率 = 报损零售金额 /（报损零售金额 + 销售金额）' },
];

/**
 * Twenty days are smoothed and wider than the view, five are joined by straight lines, one has no
 * line at all, and none brings up the empty view.
 */
export default {
  title: 'Loss statistics',
  states: {
    'twenty days': () => <Chart days={20} />,
    'five days': () => <Chart days={5} />,
    'one day': () => <Chart days={1} />,
    'no days': () => <Chart days={0} />,
    figures: () => (
      <div style={{ width: 1000, background: '#fff' }}>
        <StockLossStatisticGridView items={figures} />
      </div>
    ),
    explanation: () => (
      <button type="button" onClick={(event) => showDataExplainPopover(event.currentTarget, explanations)}>
        数据说明
      </button>
    ),
  },
} satisfies GalleryEntry;

import { useState } from 'preact/compat';
import { KQEmptyView } from '@/qelkitplugins_ui';
import type { LossStatisticItemModel } from '../model/loss_statistic_detail';
import { type ChartDay, chartDays, scaleOf } from './chart_days';
import { ChartPlot } from './chart_plot';
import style from './chart_view.module.css';

interface Props {
  /** The days of the report, in their order. */
  items?: readonly LossStatisticItemModel[] | null;
}

/** How the rate of losses has gone from day to day. A tap on a day shows its rate; earlier days are swiped to. */
export function StockLossStatisticChart({ items }: Props) {
  if (!items?.length)
    return (
      <div className={style.empty}>
        <KQEmptyView assetType="data" title="暂无报损率趋势" />
      </div>
    );
  const days = chartDays(items);
  // Another report opens on its last days, with none chosen.
  return <Chart key={days.map(({ date, rate }) => `${date} ${rate}`).join()} days={days} />;
}

function Chart({ days }: { days: readonly ChartDay[] }) {
  const [chosen, choose] = useState<ChartDay | null>(null);
  const scale = scaleOf(days);
  const [top = 1] = scale;
  return (
    <div className={style.chart}>
      <div className={style.legend}>
        <span>报损率</span>
        <output data-empty={!chosen || undefined}>
          {chosen?.date ?? '-'}
          <strong>{chosen ? rateText(chosen.rate) : '-'}</strong>
        </output>
      </div>
      <div className={style.plot}>
        {scale.map((rate) => (
          <div key={rate} className={style.rate} style={{ '--height': rate / top }}>
            {rateText(rate)}
          </div>
        ))}
        <ChartPlot days={days} top={top} chosen={chosen} onChoose={choose} />
      </div>
    </div>
  );
}

const rateText = (rate: number) => `${rate.toFixed(2)}%`;

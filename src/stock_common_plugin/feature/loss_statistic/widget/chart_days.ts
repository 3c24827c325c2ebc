import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { LossRateUtil, type LossStatisticItemModel } from '../model/loss_statistic_detail';

export interface ChartDay {
  /** "05-01" */
  readonly date: string;
  /** In percent. */
  readonly rate: number;
}

export const chartDays = (items: readonly LossStatisticItemModel[]): ChartDay[] =>
  items.map(({ recordDate, lossRate }) => ({
    date: dayOf(recordDate ?? ''),
    rate: LossRateUtil.toDouble(lossRate) ?? 0,
  }));

function dayOf(date: string) {
  const time = DateFormatUtils.timeOf(date);
  return time === null ? date : DateFormatUtils.formatDate(time, 'MM-dd');
}

/** The rate at which a day is drawn. The axis begins at 0: more can be taken back on a day than was lost. */
export const drawnRate = ({ rate }: ChartDay) => Math.max(0, rate);

/** Round rates for the axis, from one that is no lower than any day's down to 0. */
export function scaleOf(days: readonly ChartDay[]): number[] {
  const highest = Math.max(...days.map(drawnRate)) || 1;
  const power = 10 ** Math.floor(Math.log10(highest / 5));
  const step = power * ([1, 2, 5].find((factor) => factor * power * 5 >= highest) ?? 10);
  const steps = Math.ceil(highest / step - 1e-9);
  return Array.from({ length: steps + 1 }, (_, index) => Number(((steps - index) * step).toPrecision(12)));
}

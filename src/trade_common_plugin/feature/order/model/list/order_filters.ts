import {
  type TimeRangeFilter,
  TimeRangeFilterMode,
} from '@/common_plugin/widget/time_range_filter/time_range_filter';
import type {
  KQTradeListSubFilter,
  KQTradeListSubFilterDate,
  KQTradeListSubFilterOption,
} from './sub_filter';

const { today, yesterday, custom } = TimeRangeFilterMode;

/** When an order was made. */
export const CREATE_TIME: KQTradeListSubFilterDate = {
  kind: 'date',
  identifier: 'createTime',
  title: '下单时间',
  modes: [today, yesterday, { title: '近7天', days: [-7, -1] }, { title: '近30天', days: [-30, -1] }, custom],
};

export const optionsGroup = (
  identifier: string,
  title: string,
  choices: readonly (readonly [title: string, value: unknown])[],
): KQTradeListSubFilter => ({
  kind: 'options',
  identifier,
  title,
  options: choices.map(([name, value]) => ({ title: name, value })),
});

/** The times of a chosen period as of now, in milliseconds: a list that stays open over night asks for another day. */
export function timesOf(choice: KQTradeListSubFilterOption | undefined) {
  const range = (choice?.value as TimeRangeFilter | undefined)?.generateStartToEnd();
  return { start: range?.start?.getTime() ?? null, end: range?.end?.getTime() ?? null };
}

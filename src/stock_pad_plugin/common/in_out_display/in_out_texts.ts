import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { InOutOrderStatus } from '@/stock_common_plugin/feature/inout/model/in_out_order_status';
import type { InOutDisplay, Line } from './in_out_display';

const { all, preSubmit, preReview, rejected, discard, inOut0, inOut1, inOut2 } = InOutOrderStatus;

/** The server has three numbers for an order that is done. */
export const finished: readonly (InOutOrderStatus | null)[] = [inOut0, inOut1, inOut2];

/** Nothing more happens to it. */
export const isOver = (status: InOutOrderStatus | null) => status === discard || finished.includes(status);

const titles = new Map<InOutOrderStatus | null, string>([
  [all, '全部'],
  [preSubmit, '待提交'],
  [preReview, '待审核'],
  [rejected, '已驳回'],
  [discard, '已作废'],
]);

export const statusText = (
  status: InOutOrderStatus | null,
  { isStockIn, done = isStockIn ? '已入库' : '已出库' }: Pick<InOutDisplay, 'isStockIn' | 'done'>,
) => (finished.includes(status) ? done : (titles.get(status) ?? '-'));

/** As the server wants to be asked: no key for all of them, and all three numbers for those that are done. */
export function statusParams(status: InOutOrderStatus) {
  if (status === all) return {};
  return { status: JSON.stringify(finished.includes(status) ? finished : [status]) };
}

/** How much of a goods an order moves, with its unit: the one that it was ordered in, where the server counts in it. */
export const orderedOf = ({ isMultiUnit, orderAmountStr, orderUnit, amountStr, unit }: Line) =>
  isMultiUnit && orderAmountStr ? [orderAmountStr, orderUnit] : [amountStr, unit];

export const timeOf = (time: number | null) => time && DateFormatUtils.toDateAndTime(time);
export const dateOf = (time: number | null) => time && DateFormatUtils.toDate(time);

export const createdAt = (time: number | null) => ({ title: '制单时间', content: timeOf(time) || '-' });

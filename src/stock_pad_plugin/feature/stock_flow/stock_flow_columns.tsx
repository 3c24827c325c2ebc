/*
 * Defines the columns of the stock flow table. Amounts go through `amountOf`, which adds the unit,
 * and a value that is missing shows as a dash.
 */
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import type { GoodsColumn } from '@/common_plugin/widget/goods_grid';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { StockFlowResultItem } from '@/stock_common_plugin/feature/stock_flow/model/stock_flow_model';
import style from './stock_flow_view.module.css';

const amountOf = (amount: number, { unit }: StockFlowResultItem) =>
  `${StockNumberConvert.toAmountStr(amount)} ${unit ?? ''}`;

function change(item: StockFlowResultItem) {
  const { before, after } = item;
  // Compares with null and not for falsiness, because a stock of 0 is a real figure.
  if (before === null || after === null) return '-';
  // From 96_000 to 90_000 gives -6_000, styled as `less`. Only a rise gets its sign added here; no
  // change at all is styled as `less` too, without a plus.
  const more = after - before;
  return (
    <span className={more > 0 ? style.more : style.less}>
      {more > 0 && '+'}
      {amountOf(more, item)}
    </span>
  );
}

export const stockFlowColumns: GoodsColumn<StockFlowResultItem>[] = [
  { title: '单据号', width: 197, fixed: 'left', cell: ({ bizBillNo }) => bizBillNo ?? '-' },
  { title: '出入库类型', width: 160, cell: ({ businessDetailName }) => businessDetailName ?? '-' },
  {
    title: '出入库时间',
    width: 168,
    cell: ({ createdAt }) => DateFormatUtils.toDateAndTime(createdAt)?.slice(0, 16) ?? '-',
  },
  { title: '出入库数量', width: 136, cell: change },
  {
    title: '剩余库存',
    width: 160,
    cell: (item) => (item.after === null ? '-' : amountOf(item.after, item)),
  },
];

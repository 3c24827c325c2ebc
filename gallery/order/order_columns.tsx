/*
 * Describes the columns of the goods grid for the gallery's order: how each cell is drawn from a
 * line, with the product's column fixed at the left.
 */
import type { GoodsColumn } from '@/common_plugin/widget/goods_grid';
import { KQStepperView } from '@/qelkitplugins_ui';
import style from './order.module.css';
import type { OrderLine } from './order_line';

export const columns: GoodsColumn<OrderLine>[] = [
  {
    title: '商品',
    fixed: 'left',
    cell: ({ name, details }) => (
      <>
        <b>{name}</b>
        {details.map((detail) => (
          <span key={detail} className={style.detail}>
            {detail}
          </span>
        ))}
      </>
    ),
  },
  { title: '条码', cell: ({ code }) => code },
  {
    title: '数量',
    // `change` is given a function, so the new count goes into the line as it is at that moment
    // and the other fields are kept.
    cell: ({ count }, row) => (
      <Amount count={count} onChanged={(changed) => row.change((now) => ({ ...now, count: changed }))} />
    ),
  },
  { title: '可用库存', cell: ({ stock }) => stock },
  { title: '单位', cell: ({ unit }) => unit },
  { title: '备注', cell: () => '-' },
];

/**
 * The stepper works with text, the line with a number; this converts both ways.
 */
function Amount({ count, onChanged }: { count: number; onChanged: (count: number) => void }) {
  const value = String(count);
  return (
    <KQStepperView
      type="Square"
      value={value}
      minValue="0"
      maxValue="999999.999"
      decimalRange={3}
      onChanged={(text) => onChanged(Number(text))}
    />
  );
}

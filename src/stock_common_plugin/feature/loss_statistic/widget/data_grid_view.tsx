import type { CSSProperties } from 'preact/compat';
import style from './data_grid_view.module.css';

export interface StockLossStatisticGridViewData {
  title: string;
  value: string;
}

interface Props {
  items: readonly StockLossStatisticGridViewData[];
  /** How many stand in a row. */
  crossAxisCount?: number;
}

/** The sums of a report, each below its title. */
export const StockLossStatisticGridView = ({ items, crossAxisCount = 6 }: Props) => (
  <dl className={style.grid} style={{ '--columns': crossAxisCount } as CSSProperties}>
    {items.map(({ title, value }) => (
      <div key={title}>
        <dt>{title}</dt>
        <dd>{value}</dd>
      </div>
    ))}
  </dl>
);

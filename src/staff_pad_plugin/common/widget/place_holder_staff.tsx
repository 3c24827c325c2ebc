import type { CSSProperties, ReactNode } from 'preact/compat';
import group from './handover_group_item.module.css';
import style from './place_holder_staff.module.css';

/** Holds the place of a shift's report while it loads. */
export const PlaceHolderStaff = ({ columnItems }: { columnItems: number }) => (
  <PlaceHolderReport>
    <PlaceHolderCard columns={columnItems === 5 ? 4 : 3} itemCount={6} item="line" />
    <PlaceHolderCard columns={columnItems} itemCount={5} />
    <PlaceHolderCard columns={columnItems} itemCount={3} />
    <PlaceHolderCard columns={columnItems} itemCount={2} />
  </PlaceHolderReport>
);

export const PlaceHolderReport = ({ children }: { children: ReactNode }) => (
  <div className={style.page} role="status" aria-label="加载中">
    {children}
  </div>
);

interface CardProps {
  columns: number;
  itemCount: number;
  /** How high each is: a line, a figure, or a figure with a line below it. */
  item?: 'line' | 'value' | 'figure';
}

export const PlaceHolderCard = ({ columns, itemCount, item = 'figure' }: CardProps) => (
  <div className={group.card}>
    <div className={group.header}>
      <span className={style.title} />
    </div>
    <div className={group.grid} style={{ '--columns': columns } as CSSProperties}>
      <PlaceHolderItems itemCount={itemCount} item={item} />
    </div>
  </div>
);

export const PlaceHolderItems = ({ itemCount, item = 'figure' }: Omit<CardProps, 'columns'>) =>
  Array.from({ length: itemCount }, (_, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: nothing tells grey boxes apart
    <span key={index} className={style[item]} />
  ));

import type { CSSProperties } from 'preact/compat';
import { KQLinkButton } from '@/qelkitplugins_ui';
import type { DayReportChildItem } from './day_report_item';
import { HandoverChildItem, type HandoverDayCountPageType } from './handover_child_item';
import style from './handover_group_item.module.css';

interface Props {
  title: string;
  pageType: HandoverDayCountPageType;
  items: readonly DayReportChildItem[] | null;
  /** How many figures stand side by side. */
  columns: number;
  /** Adds the link "明细" to the title. */
  onDetailTap?: (anchor: Element) => void;
}

/** A card of a report: a title, and figures that open their breakdown. */
export const HandoverGroupItem = ({ title, pageType, items, columns, onDetailTap }: Props) => (
  <section className={style.card} aria-label={title}>
    <header className={style.header}>
      <h2>{title}</h2>
      {onDetailTap && <KQLinkButton text="明细" onPressed={onDetailTap} />}
    </header>
    {!!items?.length && (
      <div className={style.grid} style={{ '--columns': columns } as CSSProperties}>
        {items.map((item, position) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: several channels of a day can lack a name
          <HandoverChildItem key={position} item={item} pageType={pageType} />
        ))}
      </div>
    )}
  </section>
);

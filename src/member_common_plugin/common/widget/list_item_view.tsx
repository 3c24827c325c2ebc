import type { ReactNode } from 'preact/compat';
import { KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import style from './list_item_view.module.css';

interface Props {
  title: string;
  content?: ReactNode;
  /** Greys the content, as where there is nothing yet. */
  isEmpty?: boolean;
  /** Keeps the content beside the title, which then stands in a column. */
  inColumns?: boolean;
  /** A row with an action has an arrow, beside which more can open. */
  onTap?: (arrow: Element) => unknown;
}

/** A row of the relation pages; several stand in a `ListItems`. */
export function ListItemView({ title, content, isEmpty, inColumns, onTap }: Props) {
  const press = usePress(onTap && (({ currentTarget }) => onTap(currentTarget.lastElementChild as Element)));
  const texts = (
    <>
      <span className={style.title}>{title}</span>
      <span className={style.content} data-empty={isEmpty || undefined}>
        {content}
      </span>
    </>
  );
  if (!onTap) return <div className={style.row}>{texts}</div>;
  return (
    <button type="button" className={style.row} data-columns={inColumns || undefined} {...press}>
      {texts}
      <KQIcon icon={KQIcons.right} size={20} />
    </button>
  );
}

/** The white box around such rows. */
export const ListItems = ({ children }: { children: ReactNode }) => (
  <div className={style.list}>{children}</div>
);

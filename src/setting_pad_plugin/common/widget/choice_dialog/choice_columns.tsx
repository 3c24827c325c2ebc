import { KQCheckBox, KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import style from './choice_columns.module.css';

interface ChoiceRow {
  id: string;
  title: string;
  /** Whether what lies below it is shown beside it. */
  isFocus?: boolean;
  hasMore?: boolean;
  onTap: () => unknown;
  /** Only rows that can be ticked have a box. */
  box?: { value: boolean; onChanged: (value: boolean) => unknown };
}

/** Two lists side by side: a tap at the left shows at the right what lies below. */
export const ChoiceColumns = ({
  left,
  right,
}: {
  left: readonly ChoiceRow[];
  right: readonly ChoiceRow[] | null;
}) => (
  <div className={style.columns}>
    <Column rows={left} />
    {right && <Column rows={right} />}
  </div>
);

const Column = ({ rows }: { rows: readonly ChoiceRow[] }) => (
  <ul className={style.column}>
    {rows.map((row) => (
      <Row key={row.id} {...row} />
    ))}
  </ul>
);

const Row = ({ title, isFocus, hasMore, onTap, box }: ChoiceRow) => (
  <li className={style.row} data-focus={isFocus || undefined}>
    {box && <KQCheckBox {...box} aria-label={title} />}
    <button type="button" className={style.text} aria-current={isFocus || undefined} {...usePress(onTap)}>
      <span>{title}</span>
      {hasMore && <KQIcon icon={KQIcons.right} size={20} />}
    </button>
  </li>
);

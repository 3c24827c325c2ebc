import style from './info_rows.module.css';

type InfoRow = readonly [label: string, value: string | null | undefined];

interface Props {
  /** Stands above the box. */
  title?: string;
  rows: readonly InfoRow[];
  /** What stands for no value. Default: "-". */
  none?: string;
  /** A grey box, for a white page. */
  grey?: boolean;
}

/** Labels with their values, in a box. */
export const InfoRows = ({ title, rows, none = '-', grey }: Props) => (
  <section className={style.section}>
    {title && <h2 className={style.title}>{title}</h2>}
    <dl className={style.rows} data-grey={grey || undefined}>
      {rows.map(([label, value]) => (
        <div key={label} className={style.row}>
          <dt>{label}</dt>
          <dd>{value || none}</dd>
        </div>
      ))}
    </dl>
  </section>
);

import style from './cell.module.css';

export interface CellText {
  title: string;
  /** An empty one keeps the room of a line. */
  subtitle?: string;
}

export const CellTexts = ({ title, subtitle }: CellText) => (
  <span className={style.text}>
    <span className={style.title}>{title}</span>
    {subtitle !== undefined && <span className={style.subtitle}>{subtitle}</span>}
  </span>
);

import style from './cell.module.css';

export interface CellText {
  title: string;
  subtitle?: string;
}

export const CellTexts = ({ title, subtitle }: CellText) => (
  <span className={style.text}>
    <span className={style.title}>{title}</span>
    {subtitle && <span className={style.subtitle}>{subtitle}</span>}
  </span>
);

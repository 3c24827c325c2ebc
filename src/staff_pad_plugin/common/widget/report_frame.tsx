import type { ReactNode } from 'preact/compat';
import style from './report_frame.module.css';

interface Props {
  children: ReactNode;
  /** What can be done with the report, in a bar below it. */
  actions?: ReactNode;
}

/** A report that scrolls. */
export const ReportFrame = ({ children, actions }: Props) => (
  <div className={style.page}>
    <div className={style.report}>{children}</div>
    {actions && <footer className={style.bar}>{actions}</footer>}
  </div>
);

import type { ReactNode } from 'preact/compat';
import style from './record_page.module.css';

/** The record of a verification. It has no bar: whoever opens it gives it its frame. */
export const RecordPage = ({ button, children }: { button?: ReactNode; children: ReactNode }) => (
  <main className={style.page}>
    {children}
    {button && <footer className={style.button}>{button}</footer>}
  </main>
);

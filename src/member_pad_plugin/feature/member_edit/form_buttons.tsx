import type { ReactNode } from 'preact/compat';
import style from './form_buttons.module.css';

/** The buttons below a form. The last one is the main one, twice as wide as the other. */
export const FormButtons = ({ children }: { children: ReactNode }) => (
  <div className={style.buttons}>{children}</div>
);

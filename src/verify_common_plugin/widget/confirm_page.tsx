import type { ReactNode } from 'preact/compat';
import { KQCupertinoPageScaffold, KQNavigationBar } from '@/qelkitplugins_ui';
import { hidesKeyboardWhenDragged } from '@/toolkit/text';
import style from './confirm_page.module.css';

interface Props {
  /** Stands at the left of the title. */
  logo?: ReactNode;
  /** Null when there is nothing to verify. */
  title: string | null;
  subtitle?: string | null;
  amount: string;
  /** How many to verify. */
  stepper?: ReactNode;
  /** Where none shows, its bar stays: what lay there would be under the finger as the button comes back. */
  button: ReactNode;
  children?: ReactNode;
}

/** What is about to be verified, and the button that does it. */
export const ConfirmPage = ({ logo, title, subtitle, amount, stepper, button, children }: Props) => (
  <KQCupertinoPageScaffold
    backgroundColor="var(--kq-fill)"
    navigationBar={<KQNavigationBar title="确认核销" hasBack />}
    foot={button || ' '}
  >
    <div className={style.body} {...hidesKeyboardWhenDragged}>
      {title !== null && (
        <section className={style.header}>
          {logo}
          <div>
            <h2>{title}</h2>
            {subtitle && <small>{subtitle}</small>}
            <div className={style.amount}>
              <strong>{amount}</strong>
              {stepper}
            </div>
          </div>
        </section>
      )}
      {children}
    </div>
  </KQCupertinoPageScaffold>
);

/** A white box of `InfoItem`s. */
export const InfoList = ({ children }: { children: ReactNode }) => <dl className={style.list}>{children}</dl>;

/** A label above its value. */
export const InfoItem = ({ label, value }: { label: string; value: ReactNode }) => (
  <div className={style.item}>
    <dt>{label}</dt>
    <dd>{value || '-'}</dd>
  </div>
);

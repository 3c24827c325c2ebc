import type { ReactNode } from 'preact/compat';
import { KQButton, KQIcon, KQIcons } from '@/qelkitplugins_ui';
import style from './verify_result.module.css';

export interface ResultButton {
  title: string;
  onPressed: () => unknown;
}

interface Props {
  isSuccess: boolean;
  headline: string;
  /** Of the mark; beside a small one the headline is small, too. Default: 120. */
  size?: number;
  /** The last one goes on. */
  buttons: readonly ResultButton[];
  /** What there is to say about it. */
  children?: ReactNode;
}

/** How a verification ended, below the page's bar. */
export const VerifyResult = ({ isSuccess, headline, size = 120, buttons, children }: Props) => (
  <div className={style.result}>
    <div className={style.content}>
      <span className={style.mark} data-success={isSuccess || undefined}>
        <KQIcon icon={isSuccess ? KQIcons.success : KQIcons.failure} size={size} />
      </span>
      <h2 className={style.headline} data-small={size < 100 || undefined}>
        {headline}
      </h2>
      {children}
    </div>
    <footer className={style.buttons}>
      {buttons.map(({ title, onPressed }, index) => (
        <div key={title} className={style.button}>
          <KQButton
            title={title}
            size="normal"
            type={index === buttons.length - 1 ? 'fill' : 'ghost'}
            expanded
            onPressed={onPressed}
          />
        </div>
      ))}
    </footer>
  </div>
);

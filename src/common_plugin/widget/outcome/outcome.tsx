import { KQIcon, KQIcons } from '@/qelkitplugins_ui';
import style from './outcome.module.css';

interface Props {
  isSuccess: boolean;
  headline: string;
  /** Of the mark; beside a small one the headline is small, too. Default: 120. */
  size?: number;
}

/** How something has ended, at the top of the page that tells it: a green tick or a red cross, and what has happened. */
export const Outcome = ({ isSuccess, headline, size = 120 }: Props) => (
  <div className={style.outcome} role="status">
    <span className={style.mark} data-success={isSuccess || undefined}>
      <KQIcon icon={isSuccess ? KQIcons.success : KQIcons.failure} size={size} />
    </span>
    <h2 className={style.headline} data-small={size < 100 || undefined}>
      {headline}
    </h2>
  </div>
);

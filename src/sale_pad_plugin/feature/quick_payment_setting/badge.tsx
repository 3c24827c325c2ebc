import style from './quick_payment_setting.module.css';

/** What a tap does: takes it out, or puts it in. */
export const Badge = ({ isChosen }: { isChosen: boolean }) => (
  <span className={style.badge} data-chosen={isChosen || undefined} aria-hidden="true" />
);

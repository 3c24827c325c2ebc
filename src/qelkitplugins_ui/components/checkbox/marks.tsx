import { KQPicture } from '../icon/kq_picture';
import style from './marks.module.css';

/** The round tick of `KQCheckBox`, without its action. */
export const CheckMark = ({ value, enabled = true }: { value: boolean; enabled?: boolean }) => (
  <span className={style.check} data-value={value || undefined} data-disabled={!enabled || undefined}>
    {value && <KQPicture name={enabled ? 'checkbox_nike_enabled' : 'checkbox_nike_disabled'} />}
  </span>
);

/** The dot of `KQRadio`, without its action. */
export const RadioMark = ({ value }: { value: boolean }) => (
  <span className={style.radio} data-value={value || undefined} />
);

/*
 * Draws the content of the blocking box: the large ring and, if there is one, the message. A
 * missing or empty message draws no paragraph, and screen readers get 加载中 as the name instead.
 */
import { takeFocus } from '../../common/take_focus';
import { KQIndicator } from './kq_indicator';
import style from './loading.module.css';

interface Props {
  message?: string | null;
  /** Without the moment's wait that keeps quick answers from flashing a box. */
  atOnce: boolean;
  /**
   * False while someone types in a field, which would otherwise lose the focus.
   */
  takesFocus: boolean;
}

export function LoadingBox({ message, atOnce, takesFocus }: Props) {
  return (
    <div className={style.place}>
      <div
        ref={takesFocus ? takeFocus : undefined}
        className={style.box}
        data-at-once={atOnce || undefined}
        role="alertdialog"
        aria-modal="true"
        aria-busy="true"
        aria-label={message || '加载中'}
        tabIndex={-1}
      >
        <KQIndicator type="dark" size="large" />
        {message && <p className={style.message}>{message}</p>}
      </div>
    </div>
  );
}

import { takeFocus } from '../../common/take_focus';
import { KQIndicator } from './kq_indicator';
import style from './loading.module.css';

export function LoadingBox({ message }: { message?: string | null }) {
  return (
    <div className={style.place}>
      <div
        ref={takeFocus}
        className={style.box}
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

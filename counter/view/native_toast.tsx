/*
 * Shows the host's current toast with a mark for its kind. The status element stays mounted while
 * empty, so screen readers notice new text in it.
 */
import { nativeToast } from '../host/native_toast';
import { useShown } from '../host/shown';
import style from './native_dialogs.module.css';

const MARKS = { normal: '', warning: '⚠ ', success: '✓ ' };

export function NativeToast() {
  const toast = useShown(nativeToast);
  return (
    <div role="status">
      {toast && (
        <p className={style.toast} data-alignment={toast.alignment}>
          {MARKS[toast.kind]}
          {toast.message}
        </p>
      )}
    </div>
  );
}

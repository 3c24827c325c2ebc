import type { ReactNode } from 'preact/compat';
import style from './kq_cupertino_alert_dialog.module.css';

interface Props {
  content: ReactNode;
  /** `KQCupertinoDialogAction`s: side by side when two fit, else one below the other. */
  actions: ReactNode;
}

export function KQCupertinoAlertDialog({ content, actions }: Props) {
  return (
    <div className={style.dialog}>
      <div className={style.content}>{content}</div>
      {actions && <div className={style.actions}>{actions}</div>}
    </div>
  );
}

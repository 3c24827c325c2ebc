import type { ReactNode } from 'preact/compat';
import style from './kq_cupertino_alert_dialog.module.css';

interface Props {
  content: ReactNode;
  /** `KQCupertinoDialogAction`s: side by side when two fit, else one below the other. */
  actions: ReactNode;
  /** As wide as its content, where that is more than a text. */
  wide?: boolean;
}

export function KQCupertinoAlertDialog({ content, actions, wide }: Props) {
  return (
    <div className={style.dialog} data-wide={wide || undefined}>
      <div className={style.content}>{content}</div>
      {actions && <div className={style.actions}>{actions}</div>}
    </div>
  );
}

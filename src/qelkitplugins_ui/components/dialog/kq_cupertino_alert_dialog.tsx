import { type ReactNode, useState } from 'preact/compat';
import { textScale } from '../../common/text_scale';
import style from './kq_cupertino_alert_dialog.module.css';

interface Props {
  content: ReactNode;
  /** `KQCupertinoDialogAction`s: side by side when two fit, else one below the other. */
  actions: ReactNode;
  /** As wide as its content, where that is more than a text. */
  wide?: boolean;
}

export function KQCupertinoAlertDialog({ content, actions, wide }: Props) {
  const [isEnlarged] = useState(() => textScale() > 1.4);
  return (
    <div className={style.dialog} data-wide={wide || undefined} data-enlarged={isEnlarged || undefined}>
      <div className={style.content}>{content}</div>
      {actions && <div className={style.actions}>{actions}</div>}
    </div>
  );
}

import type { ReactNode } from 'preact/compat';
import { usePress } from '../../common/use_press';
import style from './kq_cupertino_alert_dialog.module.css';

interface Props {
  onPressed: () => void;
}

/** A button of `KQCupertinoAlertDialog`. It doesn't close the dialog: its callback does. */
export const KQCupertinoDialogAction = ({ onPressed, children }: Props & { children: ReactNode }) => (
  <button type="button" className={style.action} {...usePress(onPressed)}>
    {children}
  </button>
);

KQCupertinoDialogAction.major = ({ onPressed }: Props) => (
  <KQCupertinoDialogAction onPressed={onPressed}>
    <span className={style.major}>确定日结</span>
  </KQCupertinoDialogAction>
);

KQCupertinoDialogAction.minor = ({ onPressed }: Props) => (
  <KQCupertinoDialogAction onPressed={onPressed}>
    <span className={style.minor}>取消</span>
  </KQCupertinoDialogAction>
);

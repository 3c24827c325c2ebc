import type { ReactNode } from 'preact/compat';
import { usePress } from '../../common/use_press';
import style from './kq_cupertino_alert_dialog.module.css';

interface Props {
  onPressed: () => void;
}

interface PresetProps extends Props {
  children?: ReactNode;
}

/** A button of `KQCupertinoAlertDialog`. It doesn't close the dialog: its callback does. */
export const KQCupertinoDialogAction = ({ onPressed, children }: Props & { children: ReactNode }) => (
  <button type="button" className={style.action} {...usePress(onPressed)}>
    {children}
  </button>
);

/** The one that goes on, in blue. */
KQCupertinoDialogAction.major = ({ onPressed, children = '确定日结' }: PresetProps) => (
  <KQCupertinoDialogAction onPressed={onPressed}>
    <span className={style.major}>{children}</span>
  </KQCupertinoDialogAction>
);

KQCupertinoDialogAction.minor = ({ onPressed, children = '取消' }: PresetProps) => (
  <KQCupertinoDialogAction onPressed={onPressed}>
    <span className={style.minor}>{children}</span>
  </KQCupertinoDialogAction>
);

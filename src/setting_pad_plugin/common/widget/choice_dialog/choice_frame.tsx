import type { ReactNode } from 'preact/compat';
import { KQButton, KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import style from './choice_frame.module.css';

interface Props {
  title: string;
  /** Leaves everything as it was. */
  onClose: () => void;
  onFinish: () => void;
  children: ReactNode;
}

/** The box of all dialogs in which something is chosen, for `showGeneralDialog`. */
export const ChoiceFrame = ({ title, onClose, onFinish, children }: Props) => (
  <section className={style.frame}>
    <header className={style.heading}>
      <button type="button" className={style.close} aria-label="取消" {...usePress(onClose)}>
        <KQIcon icon={KQIcons.close} size={20} />
      </button>
      <h2>{title}</h2>
      <KQButton title="完成" type="text" size="normal" onPressed={onFinish} />
    </header>
    <div className={style.body}>{children}</div>
  </section>
);

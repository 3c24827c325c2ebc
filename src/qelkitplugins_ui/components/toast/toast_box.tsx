import { KQPicture } from '../icon/kq_picture';
import style from './toast_box.module.css';

export type ToastLook = 'hint' | 'success' | 'error';

export interface ToastBoxProps {
  text: string;
  look: ToastLook;
  alignment?: 'top' | 'center';
}

/** The box of a toast. It is read out at once, since it is gone again two seconds later. */
export function ToastBox({ text, look, alignment = 'center' }: ToastBoxProps) {
  return (
    <div className={style.place} data-alignment={alignment}>
      <div className={style.box} data-look={look} role="alert">
        {look !== 'hint' && <KQPicture name={`toast_${look}`} />}
        <p className={style.text}>{text}</p>
      </div>
    </div>
  );
}

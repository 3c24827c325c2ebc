import { KQPicture } from '../icon/kq_picture';
import style from './toast_box.module.css';

export type ToastLook = 'hint' | 'success' | 'error';

interface ToastBoxProps {
  text: string;
  look: ToastLook;
  alignment?: 'top' | 'center';
}

/** Whether the usual box would cut a text off: a long one says at its end, as a rule, what to do now. */
export const isLong = (text: string) => text.length > 28 || text.split('\n').length > 2;

/** The box of a toast. It is read out at once, since it is soon gone again. */
export function ToastBox({ text, look, alignment = 'center' }: ToastBoxProps) {
  return (
    <div className={style.place} data-alignment={alignment}>
      <div className={style.box} data-look={look} data-long={isLong(text) || undefined} role="alert">
        {look !== 'hint' && <KQPicture name={`toast_${look}`} />}
        <p className={style.text}>{text}</p>
      </div>
    </div>
  );
}

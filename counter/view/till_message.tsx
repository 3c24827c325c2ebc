import { useShown } from '../host/shown';
import { tillMessage } from '../host/till_message';
import style from './till_message.module.css';

/** It fades by itself. The same words, said again, begin anew. */
export function TillMessage() {
  const { id, text } = useShown(tillMessage);
  return (
    <div className={style.place} aria-live="polite">
      {text && <p key={id}>{text}</p>}
    </div>
  );
}

import { useOneAtATime } from '../../common/use_one_at_a_time';
import { usePress } from '../../common/use_press';
import style from './link_button.module.css';

interface Props {
  text?: string | null;
  enabled?: boolean;
  /** Where the text stands in the room that the button has. */
  alignment?: 'left' | 'right';
  /** Gets the text alone, for what opens beside it. While a promise that it returns is open, it is not called. */
  onPressed: (anchor: Element) => unknown;
}

/** A text in the colour of links; a tap anywhere in its line counts. */
export function KQLinkButton({ text, enabled = true, alignment = 'left', onPressed }: Props) {
  const [isBusy, run] = useOneAtATime(onPressed);
  const press = usePress(enabled ? (event) => run(event.currentTarget.firstElementChild as Element) : null);
  return (
    <button
      type="button"
      className={style.link}
      data-align={alignment}
      aria-disabled={!enabled || undefined}
      aria-busy={isBusy || undefined}
      {...press}
    >
      <span>{text}</span>
    </button>
  );
}

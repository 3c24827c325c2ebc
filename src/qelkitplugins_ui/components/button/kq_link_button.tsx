import { usePress } from '../../common/use_press';
import style from './link_button.module.css';

interface Props {
  text?: string | null;
  enabled?: boolean;
  /** Where the text stands in the room that the button has. */
  alignment?: 'left' | 'right';
  /** Gets the button itself, for what opens beside it. */
  onPressed: (anchor: Element) => void;
}

/** A text in the colour of links; a tap anywhere in its line counts. */
export function KQLinkButton({ text, enabled = true, alignment = 'left', onPressed }: Props) {
  const press = usePress(enabled ? (event) => onPressed(event.currentTarget) : null);
  return (
    <button
      type="button"
      className={style.link}
      data-align={alignment}
      aria-disabled={!enabled || undefined}
      {...press}
    >
      {text}
    </button>
  );
}

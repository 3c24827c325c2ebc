import type { CSSProperties } from 'preact/compat';
import { knock } from '../../common/knock';
import { usePress } from '../../common/use_press';
import style from './switch.module.css';
import { useThumbDrag } from './use_thumb_drag';

interface Props {
  value: boolean;
  enabled?: boolean;
  /** Told the wanted value; the switch moves for good when its owner passes that as `value`. */
  onChanged?: (value: boolean) => void;
  'aria-label'?: string;
}

/** The kit's switch: a tap turns it over, a drag past the middle too. */
export function KQSwitch({ value, enabled = true, onChanged, ...name }: Props) {
  const ask = () => {
    if (enabled) onChanged?.(!value);
  };
  const turnOver = () => {
    ask();
    knock();
  };
  return (
    <button
      type="button"
      role="switch"
      className={style.switch}
      style={{ '--position': Number(value) } as CSSProperties}
      aria-checked={value}
      aria-disabled={!enabled || undefined}
      {...name}
      {...usePress(turnOver)}
      {...useThumbDrag(value, ask)}
    >
      <span className={style.thumb} />
    </button>
  );
}

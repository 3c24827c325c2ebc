import type { CSSProperties } from 'preact/compat';
import { useOneAtATime } from '../../common/use_one_at_a_time';
import { usePress } from '../../common/use_press';
import style from './button.module.css';
import {
  buttonColours,
  type KQButtonSize,
  type KQButtonType,
  type KQButtonTypeState,
  type KQCustomButtonStyle,
} from './button_style';

interface Props {
  title: string;
  size: KQButtonSize;
  type: KQButtonType;
  customStyle?: KQCustomButtonStyle;
  state?: Exclude<KQButtonTypeState, 'highlight'>;
  /**
   * Also called for a disabled button, with `disable`, so that its page can say why nothing happens. While a promise
   * that it returns is open, the button is disabled and calls nothing: what it sends, it sends once.
   */
  onPressed?: (state: KQButtonTypeState) => unknown;
  /** Default: as wide as the title needs. */
  width?: number;
  /** Takes all the width that there is. */
  expanded?: boolean;
}

/** The kit's push button. */
export function KQButton({
  title,
  size,
  type,
  customStyle,
  state = 'normal',
  onPressed,
  width,
  expanded,
}: Props) {
  const [isBusy, press] = useOneAtATime(onPressed);
  const disabled = state === 'disable';
  const rest = buttonColours(type, size, state, customStyle);
  const pressed = disabled ? rest : buttonColours(type, size, 'highlight', customStyle);
  const colours = {
    '--background': rest.background,
    '--border': rest.border,
    '--text': rest.text,
    '--pressed-background': pressed.background,
    '--pressed-border': pressed.border,
    '--pressed-text': pressed.text,
    width,
  };
  return (
    <button
      type="button"
      className={style.button}
      style={colours as CSSProperties}
      data-job
      data-size={size}
      data-type={type}
      data-expanded={expanded || undefined}
      data-fixed={width !== undefined || undefined}
      aria-disabled={disabled || isBusy || undefined}
      aria-busy={isBusy || undefined}
      {...usePress(() => press(state))}
    >
      <span className={style.title}>{title}</span>
    </button>
  );
}

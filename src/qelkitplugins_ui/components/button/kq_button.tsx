import type { CSSProperties } from 'react';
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
  /** Also called for a disabled button, with `disable`, so that its page can say why nothing happens. */
  onPressed?: (state: KQButtonTypeState) => void;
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
      data-size={size}
      data-type={type}
      data-expanded={expanded || undefined}
      aria-disabled={disabled || undefined}
      {...usePress(() => onPressed?.(state))}
    >
      <span className={style.title}>{title}</span>
    </button>
  );
}

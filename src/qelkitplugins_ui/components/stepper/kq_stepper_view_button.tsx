import { useMemo } from 'preact/compat';
import { keepFocus } from '../../common/keep_focus';
import { usePress } from '../../common/use_press';
import style from './kq_stepper_view_button.module.css';

/** How a stepper's button looks: a circle, a grey square, or the bare sign. */
export type KQStepperButtonType = 'Round' | 'Square' | 'Center';

interface Props {
  /** Width and height in pixels. */
  size: number;
  isPlus: boolean;
  isEnabled: boolean;
  type: KQStepperButtonType;
  enabledColor: string;
  disabledColor: string;
  /** Called on every tap; its owner decides what a disabled button does. */
  onTap: () => void;
}

/** Width of the sign's strokes, and how far they stay away from the edges. */
const signs = {
  Round: { stroke: 2, inset: 7 },
  Square: { stroke: 1.5, inset: 10 },
  Center: { stroke: 2, inset: 16 },
};

/** The minus or the plus of a stepper. */
export function KQStepperViewButton(props: Props) {
  const { size, isPlus, isEnabled, type } = props;
  // Drawn once: the buttons of a row redraw with every digit that is typed between them.
  const sign = useMemo(() => drawSign(type, size, isPlus), [type, size, isPlus]);
  return (
    <button
      type="button"
      className={style.button}
      style={{ color: isEnabled ? props.enabledColor : props.disabledColor }}
      aria-label={isPlus ? '增加' : '减少'}
      aria-disabled={!isEnabled}
      {...keepFocus}
      {...usePress(props.onTap)}
    >
      {sign}
    </button>
  );
}

function drawSign(type: KQStepperButtonType, size: number, isPlus: boolean) {
  const { stroke, inset } = signs[type];
  const middle = size / 2;
  const minus = `M${inset} ${middle}H${size - inset}`;
  const plus = `${minus}M${middle} ${inset}V${size - inset}`;
  return (
    <svg width={size} height={size} fill="none" stroke="currentColor" strokeWidth={stroke} aria-hidden="true">
      {type === 'Square' && <path d={`M0 0h${size}v${size}H0z`} className={style.square} />}
      {type === 'Round' && (
        <circle cx={middle} cy={middle} r={middle - 1} fill={isPlus ? 'currentColor' : 'none'} />
      )}
      <path
        d={isPlus ? plus : minus}
        className={style.sign}
        stroke={type === 'Round' && isPlus ? '#fff' : undefined}
      />
    </svg>
  );
}

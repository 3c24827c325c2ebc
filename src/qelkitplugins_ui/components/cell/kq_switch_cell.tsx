import { usePress } from '../../common/use_press';
import { KQSwitch } from '../switch/kq_switch';
import style from './cell.module.css';
import { type CellText, CellTexts } from './cell_text';

interface Props extends CellText {
  value: boolean;
  disabled?: boolean;
  /** A tap on the row beside the switch, which leaves the switch as it is. */
  onTap?: () => void;
  /** Told the value that the switch was moved to. */
  onChanged?: (value: boolean) => void;
}

/** A list row with a switch after its text. */
export function KQSwitchCell({ value, disabled = false, onTap, onChanged, ...text }: Props) {
  const press = usePress(disabled ? null : onTap);
  return (
    <div className={style.cell} data-disabled={disabled || undefined}>
      {onTap ? (
        <button type="button" className={style.row} aria-disabled={disabled || undefined} {...press}>
          <CellTexts {...text} />
        </button>
      ) : (
        <CellTexts {...text} />
      )}
      <KQSwitch enabled={!disabled} value={value} onChanged={onChanged} aria-label={text.title} />
    </div>
  );
}

import { Toggle } from '../checkbox/mark_button';
import { CheckMark, RadioMark } from '../checkbox/marks';
import style from './cell.module.css';
import { type CellText, CellTexts } from './cell_text';

export type KQCheckCellStyle = 'leftRadio' | 'leftCheckBox';

interface Props extends CellText {
  style: KQCheckCellStyle;
  isSelected: boolean;
  /** Told the wanted value when the row or its mark is tapped. */
  onChanged?: (value: boolean) => void;
}

/** A list row that is chosen with the mark before its text. */
export function KQCheckCell({ style: look, isSelected, onChanged, ...text }: Props) {
  const Mark = look === 'leftRadio' ? RadioMark : CheckMark;
  return (
    <Toggle
      role={look === 'leftRadio' ? 'radio' : 'checkbox'}
      className={style.cell}
      value={isSelected}
      onChanged={onChanged}
    >
      <Mark value={isSelected} />
      <CellTexts {...text} />
    </Toggle>
  );
}

/*
 * Wraps a text field for a cell of the order table: the text goes in through a controller, and
 * changes go out through `onChanged`.
 */
import { CupertinoTextField } from '@/qelkitplugins_ui';
import { useTextEditingController } from '@/toolkit/text';
import { CellNotes } from './cell_notes';
import style from './cells.module.css';

interface Props {
  /**
   * Null gives an empty field, as the controller is handed a string.
   */
  text: string | null;
  placeHolder?: string;
  errorText?: string | null;
  maxLength?: number;
  onChanged: (text: string) => void;
}

/** A text to type, as wide as its column. */
export const ItemActionInputCell = ({ text, placeHolder, errorText, maxLength, onChanged }: Props) => (
  <>
    <CupertinoTextField
      className={style.field}
      controller={useTextEditingController(text ?? '')}
      placeholder={placeHolder}
      maxLength={maxLength}
      onChanged={onChanged}
    />
    <CellNotes errorText={errorText} />
  </>
);

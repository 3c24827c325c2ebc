/*
 * Shows a value that can't be edited in its cell, with an optional link and error below.
 */
import { CellNotes } from './cell_notes';
import style from './cells.module.css';
import { ItemMoreAction } from './item_more_action';

interface Props {
  /**
   * Null shows as "-", an empty text as nothing.
   */
  text: string | null;
  errorText?: string | null;
  /** A link below the text. */
  buttonTitle?: string;
  /**
   * Without `buttonTitle` there is no link to call this.
   */
  onPressed?: (button: Element) => unknown;
}

/** A text that is only shown. */
export const ItemActionDisplayCell = ({ text, errorText, buttonTitle, onPressed }: Props) => (
  <>
    <span className={style.text}>{text ?? '-'}</span>
    {buttonTitle && <ItemMoreAction title={buttonTitle} onPressed={onPressed} />}
    <CellNotes errorText={errorText} />
  </>
);

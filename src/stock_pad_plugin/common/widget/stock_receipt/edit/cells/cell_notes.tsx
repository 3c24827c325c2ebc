import style from './cells.module.css';

interface Props {
  /** In grey. */
  hintText?: string | null;
  /** In red. */
  errorText?: string | null;
}

/** What stands below the value of a cell. */
export const CellNotes = ({ hintText, errorText }: Props) => (
  <>
    {hintText && <p className={style.hint}>{hintText}</p>}
    {errorText && <p className={style.error}>{errorText}</p>}
  </>
);

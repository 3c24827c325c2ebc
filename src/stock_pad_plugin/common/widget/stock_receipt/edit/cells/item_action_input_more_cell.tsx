import { KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import { CellNotes } from './cell_notes';
import style from './cells.module.css';

interface Props {
  text: string | null;
  placeHolder?: string;
  /** For a long one. Default: 16. */
  placeHolderFontSize?: number;
  errorText?: string | null;
  /** Opens what there is to choose from, beside the field if it likes. */
  onPressed: (field: Element) => unknown;
}

/** What is chosen elsewhere, as wide as its column: a reason, a date, a unit, lots. */
export const ItemActionInputMoreCell = ({
  text,
  placeHolder,
  placeHolderFontSize,
  errorText,
  onPressed,
}: Props) => (
  <>
    <button
      type="button"
      className={style.field}
      data-wrong={!!errorText || undefined}
      {...usePress(({ currentTarget }) => onPressed(currentTarget))}
    >
      <span data-empty={!text || undefined} style={text ? undefined : { fontSize: placeHolderFontSize }}>
        {text || placeHolder}
      </span>
      <KQIcon icon={KQIcons.right} size={16} />
    </button>
    <CellNotes errorText={errorText} />
  </>
);

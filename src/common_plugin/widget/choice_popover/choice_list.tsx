import { type CSSProperties, useLayoutEffect, useRef } from 'preact/compat';
import { KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import style from './choice_list.module.css';

export interface Choices<Choice> {
  choices: readonly Choice[];
  textOf: (choice: Choice) => string;
  /** A second, smaller line. */
  noteOf?: (choice: Choice) => string;
  /** Which rows are blue with a tick; several, if the caller cannot tell them apart. */
  isChosen: (choice: Choice) => boolean;
  /** Pixels. Default: 44. */
  rowHeight?: number;
  /** Default: 8; what is more scrolls. */
  rowsInView?: number;
  /** What a screen reader calls the list. */
  label?: string;
}

interface Props<Choice> extends Choices<Choice> {
  /** Whether a row leads to further choices; it then has an arrow in place of the tick. */
  hasMore?: (choice: Choice) => boolean | undefined;
  onChoose: (choice: Choice) => void;
}

/** The rows of a popover to choose from, the chosen one in sight. */
export function ChoiceList<Choice>(props: Props<Choice>) {
  const {
    choices,
    textOf,
    noteOf,
    isChosen,
    hasMore,
    onChoose,
    rowHeight = 44,
    rowsInView = 8,
    label,
  } = props;
  const list = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    // The popover gets its place and its height before the next frame.
    const frame = requestAnimationFrame(() =>
      list.current?.querySelector('[aria-selected=true]')?.scrollIntoView({ block: 'nearest' }),
    );
    return () => cancelAnimationFrame(frame);
  }, []);
  return (
    <div
      ref={list}
      className={style.list}
      role="listbox"
      aria-label={label}
      style={{ '--row': `${rowHeight}px`, maxHeight: rowHeight * rowsInView } as CSSProperties}
    >
      {choices.map((choice, index) => (
        <Row
          // biome-ignore lint/suspicious/noArrayIndexKey: two choices may have the same text
          key={index}
          text={textOf(choice)}
          note={noteOf?.(choice)}
          isChosen={isChosen(choice)}
          hasMore={hasMore?.(choice)}
          onChoose={() => onChoose(choice)}
        />
      ))}
    </div>
  );
}

interface RowProps {
  text: string;
  note?: string;
  isChosen: boolean;
  hasMore?: boolean;
  onChoose: () => void;
}

const Row = ({ text, note, isChosen, hasMore, onChoose }: RowProps) => (
  <button type="button" className={style.row} role="option" aria-selected={isChosen} {...usePress(onChoose)}>
    <span>
      {text}
      {note && <small className={style.note}>{note}</small>}
    </span>
    {hasMore ? (
      <KQIcon icon={KQIcons.right} size={16} />
    ) : (
      isChosen && <KQIcon icon={KQIcons.tick} size={20} />
    )}
  </button>
);

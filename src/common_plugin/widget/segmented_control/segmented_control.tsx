import type { KeyboardEvent } from 'preact/compat';
import { usePress } from '@/qelkitplugins_ui';
import style from './segmented_control.module.css';

interface Props<Key> {
  /** What a screen reader calls it. */
  label: string;
  segments: readonly (readonly [key: Key, text: string])[];
  selected: Key | null;
  /** Hears of another segment than the selected one. */
  onSelect: (key: Key) => void;
  /** Lets it hear of a tap on the selected one, too. */
  hearsSelected?: boolean;
  /**
   * `tiles`: boxes in rows of four; `pills`: small and rounded, as wide as they need; `tabs`: across the width, the
   * selected one underlined; `chips`: small boxes that scroll sideways.
   */
  look?: 'bar' | 'tiles' | 'pills' | 'tabs' | 'chips';
}

/** A choice between a few things side by side. A single one is a label. */
export const SegmentedControl = <Key extends string | number>(props: Props<Key>) => (
  <div
    className={style.control}
    data-look={props.look ?? 'bar'}
    role="radiogroup"
    aria-label={props.label}
    onKeyDown={chooseByArrow}
  >
    {props.segments.map(([key, text]) => (
      <Segment
        key={key}
        text={text}
        isSelected={key === props.selected}
        onSelect={(key !== props.selected || props.hearsSelected) && (() => props.onSelect(key))}
      />
    ))}
  </div>
);

const steps: Record<string, number> = { ArrowLeft: -1, ArrowUp: -1, ArrowRight: 1, ArrowDown: 1 };

/** As in the browser's own radio buttons: the next one gets the focus, and is chosen. */
function chooseByArrow(event: KeyboardEvent<HTMLElement>) {
  const step = steps[event.key];
  if (!step) return;
  event.preventDefault();
  const all = [...event.currentTarget.querySelectorAll<HTMLElement>('[role=radio]')];
  const next = all[(all.indexOf(event.target as HTMLElement) + step + all.length) % all.length];
  next?.focus();
  next?.click();
}

const Segment = ({
  text,
  isSelected,
  onSelect,
}: {
  text: string;
  isSelected: boolean;
  onSelect: Parameters<typeof usePress>[0];
}) => (
  // biome-ignore lint/a11y/useSemanticElements: a radio input cannot be styled as a segment in older web views
  <button
    type="button"
    role="radio"
    aria-checked={isSelected}
    className={style.segment}
    data-text={text}
    {...usePress(onSelect)}
  >
    {text}
  </button>
);

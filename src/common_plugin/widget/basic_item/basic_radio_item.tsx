/*
 * Draws a form row of choices with the selected one marked. The row keeps no state of its own: the
 * parent passes the selected value in, a tap hands the tapped item's value back, and the mark
 * moves once the parent renders with it.
 */
import { RadioMark, usePress } from '@/qelkitplugins_ui';
import { BasicRow } from './basic_item';
import style from './basic_item.module.css';

export interface RadioItem<Value> {
  /**
   * Also serves as the key of the choice, so titles within one row must differ.
   */
  title: string;
  /** Explains the choice. */
  subtitle?: string;
  /**
   * Compared by `===`: an object must be the same instance as `selected` to get the mark.
   */
  value: Value;
}

interface Props<Value> {
  title: string;
  items: readonly RadioItem<Value>[];
  selected: Value | null;
  /** Whether the choices stand below each other, or side by side. */
  flexDirection?: 'column' | 'row';
  isGray?: boolean;
  onChanged: (value: Value) => void;
}

/** A row with a few things to choose from. */
export const BasicRadioItem = <Value,>(props: Props<Value>) => (
  <BasicRow title={props.title} isGray={props.isGray}>
    <div className={style.choices} data-direction={props.flexDirection ?? 'column'}>
      {props.items.map((item) => (
        <Choice
          key={item.title}
          {...item}
          isChosen={item.value === props.selected}
          onPressed={props.isGray ? null : () => props.onChanged(item.value)}
        />
      ))}
    </div>
  </BasicRow>
);

interface ChoiceProps extends Omit<RadioItem<unknown>, 'value'> {
  isChosen: boolean;
  /**
   * Null in a grey row, which leaves the mark visible but gives the tap nothing to call.
   */
  onPressed: (() => unknown) | null;
}

const Choice = ({ title, subtitle, isChosen, onPressed }: ChoiceProps) => (
  <button type="button" aria-pressed={isChosen} className={style.choice} {...usePress(onPressed)}>
    <RadioMark value={isChosen} />
    <span>
      {title}
      {subtitle && <small>{subtitle}</small>}
    </span>
  </button>
);

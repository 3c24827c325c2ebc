import { useLayoutEffect } from 'preact/compat';
import { clampDecimal, compareDecimals, decimalOrZero, decimalText } from '@/toolkit/decimal';
import { type TextEditingController, useText } from '@/toolkit/text';

export interface StepperNumber {
  /** Holds the shown number; its owner keeps it, and may set the text at any time. */
  controller: TextEditingController;
  /** The number to start with. Later the owner changes the controller's text. */
  value: string;
  /** Bounds as decimal texts; an empty one is none. The lower one wins over a smaller upper one. */
  minValue: string;
  maxValue: string;
  /** Told the new text after every change that the user makes. */
  onChanged: (text: string) => void;
  isEnable?: boolean;
  /** Whether there can be no number, as long as nothing has been counted. The first plus then gives 0. */
  allowEmpty?: boolean;
}

/** The number of a stepper: what the user does to it ends within its bounds, and is reported. */
export function useStepperNumber(props: StepperNumber) {
  const { controller, minValue, maxValue, isEnable = true, allowEmpty } = props;
  const text = useText(controller);

  const none = allowEmpty ? '' : '0';
  const bounded = (next: string) => clampDecimal(next, minValue, maxValue);
  const step = (by: 1 | -1) => {
    const isFirst = allowEmpty && !controller.text;
    controller.text = bounded(isFirst ? '0' : decimalText(decimalOrZero(controller.text).plus(by)));
    props.onChanged(controller.text);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: a redraw must not undo what has been typed
  useLayoutEffect(() => {
    controller.text = bounded(props.value);
  }, [controller]);

  return {
    // Also without a bound, or while the text is no number.
    canAdd: isEnable && !(compareDecimals(text, maxValue) >= 0),
    canTake: isEnable && !(compareDecimals(text, minValue) <= 0) && !(allowEmpty && !text),
    step,
    /** After each edit in the field. */
    typed(next: string) {
      if (next === '.') return;
      const held = bounded(next || none);
      // What fills an emptied field is selected, so that the next digit replaces it.
      if (held !== next) controller.edit(held, { start: next ? held.length : 0, end: held.length });
      props.onChanged(held);
    },
    /** When the number is final. */
    settle() {
      controller.text = bounded(controller.text.replace(/\.$/, '').replace(/^\./, '0.') || none);
      props.onChanged(controller.text);
    },
  };
}

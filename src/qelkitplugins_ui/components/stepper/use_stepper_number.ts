import { useLayoutEffect, useRef, useState } from 'preact/compat';
import { clampDecimal, compareDecimals, decimalOrZero, decimalText } from '@/toolkit/decimal';
import { TextEditingController, useText } from '@/toolkit/text';

export interface StepperNumber {
  /** The number: each drawing shows the one that it gets. With a `controller` it is only the one to start with. */
  value: string;
  /** Holds the shown number, for an owner that reads the text later, or sets it at any time. */
  controller?: TextEditingController;
  /** Bounds as decimal texts; an empty one is none. The lower one wins over a smaller upper one. */
  minValue: string;
  maxValue: string;
  /** Told the new text after every change that the user makes. */
  onChanged: (text: string) => void;
  isEnable?: boolean;
  /**
   * Whether there can be no number: as long as nothing has been counted, when the first plus gives 0, or because nobody
   * knows it. An "unknown" one must be typed first.
   */
  allowEmpty?: boolean | 'unknown';
}

/** What was typed on the keypad, and the owner's number at that time. */
interface Typed {
  text: string;
  value: string;
}

/** The number of a stepper: what the user does to it ends within its bounds, and is reported. */
export function useStepperNumber(props: StepperNumber) {
  const { minValue, maxValue, isEnable = true, allowEmpty } = props;
  const onKeypad = useRef<Typed | null>(null);
  const controller = useController(props, onKeypad);
  const text = useText(controller);

  const none = allowEmpty ? '' : '0';
  const canStep = isEnable && !(allowEmpty === 'unknown' && !text);
  const bounded = (next: string) => clampDecimal(next, minValue, maxValue);
  const change = (next: string) => {
    controller.text = bounded(next);
    props.onChanged(controller.text);
  };
  /** When the number is final. */
  const settle = (last = controller.text) => change(last.replace(/\.$/, '').replace(/^\./, '0.') || none);

  return {
    controller,
    // Also without a bound, or while the text is no number.
    canAdd: canStep && !(compareDecimals(text, maxValue) >= 0),
    canTake: canStep && !(compareDecimals(text, minValue) <= 0) && !(allowEmpty && !text),
    step(by: 1 | -1) {
      const isFirst = allowEmpty && !controller.text;
      change(isFirst ? '0' : decimalText(decimalOrZero(controller.text).plus(by)));
    },
    /** After each edit in the field. */
    typed(next: string) {
      if (next === '.') return;
      const held = bounded(next || none);
      // What fills an emptied field is selected, so that the next digit replaces it.
      if (held !== next) controller.edit(held, { start: next ? held.length : 0, end: held.length });
      props.onChanged(held);
    },
    settle,
    /** After each key of the keypad. */
    keyed(next: string) {
      onKeypad.current = { text: next, value: props.value };
      controller.text = next;
    },
    keypadClosed() {
      const typed = onKeypad.current;
      onKeypad.current = null;
      // Without a key the old number would be reported as a new one, and undo what was sold meanwhile.
      if (typed) settle(typed.text);
    },
  };
}

/**
 * The owner's controller, or else one that follows `value`. While somebody types on the keypad, only what the owner adds
 * counts: a scan comes on top of the number that was typed before it. The next key goes on with what was typed, though,
 * as the keypad shows it: else a late scan between the two digits of 12 would make 22 of them.
 */
function useController(props: StepperNumber, onKeypad: { current: Typed | null }) {
  const [own] = useState(() => new TextEditingController(props.value));
  const { controller = own, value, minValue, maxValue } = props;
  // Only the owner's drawings bring other `props`: a number that it is still to take over stays until then.
  useLayoutEffect(() => {
    const typed = onKeypad.current;
    if (!typed) return own.offer(props.value);
    if (props.controller) return;
    const more = decimalOrZero(props.value).minus(decimalOrZero(typed.value));
    if (more.gt(0)) own.text = decimalText(decimalOrZero(typed.text).plus(more));
    onKeypad.current = { text: own.text, value: props.value };
  }, [own, onKeypad, props]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a redraw must not undo what has been typed
  useLayoutEffect(() => {
    if (controller !== own) controller.text = clampDecimal(value, minValue, maxValue);
  }, [controller]);
  return controller;
}

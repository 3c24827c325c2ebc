import { useLayoutEffect, useState } from 'preact/compat';
import { clampDecimal } from '@/toolkit/decimal';
import type { TextEditingController } from '@/toolkit/text';
import { CupertinoTextField } from '../text_field/cupertino_text_field';
import { DecimalTextInputFormatter } from '../text_field/decimal_text_input_formatter';
import style from './kq_inputter_view.module.css';

export type KQInputNumberType = 'White' | 'Gray' | 'BigWhite';

interface Props {
  /** Holds the amount; its owner may set the text at any time. The first one is kept: later ones change nothing. */
  controller: TextEditingController;
  type: KQInputNumberType;
  /** What a screen reader calls it. Default: "金额". */
  label?: string;
  /** The upper bound, a decimal text. */
  maxValue: string;
  /** The amount to start with: a decimal text, or empty. Later the owner changes the controller's text. */
  value: string;
  /** Told the amount after each accepted edit. */
  onChanged: (text: string) => void;
}

/** A point adds nothing until a digit follows; alone it is no amount. */
const withoutPoint = (text: string) => text.replace(/\.$/, '');

const formatters = [new DecimalTextInputFormatter(2)];

/** A box for an amount in yuan. */
export function KQInputterView({ type, label = '金额', maxValue, value, onChanged, ...props }: Props) {
  const [controller] = useState(props.controller);
  const bounded = (text: string) => clampDecimal(text, '0', maxValue);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a redraw must not undo what has been typed
  useLayoutEffect(() => {
    controller.text = bounded(value);
  }, [controller]);
  const change = (text: string) => {
    controller.text = bounded(text);
    onChanged(withoutPoint(controller.text));
  };
  const leave = () => {
    controller.text = withoutPoint(controller.text);
  };
  return (
    <div className={style.box} data-type={type}>
      <CupertinoTextField
        controller={controller}
        className={style.field}
        placeholder="0"
        aria-label={label}
        keyboardType="decimal"
        inputFormatters={formatters}
        onChanged={change}
        onBlur={leave}
      />
      元
    </div>
  );
}

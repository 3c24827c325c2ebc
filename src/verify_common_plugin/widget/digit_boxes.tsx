import { CupertinoTextField } from '@/qelkitplugins_ui';
import { type FocusNode, type TextEditingController, type TextInputFormatter, useText } from '@/toolkit/text';
import style from './digit_boxes.module.css';

interface Props {
  controller: TextEditingController;
  focusNode: FocusNode;
  /** What is typed in. */
  label: string;
  length: number;
  onChanged?: (digits: string) => void;
  onSubmitted?: (digits: string) => void;
}

/** Leaves out what is no digit, and what is too much. */
const onlyDigits = (length: number): TextInputFormatter => ({
  formatEditUpdate(_, { text }) {
    const digits = text.replace(/\D/g, '').slice(0, length);
    return { text: digits, selection: { start: digits.length, end: digits.length } };
  },
});

/** One box for each digit, over one field that takes them all. */
export function DigitBoxes({ controller, focusNode, label, length, onChanged, onSubmitted }: Props) {
  const digits = useText(controller);
  return (
    <div className={style.boxes}>
      {Array.from({ length }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the boxes never move
        <span key={index} className={style.box} data-next={index === digits.length || undefined}>
          {digits[index]}
        </span>
      ))}
      <CupertinoTextField
        controller={controller}
        focusNode={focusNode}
        className={style.field}
        aria-label={label}
        keyboardType="numeric"
        textInputAction="done"
        inputFormatters={[onlyDigits(length)]}
        onChanged={onChanged}
        onSubmitted={onSubmitted}
      />
    </div>
  );
}

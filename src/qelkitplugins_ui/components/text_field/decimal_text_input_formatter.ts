import type { TextEditingValue, TextInputFormatter } from '@/toolkit/text';

/** Lets only plain unsigned decimals be typed, with at most `decimalRange` digits after the point. */
export class DecimalTextInputFormatter implements TextInputFormatter {
  constructor(readonly decimalRange: number) {}

  /** A bad edit is refused as a whole, and the field keeps its text and caret. */
  formatEditUpdate(oldValue: TextEditingValue, newValue: TextEditingValue) {
    const { decimalRange } = this;
    const allowed = new RegExp(decimalRange > 0 ? `^[0-9]*([.][0-9]{0,${decimalRange}})?$` : '^[0-9]*$');
    return allowed.test(newValue.text) ? newValue : oldValue;
  }
}

import type { TextEditingValue, TextInputFormatter } from '@/toolkit/text';

/** Lets only plain unsigned decimals be typed, with at most `decimalRange` digits after the point. */
export class DecimalTextInputFormatter implements TextInputFormatter {
  private readonly _exp: RegExp;

  constructor(readonly decimalRange: number) {
    this._exp = new RegExp(decimalRange > 0 ? `^[0-9]*([.][0-9]{0,${decimalRange}})?$` : '^[0-9]*$');
  }

  /** A bad edit is refused as a whole, and the field keeps its text and caret. */
  formatEditUpdate(oldValue: TextEditingValue, newValue: TextEditingValue) {
    return this._exp.test(newValue.text) ? newValue : oldValue;
  }
}

import type { TextEditingValue, TextInputFormatter } from '@/toolkit/text';

/** Only these signs can be typed. Others that stand there, as from a card reader, can be deleted one by one. */
export class OnlySignsFormatter implements TextInputFormatter {
  /** `signs` matches one, as /\d/. */
  constructor(private readonly _signs: RegExp) {}

  formatEditUpdate(oldValue: TextEditingValue, newValue: TextEditingValue) {
    const isDeleting = newValue.text.length < oldValue.text.length;
    return this._othersIn(newValue) <= (isDeleting ? this._othersIn(oldValue) : 0) ? newValue : oldValue;
  }

  private _othersIn({ text }: TextEditingValue) {
    return [...text].filter((sign) => !this._signs.test(sign)).length;
  }
}

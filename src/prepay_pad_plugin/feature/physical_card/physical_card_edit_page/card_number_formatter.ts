import type { TextEditingValue, TextInputFormatter } from '@/toolkit/text';

const othersIn = ({ text }: TextEditingValue) => text.replace(/\d/g, '').length;

/** Only digits can be typed. Other signs, which a card reader may have brought, can be deleted one by one. */
export class CardNumberFormatter implements TextInputFormatter {
  formatEditUpdate(oldValue: TextEditingValue, newValue: TextEditingValue) {
    const isDeleting = newValue.text.length < oldValue.text.length;
    return othersIn(newValue) <= (isDeleting ? othersIn(oldValue) : 0) ? newValue : oldValue;
  }
}

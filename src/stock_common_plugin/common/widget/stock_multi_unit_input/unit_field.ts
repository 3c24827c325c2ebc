import { caretAt, FocusNode, TextEditingController, type TextEditingValue } from '@/toolkit/text';

/** What was counted in one unit: a field that only the keypad of its page writes into. */
export class UnitField {
  readonly controller = new TextEditingController();
  readonly focusNode = new FocusNode();

  /** Where the caret stands, or in place of what is selected. */
  afterKey(key: string): TextEditingValue {
    const { text, selection } = this.controller;
    return {
      text: text.slice(0, selection.start) + key + text.slice(selection.end),
      selection: caretAt(selection.start + key.length),
    };
  }

  /** Without the selection, else without the character before the caret. */
  afterDelete(): TextEditingValue {
    const { text, selection } = this.controller;
    const { start, end } = selection;
    const from = start === end ? Math.max(0, start - 1) : start;
    return { text: text.slice(0, from) + text.slice(end), selection: caretAt(from) };
  }
}

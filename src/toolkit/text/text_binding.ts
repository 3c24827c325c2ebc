import {
  caretAt,
  type TextDisplay,
  type TextEditingController,
  type TextEditingValue,
} from './text_editing_controller';

export type TextElement = HTMLInputElement | HTMLTextAreaElement;

/** Judges an edit: returns the new value, the old one to refuse the edit as a whole, or another one. */
export interface TextInputFormatter {
  formatEditUpdate(oldValue: TextEditingValue, newValue: TextEditingValue): TextEditingValue;
}

export interface TextBindingOptions {
  inputFormatters?: readonly TextInputFormatter[];
  /** Told the new text after each change that the user makes; never of the owner's own changes. */
  onChanged?: (text: string) => void;
  /** Told when the user leaves the field, but not when the field itself goes: that must not save what was discarded. */
  onBlur?: () => void;
}

const events = ['beforeinput', 'input', 'compositionstart', 'compositionend', 'blur'] as const;

/**
 * Ties an input element to its controller. The element keeps its own text and caret, which no redraw touches; only a
 * text that differs is written into it.
 *
 * While an input method composes, the text so far is reported like any other, since a keyboard may compose plain
 * words too and a tap elsewhere must not lose them. But the element is left alone then, for writing into it would end
 * the composition: a refusal, or what the owner makes of the text, takes effect once the composition is over.
 */
export class TextBinding implements TextDisplay, EventListenerObject {
  isInUse = false;
  private _composing = false;
  private _reporting = false;
  private _selectionBefore = caretAt(0);

  constructor(
    private readonly _element: TextElement,
    private readonly _controller: TextEditingController,
    private readonly _options: () => TextBindingOptions,
  ) {}

  attach() {
    for (const type of events) this._element.addEventListener(type, this);
    const detach = this._controller.attach(this);
    return () => {
      this._leave();
      detach();
      for (const type of events) this._element.removeEventListener(type, this);
    };
  }

  handleEvent({ type }: Event) {
    if (type === 'blur') {
      this._options().onBlur?.();
      return this._leave();
    }
    const isDone = type === 'input' || type === 'compositionend';
    if (!isDone && !this._composing) this._selectionBefore = this.selection();
    if (type === 'compositionstart') this._composing = true;
    if (type === 'compositionend') this._composing = false;
    if (isDone) this._takeEdit();
  }

  selection() {
    const { selectionStart, selectionEnd, value } = this._element;
    return { start: selectionStart ?? value.length, end: selectionEnd ?? value.length };
  }

  show({ text, selection }: TextEditingValue) {
    const element = this._element;
    if (this._composing && this._reporting) return;
    if (element.value !== text) element.value = text;
    const { start, end } = this.selection();
    if (start !== selection.start || end !== selection.end)
      element.setSelectionRange(selection.start, selection.end);
  }

  private _leave() {
    this.isInUse = false;
    this._controller.takeOffered();
  }

  private _takeEdit() {
    this.isInUse = true;
    const { inputFormatters = [], onChanged } = this._options();
    const before = { text: this._controller.text, selection: this._selectionBefore };
    const typed = { text: this._element.value, selection: this.selection() };
    const value = inputFormatters.reduce(
      (next, formatter) => formatter.formatEditUpdate(before, next),
      typed,
    );
    if (this._composing && value.text !== typed.text) return;
    this._selectionBefore = value.selection;
    this._reporting = true;
    try {
      this._controller.edit(value.text, value.selection);
      if (value.text !== before.text) onChanged?.(this._controller.text);
    } finally {
      this._reporting = false;
    }
  }
}

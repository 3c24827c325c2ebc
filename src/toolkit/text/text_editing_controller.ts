import { Listeners } from '../listeners';

/** Offsets in the text; the same twice for a caret. */
interface TextSelection {
  readonly start: number;
  readonly end: number;
}

export interface TextEditingValue {
  readonly text: string;
  readonly selection: TextSelection;
}

export const caretAt = (offset: number): TextSelection => ({ start: offset, end: offset });

/** A field on the screen that shows a controller's text. */
export interface TextDisplay {
  /** Somebody has typed into it, and hasn't left it yet. */
  readonly isInUse: boolean;
  selection(): TextSelection;
  show(value: TextEditingValue): void;
}

/**
 * The text of a field. Its owner keeps it, in a page's state or a component's, and hands it to the field; whoever
 * holds it can read and change the text at any time, also while the field is off the screen. Copies of a state keep
 * the same controller, so what is being typed survives them.
 */
export class TextEditingController {
  private _text: string;
  private _selection: TextSelection;
  private _offered: string | null = null;
  private readonly _displays: TextDisplay[] = [];
  private readonly _listeners = new Listeners();

  constructor(text = '') {
    this._text = text;
    this._selection = caretAt(text.length);
  }

  get text() {
    return this._text;
  }

  /** Another text puts the caret at its end; the same text changes nothing. */
  set text(text: string) {
    if (text !== this._text) this.edit(text);
  }

  get selection() {
    return this._displays[this._displays.length - 1]?.selection() ?? this._selection;
  }

  /** Changes text and selection together, as typing does: for on-screen keys. */
  edit(text: string, selection: TextSelection = caretAt(text.length)) {
    const changed = text !== this._text;
    this._text = text;
    this._selection = selection;
    this._offered = null;
    for (const display of this._displays) display.show({ text, selection });
    if (changed) this._listeners.tell();
  }

  /** A text that comes from outside, like a count that a scan has raised: it waits while a field is in use. */
  offer(text: string) {
    if (this._displays.some((display) => display.isInUse)) this._offered = text;
    else this.text = text;
  }

  /** Called by a field that is no longer in use. */
  takeOffered() {
    const offered = this._offered;
    this._offered = null;
    if (offered !== null) this.text = offered;
  }

  clear() {
    this.text = '';
  }

  /** Calls the listener after each change of the text, by whomever, until the returned function is called. */
  readonly subscribe = this._listeners.add;

  /** Called by a field that appears; it calls the returned function when it goes. */
  attach(display: TextDisplay) {
    display.show({ text: this._text, selection: this._selection });
    this._displays.push(display);
    return () => {
      this._selection = display.selection();
      this._displays.splice(this._displays.indexOf(display), 1);
    };
  }
}

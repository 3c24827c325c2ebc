import { Listeners } from '../listeners';
/**
 * The focus of a field, for its owner: kept beside the text controller and handed to the field with it.
 */
export class FocusNode {
  private _element: HTMLElement | null = null;
  private _wanted = false;
  private _reported = false;
  private readonly _listeners = new Listeners();

  get hasFocus() {
    return this._element !== null && document.activeElement === this._element;
  }

  /** Focuses the field, which opens the soft keyboard; a field that is yet to appear gets the focus then. */
  requestFocus() {
    this._wanted = !this._element;
    this._element?.focus();
  }

  /** Takes the focus away, which closes the soft keyboard. */
  unfocus() {
    this._wanted = false;
    this._element?.blur();
  }

  /** Calls the listener when the field has gained or lost the focus, until the returned function is called. */
  readonly subscribe = this._listeners.add;

  /** Called by a field that appears; it calls the returned function when it goes. */
  attach(element: HTMLElement) {
    this._element = element;
    element.addEventListener('focus', this._settle);
    element.addEventListener('blur', this._settle);
    if (this._wanted) this.requestFocus();
    return () => {
      element.removeEventListener('focus', this._settle);
      element.removeEventListener('blur', this._settle);
      if (this._element === element) this._element = null;
      this._settle();
    };
  }

  /** Listeners hear of it once the focus has come to rest: a field that gets it straight back never lost it. */
  private readonly _settle = () =>
    queueMicrotask(() => {
      if (this.hasFocus === this._reported) return;
      this._reported = this.hasFocus;
      this._listeners.tell();
    });
}

/** Closes the soft keyboard, whatever field it types into. */
export function hideSoftKeyboard() {
  (document.activeElement as HTMLElement | null)?.blur();
}

/**
 * Puts the soft keyboard away when a finger drags what has these, but not when it moves the caret:
 *
 *     <div className={style.form} {...hidesKeyboardWhenDragged}>
 */
export const hidesKeyboardWhenDragged = {
  /** The browser takes the finger over once it drags. */
  onPointerCancel({ target }: Event) {
    const field = (target as Element).closest('label');
    if (!field?.contains(document.activeElement)) hideSoftKeyboard();
  },
};

/** Whether a field has the focus that can be typed into. Tests of effects run without a document. */
export const isTyping = () =>
  !!globalThis.document?.activeElement?.matches('input:not([readonly]), textarea:not([readonly])');

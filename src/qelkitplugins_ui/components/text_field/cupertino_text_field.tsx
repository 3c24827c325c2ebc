import type { FocusEvent, KeyboardEvent } from 'preact/compat';
import {
  type FocusNode,
  isSubmitKey,
  type TextEditingController,
  type TextInputFormatter,
  useTextBinding,
} from '@/toolkit/text';
import style from './cupertino_text_field.module.css';

export interface CupertinoTextFieldProps {
  controller: TextEditingController;
  focusNode?: FocusNode;
  /** Size, padding, font, colour and alignment: the field takes its text's look from here or from around it. */
  className?: string;
  placeholder?: string;
  /** What the field is for, where neither a placeholder nor a label says so. */
  'aria-label'?: string;
  /** Where the text stands in a higher box. Default: centred with a placeholder, else at the top. */
  textAlignVertical?: 'top' | 'center';
  /** 1, or null for a field of many lines, in which Enter begins a new one. */
  maxLines?: 1 | null;
  maxLength?: number;
  /** The soft keyboard; `none` where on-screen keys serve the field. */
  keyboardType?: 'text' | 'numeric' | 'decimal' | 'tel' | 'none';
  /** What the keyboard's action key says. */
  textInputAction?: 'search' | 'done';
  inputFormatters?: readonly TextInputFormatter[];
  /** A read-only field still takes taps and shows a caret, but no soft keyboard. */
  readOnly?: boolean;
  enabled?: boolean;
  /** Told the text after each change that the user makes. */
  onChanged?: (text: string) => void;
  /** Enter, or the keyboard's action key. The field has given up the focus by then. */
  onSubmitted?: (text: string) => void;
  onTap?: () => void;
  onBlur?: () => void;
}

/** The text field of the kit: a plain input that never loses its text or caret to a redraw. */
export function CupertinoTextField(props: CupertinoTextFieldProps) {
  const { controller, focusNode, placeholder, maxLines = 1, readOnly, enabled = true, onTap } = props;
  const ref = useTextBinding(controller, focusNode, props);
  const press = (event: KeyboardEvent<HTMLInputElement | HTMLTextAreaElement>) => {
    if (readOnly && onTap && ['Enter', ' '].includes(event.key)) {
      event.preventDefault();
      onTap();
    } else if (maxLines === 1 && isSubmitKey(event)) {
      event.currentTarget.blur();
      props.onSubmitted?.(controller.text);
    }
  };
  const attributes = {
    ref,
    className: style.input,
    placeholder,
    'aria-label': props['aria-label'],
    // In small letters these two can also be taken away, and be false.
    maxlength: props.maxLength,
    spellcheck: false,
    inputMode: readOnly ? ('none' as const) : props.keyboardType,
    enterKeyHint: maxLines === 1 ? (props.textInputAction ?? 'done') : ('enter' as const),
    readOnly,
    disabled: !enabled,
    autoComplete: 'off',
    autoCapitalize: 'none' as const,
    onClick: onTap,
    onKeyDown: press,
    ...(readOnly && frameWhenReached),
  };
  return (
    // The label lets a tap anywhere in the box focus the field.
    // biome-ignore lint/a11y/noLabelWithoutControl: it holds one of two controls
    <label
      className={`${style.field} ${props.className ?? ''}`}
      data-disabled={!enabled || undefined}
      data-align={props.textAlignVertical ?? (placeholder ? 'center' : 'top')}
    >
      {maxLines === 1 ? <input {...attributes} /> : <textarea {...attributes} />}
    </label>
  );
}

/** A read-only field shows no caret: who comes by keyboard sees a frame instead. */
const frameWhenReached = {
  onKeyUp({ key, currentTarget }: KeyboardEvent) {
    if (key === 'Tab') currentTarget.setAttribute('data-reached', '');
  },
  onBlur: ({ currentTarget }: FocusEvent<HTMLElement>) => currentTarget.removeAttribute('data-reached'),
};

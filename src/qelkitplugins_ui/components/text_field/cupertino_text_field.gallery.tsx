/*
 * Shows the text field in its states: empty, filled, locked, limited to numbers, and of many
 * lines. `Field` supplies a controller and a box, and passes everything else on. `RewritingOwner`
 * is also drawn by the tests, which find it by the name of its state, so renaming that state
 * breaks them.
 */
import { useState } from 'preact/compat';
import { caretAt, TextEditingController } from '@/toolkit/text';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { CupertinoTextField, type CupertinoTextFieldProps } from './cupertino_text_field';
import style from './cupertino_text_field.gallery.module.css';
import { DecimalTextInputFormatter } from './decimal_text_input_formatter';

/**
 * Made once, so every redraw hands over the same list.
 */
const oneDecimal = [new DecimalTextInputFormatter(1)];

/**
 * `text` counts at the first drawing only; after that the controller holds what is typed. The
 * other props come last and can replace the class.
 */
function Field({ text = '', ...props }: Partial<CupertinoTextFieldProps> & { text?: string }) {
  const [controller] = useState(() => new TextEditingController(text));
  return <CupertinoTextField controller={controller} className={style.box} {...props} />;
}

/** Its owner writes the text in capitals, and draws itself anew at each change. */
function RewritingOwner() {
  const [controller] = useState(() => new TextEditingController());
  const [changes, setChanges] = useState<string[]>([]);
  // The caret is read before the edit and handed back with the new text, so typing in the middle
  // goes on there. With the caret after the b of `AbC`, the text becomes `ABC` and the caret stays
  // at 2. The list below gets the text as it was typed, and setting it causes the redraw.
  const change = (text: string) => {
    const { start } = controller.selection;
    controller.edit(text.toUpperCase(), caretAt(start));
    setChanges([...changes, text]);
  };
  return (
    <>
      <CupertinoTextField
        controller={controller}
        className={style.box}
        placeholder="编号"
        onChanged={change}
      />
      <p>{changes.join(' ')}</p>
    </>
  );
}

export default {
  title: 'Text field',
  states: {
    empty: () => <Field placeholder="请输入会员姓名" />,
    filled: () => <Field placeholder="请输入会员姓名" text="王小明" />,
    'without placeholder': () => <Field aria-label="备注" text="顶部对齐" />,
    'read-only': () => <Field placeholder="手机号" text="13800001234" readOnly />,
    // Unlike a read-only field, this one takes no taps either.
    disabled: () => <Field placeholder="手机号" text="13800001234" enabled={false} />,
    'one decimal': () => <Field placeholder="折扣" keyboardType="decimal" inputFormatters={oneDecimal} />,
    'many lines': () => <Field placeholder="备注" maxLines={null} text={'第一行\n第二行'} />,
    'owner that rewrites the text': () => <RewritingOwner />,
  },
} satisfies GalleryEntry;

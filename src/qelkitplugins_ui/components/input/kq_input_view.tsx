import { useState } from 'preact/compat';
import { TextEditingController, useText } from '@/toolkit/text';
import { CupertinoTextField } from '../text_field/cupertino_text_field';
import style from './kq_input_view.module.css';

interface Props {
  /** What the box starts with; read once. */
  value: string;
  onChanged: (text: string) => void;
}

/** More is shown in red, and kept. */
const maxLength = 200;

/** A box for a remark, with a counter. */
export function KQInputView({ value, onChanged }: Props) {
  const [controller] = useState(() => new TextEditingController(value));
  const length = [...useText(controller)].length;
  return (
    <div className={style.box}>
      <CupertinoTextField
        controller={controller}
        className={style.field}
        placeholder="输入备注信息"
        textAlignVertical="top"
        maxLines={null}
        onChanged={onChanged}
      />
      <p className={style.counter}>
        <span data-length={length === 0 ? 'none' : length > maxLength ? 'over' : 'some'}>{length}</span>/
        {maxLength}
      </p>
    </div>
  );
}

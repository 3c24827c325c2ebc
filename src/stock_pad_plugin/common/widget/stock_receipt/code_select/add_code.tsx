import { useRef, useState } from 'preact/compat';
import { sayError } from '@/common_plugin/utils/say_reply';
import { CupertinoTextField, KQIcon, KQIcons, useOneAtATime, usePress } from '@/qelkitplugins_ui';
import { FocusNode, type TextEditingController } from '@/toolkit/text';
import style from './code_select.module.css';
import type { StockCodeItem } from './stock_code_select_page';

export interface StockCodeAddState<Info> {
  placeholder: string;
  /** Makes a choice of what was typed, ticked already, or fails with what is wrong with it. */
  onAdd(text: string, codes: string[]): StockCodeItem<Info> | Promise<StockCodeItem<Info>>;
}

interface Props {
  /** What is typed: it isn't added yet. */
  typed: TextEditingController;
  placeholder: string;
  onAdd: (text: string) => Promise<unknown>;
}

/** "添加批号", and after a tap the field for it. */
export function AddCode({ typed, placeholder, onAdd }: Props) {
  const [isOpen, setIsOpen] = useState(false);
  const [focusNode] = useState(() => new FocusNode());
  const box = useRef<HTMLDivElement>(null);
  const [, submit] = useOneAtATime(async (text: string) => {
    try {
      await onAdd(text);
      // The next one may stand there by now.
      if (typed.text !== text) return;
      typed.clear();
      setIsOpen(false);
    } catch (error) {
      sayError(box.current, error);
      focusNode.requestFocus();
    }
  });
  const open = () => {
    setIsOpen(true);
    focusNode.requestFocus();
  };
  return (
    <div ref={box} className={style.add}>
      {isOpen ? (
        <CupertinoTextField
          controller={typed}
          focusNode={focusNode}
          placeholder={placeholder}
          textInputAction="done"
          onSubmitted={submit}
        />
      ) : (
        <OpenButton onPressed={open} />
      )}
    </div>
  );
}

const OpenButton = ({ onPressed }: { onPressed: () => void }) => (
  <button type="button" {...usePress(onPressed)}>
    <KQIcon icon={KQIcons.add} size={14} />
    添加批号
  </button>
);

import { useRef, useState } from 'preact/compat';
import {
  deleteLastDigit,
  KeyButton,
  KQIcon,
  KQIcons,
  KQPicture,
  keepFocus,
  usePress,
} from '@/qelkitplugins_ui';
import { useHardwareKeys } from '@/toolkit/text';
import style from './stock_keyboard_panel.module.css';
import { FULL, pressStockKey } from './stock_keys';

interface Props {
  /** The greatest number of decimals; with 0 there is no point. */
  precision: number;
  /** Gets the stock, as a text in units. */
  onConfirm: (text: string) => void;
  onCancel: () => void;
}

/** A keypad for a new stock. It begins at 0, whatever there is now. */
export function StockKeyboardPanel({ precision, onConfirm, onCancel }: Props) {
  const [text, setText] = useState('0');
  const panel = useRef<HTMLElement>(null);
  const type = (key: string) => setText((now) => pressStockKey(now, key, precision));
  const erase = () => setText((now) => deleteLastDigit(now, true));
  const confirm = () => text && onConfirm(text.replace(/\.$/, ''));
  const pressConfirm = usePress(confirm);
  // No key: it would close the panel as soon as it is touched, and the rest of the tap would press what lies below.
  const pressCancel = usePress(onCancel);
  useHardwareKeys(panel, (key) => {
    if (key === 'Backspace') erase();
    else if (key === 'Enter') confirm();
    else if (/^[0-9.]$/.test(key)) type(key);
  });
  const digit = (key: string) => (
    <KeyButton key={key} className={style.key} onPress={() => type(key)}>
      {key}
    </KeyButton>
  );
  return (
    <section ref={panel} className={style.panel} aria-label="库存键盘" {...keepFocus}>
      <header className={style.display}>
        <output>{text}</output>
        <KeyButton className={style.clear} label="清空" onPress={() => setText('0')}>
          <KQIcon icon={KQIcons.close} size={24} />
        </KeyButton>
      </header>
      <div className={style.keys} data-whole={precision <= 0 || undefined}>
        {[...'123'].map(digit)}
        <KeyButton className={style.key} label="删除" onPress={erase}>
          <KQPicture name="input_delete" width={22} height={16} />
        </KeyButton>
        {[...'456'].map(digit)}
        <KeyButton className={style.key} onPress={() => setText(FULL)}>
          置满
        </KeyButton>
        {[...'789'].map(digit)}
        <button type="button" className={style.key} {...pressCancel}>
          取消
        </button>
        {(precision > 0 ? ['0', '00', '.'] : ['0', '00']).map(digit)}
        <button type="button" className={style.confirm} aria-disabled={!text || undefined} {...pressConfirm}>
          确定
        </button>
      </div>
    </section>
  );
}

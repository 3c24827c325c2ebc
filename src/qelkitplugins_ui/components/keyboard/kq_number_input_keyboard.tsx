import { useLayoutEffect, useRef, useState } from 'preact/compat';
import { useHardwareKeys } from '@/toolkit/text';
import { keepFocus } from '../../common/keep_focus';
import { KQPicture } from '../icon/kq_picture';
import { KeyButton } from './key_button';
import style from './kq_number_input_keyboard.module.css';
import { deleteLastDigit, type NumberLimits, pressNumberKey } from './number_keys';

interface Props extends NumberLimits {
  /** The number's text that the keypad starts with. */
  value: string;
  /** Told the text after each key. */
  onChange: (text: string) => void;
  /** Whether the number can be deleted altogether. */
  allowEmpty?: boolean;
  /** Enter on a hardware keyboard. */
  onEnter?: () => void;
}

/** A number keypad with a display. It keeps the number within its limits at every key. */
export function KQNumberInputKeyboard({ value, onChange, onEnter, allowEmpty, ...limits }: Props) {
  const [text, setText] = useState(value);
  const latestText = useRef(text);
  const panel = useRef<HTMLDivElement>(null);
  const update = (next: string | null) => {
    if (next === null) return;
    // Two keys can come before the next drawing.
    latestText.current = next;
    setText(next);
    onChange(next);
  };
  const press = (key: string) => update(pressNumberKey(latestText.current, key, limits));
  const erase = () => update(deleteLastDigit(latestText.current, allowEmpty));
  useHardwareKeys(panel, (key) => {
    if (key === 'Backspace') erase();
    else if (key === 'Enter') onEnter?.();
    else if (/^[0-9.]$/.test(key)) press(key);
  });
  return (
    <section ref={panel} className={style.keypad} aria-label="数字键盘" {...keepFocus}>
      <Display text={text} />
      <div className={style.keys}>
        {[...'123456789.0'].map((key) =>
          key === '.' && limits.precisionBits <= 0 ? (
            <span key={key} />
          ) : (
            <KeyButton key={key} className={style.key} onPress={() => press(key)}>
              {key}
            </KeyButton>
          ),
        )}
        <KeyButton className={style.key} label="删除" onPress={erase}>
          <KQPicture name="input_delete" width={27} height={18} />
        </KeyButton>
      </div>
    </section>
  );
}

/** The number on one line, drawn smaller as a whole where it is too long. */
function Display({ text }: { text: string }) {
  const number = useRef<HTMLOutputElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another text has another width
  useLayoutEffect(() => {
    const { offsetWidth, parentElement, style } = number.current as HTMLElement;
    const room = (parentElement as HTMLElement).clientWidth - 60;
    style.transform = offsetWidth > room ? `scale(${room / offsetWidth})` : '';
  }, [text]);
  return (
    <div className={style.display}>
      <output ref={number}>{text}</output>
    </div>
  );
}

import { type CSSProperties, useRef, useState } from 'preact/compat';
import { TextEditingController, useHardwareKeys } from '@/toolkit/text';
import { keepFocus } from '../../common/keep_focus';
import { usePress } from '../../common/use_press';
import { KQPicture } from '../icon/kq_picture';
import { KeyButton } from './key_button';
import style from './keyboard_input.module.css';
import { KeyboardInputLine } from './keyboard_input_line';

/** What the confirm key hands over, in the form in which codes go on to the host. */
export interface KeyboardInputResult {
  code: string;
  input_way: 'input';
}

export interface KeyboardInputProps {
  hintText: string;
  /** The text of the input line, for an owner that works with it. */
  controller?: TextEditingController;
  onConfirm: (result: KeyboardInputResult) => void;
  /** Opens the camera scanner; offered where the device has a camera. */
  tapScan?: () => void;
  /** Without an input line: the keys go to the owner, who keeps the text. */
  onlyShowKeyboard?: boolean;
  /** Receives digits, letters, "00" and "." when there is no input line. */
  onNumberKeyDown?: (key: string) => void;
  onDeleteKeyDown?: () => void;
  /** Shows "." in place of the key that leads to the letters. */
  isSupportDecimalPoint?: boolean;
  /** Size factor. Default: as large as the screen allows. */
  scale?: number;
  keyBackgroundColor?: string;
}

/** The keyboard for codes and quantities that tablet pages show instead of the system's. */
export function KeyboardInput(props: KeyboardInputProps) {
  const { onlyShowKeyboard, scale } = props;
  const [own] = useState(() => new TextEditingController());
  const { controller = own } = props;
  const [mode, setMode] = useState<'digit' | 'alpha'>('digit');
  const [isUpper, setIsUpper] = useState(true);
  const panel = useRef<HTMLDivElement>(null);

  const type = (key: string) => {
    if (onlyShowKeyboard && props.onNumberKeyDown) props.onNumberKeyDown(key);
    else controller.edit(keptText(controller) + key);
  };
  const erase = () => {
    if (onlyShowKeyboard && props.onDeleteKeyDown) props.onDeleteKeyDown();
    else controller.edit(keptText(controller).slice(0, -1));
  };
  const confirm = () => props.onConfirm({ code: controller.text.trim(), input_way: 'input' });
  const press = (key: string) => {
    if (key === 'ABC') setMode('alpha');
    else if (key === '123') setMode('digit');
    else type(key);
  };
  const canType = (key: string) =>
    !onlyShowKeyboard || /^[0-9A-Za-z]$/.test(key) || (key === '.' && props.isSupportDecimalPoint);
  const pressConfirm = usePress(confirm);
  useHardwareKeys(panel, (key) => {
    if (key === 'Backspace') erase();
    else if (key === 'Enter') {
      // A scan gun may type one after a code that the host has: it would send the last customer's code again.
      if (!isSelected(controller)) confirm();
    } else if (canType(key)) type(key);
  });

  const look = {
    '--unit': scale === undefined ? undefined : `${scale || 1}px`,
    '--key': props.keyBackgroundColor,
  } as CSSProperties;
  return (
    <div ref={panel} className={style.panel} style={look}>
      {!onlyShowKeyboard && (
        <KeyboardInputLine controller={controller} hintText={props.hintText} tapScan={props.tapScan} />
      )}
      <div className={style.keys} data-mode={mode} {...keepFocus}>
        {(mode === 'digit' ? digits : letters).map((column, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the columns never move
          <div key={index} className={style.column}>
            {column.map((row) => (
              <div key={row[0]} className={style.row}>
                {row.map((name) => {
                  const key = labelOf(name, isUpper, props.isSupportDecimalPoint);
                  return (
                    <KeyButton key={name} className={style.key} onPress={() => press(key)}>
                      {key}
                    </KeyButton>
                  );
                })}
              </div>
            ))}
          </div>
        ))}
        <div className={style.column}>
          <KeyButton className={style.key} label="删除" onPress={erase}>
            <KQPicture name="key_delete" className={style.picture} />
          </KeyButton>
          {mode === 'alpha' && (
            <KeyButton className={style.key} label="切换大小写" onPress={() => setIsUpper(!isUpper)}>
              <KQPicture name={isUpper ? 'key_uppercase' : 'key_lowercase'} className={style.picture} />
            </KeyButton>
          )}
          <button type="button" className={style.confirm} {...pressConfirm}>
            确定
          </button>
        </div>
      </div>
    </div>
  );
}

/** Whether a text is selected as a whole, as one that its owner is done with. */
const isSelected = ({ text, selection: { start, end } }: TextEditingController) =>
  text !== '' && start === 0 && end === text.length;

/** The next key takes its place then. */
const keptText = (controller: TextEditingController) => (isSelected(controller) ? '' : controller.text);

type Column = readonly (readonly string[])[];

const digits: readonly Column[] = [
  [['1'], ['4'], ['7'], ['0']],
  [['2'], ['5'], ['8'], ['00']],
  [['3'], ['6'], ['9'], ['ABC']],
];
const letters: readonly Column[] = [
  ['ABCDE', 'HIJKL', 'OPQRS', 'VWXYZ'].map((row) => [...row]),
  [...['FG', 'MN', 'TU'].map((row) => [...row]), ['123']],
];

function labelOf(key: string, isUpper: boolean, isSupportDecimalPoint?: boolean) {
  if (key === 'ABC') return isSupportDecimalPoint ? '.' : key;
  return isUpper ? key : key.toLowerCase();
}

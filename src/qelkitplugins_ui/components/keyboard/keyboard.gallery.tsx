/*
 * Shows the two on-screen keyboards in their variants. Keyboard wraps the one for codes and prints
 * its last eight reports below it; Keypad wraps the one for numbers and ignores its changes, since
 * that keypad keeps its own text.
 */
import { type ReactNode, useState } from 'preact/compat';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { KeyboardInput, type KeyboardInputProps } from './keyboard_input';
import { KQNumberInputKeyboard } from './kq_number_input_keyboard';

const White = ({ children }: { children: ReactNode }) => (
  <div style={{ padding: 16, background: 'var(--kq-white)' }}>{children}</div>
);

/**
 * The given props are spread last, so a state can replace a handler as well as add an option.
 */
function Keyboard(props: Partial<KeyboardInputProps>) {
  const [reports, setReports] = useState<string[]>([]);
  // Appends to the latest list, so that two keys before the next drawing are both kept.
  const report = (text: string) => setReports((before) => [...before, text]);
  return (
    <White>
      <KeyboardInput
        hintText="请输入券码"
        onConfirm={({ code }) => report(`确定 ${code}`)}
        onNumberKeyDown={report}
        onDeleteKeyDown={() => report('删除')}
        {...props}
      />
      <output>{reports.slice(-8).join(' ')}</output>
    </White>
  );
}

/**
 * With precisionBits 0 the keypad leaves a gap where the point key would be.
 */
const Keypad = ({ value, precisionBits = 3 }: { value: string; precisionBits?: number }) => {
  const limits = { minValue: '0', maxValue: '99999999999999', precisionBits };
  return <KQNumberInputKeyboard value={value} {...limits} onChange={() => {}} />;
};

export default {
  title: 'Keyboards',
  states: {
    'with an input line': () => <Keyboard />,
    'keys alone, with a point': () => <Keyboard onlyShowKeyboard isSupportDecimalPoint />,
    'keys alone, small and white': () => (
      <Keyboard onlyShowKeyboard scale={0.7} keyBackgroundColor="var(--kq-white)" />
    ),
    keypad: () => <Keypad value="12.5" />,
    'keypad, whole numbers': () => <Keypad value="12" precisionBits={0} />,
    'keypad, long number': () => <Keypad value="12345678901.234" />,
  },
} satisfies GalleryEntry;

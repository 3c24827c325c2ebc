/*
 * Shows the stepper in the gallery, in fixed starting states and in use. Most states go through a
 * wrapper that gives each stepper its own controller and prints its last four reports beside it,
 * so a reported text can be compared with the shown one. One state works without a controller
 * instead, where the number belongs to the owner.
 */
import { useState } from 'preact/compat';
import { TextEditingController } from '@/toolkit/text';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { KQButton } from '../button/kq_button';
import { type KQStepperType, KQStepperView, type KQStepperViewProps } from './kq_stepper_view';

function Stepper(props: Partial<KQStepperViewProps>) {
  // Kept in state so that redraws after a report keep the same controller: a new one would set the
  // field back to `value`.
  const [controller] = useState(() => new TextEditingController());
  const [reports, setReports] = useState<string[]>([]);
  return (
    <div style={{ display: 'inline-flex', alignItems: 'center', marginRight: 24 }}>
      <KQStepperView
        controller={controller}
        type="Square"
        value="12"
        minValue="0"
        maxValue="999"
        onChanged={(text) => setReports([...reports, text])}
        {...props}
      />
      <output style={{ marginLeft: 8 }}>{reports.slice(-4).join(' ')}</output>
    </div>
  );
}

const inEachType = (props: Partial<KQStepperViewProps>) => () => (
  <div style={{ display: 'flex', alignItems: 'center', padding: 12, background: 'var(--kq-white)' }}>
    {(['Square', 'Round', 'SmallSquare'] satisfies KQStepperType[]).map((type) => (
      <Stepper key={type} type={type} {...props} />
    ))}
  </div>
);

/**
 * The button stands in for a scan. With the keypad open it adds to what is typed: from 2, typing 5
 * shows 25, and a press makes it 26.
 */
function Owned() {
  const [value, setValue] = useState('2');
  return (
    <>
      <KQStepperView
        type="Square"
        value={value}
        minValue="0"
        maxValue="999"
        decimalRange={3}
        readOnly
        onChanged={setValue}
      />
      <KQButton title="扫码 +1" size="normal" type="text" onPressed={() => setValue(String(+value + 1))} />
    </>
  );
}

/**
 * The steppers with a controller clamp their first value, so 1000 starts as 999 with its plus
 * disabled. In the row of longer numbers the font size is 16 less the length, but at least 10: two
 * digits give 14, five give 11, and seven would give 9 but get 10. A single digit keeps the size
 * from the stylesheet.
 */
export default {
  title: 'Stepper',
  states: {
    typing: inEachType({}),
    keypad: inEachType({ readOnly: true, minValue: '1', value: '1' }),
    'keypad, whole numbers': inEachType({ readOnly: true, decimalRange: 0 }),
    'at the upper bound': inEachType({ value: '1000' }),
    'nothing counted yet': inEachType({ readOnly: true, value: '', allowEmpty: true }),
    disabled: inEachType({ isEnable: false }),
    'buttons alone': inEachType({ keyboardEdit: false }),
    'longer numbers smaller': () => (
      <div style={{ display: 'flex', alignItems: 'center', padding: 12, background: 'var(--kq-white)' }}>
        {['5', '12', '12345', '1234567'].map((value) => (
          <Stepper key={value} value={value} maxValue="" adjustsFontSizeToFitWidth />
        ))}
      </div>
    ),
    'as wide as the number': inEachType({ value: '1234567.891', maxValue: '', autoStretch: true }),
    'follows its owner': () => <Owned />,
    'red frame': () => <Stepper borderColor="var(--kq-red)" />,
  },
} satisfies GalleryEntry;

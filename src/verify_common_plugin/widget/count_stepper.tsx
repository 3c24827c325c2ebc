import { KQStepperView } from '@/qelkitplugins_ui';

interface Props {
  value: number;
  max: number;
  onChange: (count: number) => void;
}

/** How many to verify, from one on: only its buttons change it. */
export const CountStepper = ({ value, max, onChange }: Props) => (
  <KQStepperView
    type="SmallSquare"
    value={String(value)}
    minValue="1"
    maxValue={String(max)}
    decimalRange={0}
    keyboardEdit={false}
    onChanged={(text) => onChange(Number(text))}
  />
);

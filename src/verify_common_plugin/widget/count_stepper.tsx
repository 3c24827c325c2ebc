import { KQStepperView } from '@/qelkitplugins_ui';
import { useTextEditingController } from '@/toolkit/text';

interface Props {
  value: number;
  max: number;
  onChange: (count: number) => void;
}

/** How many to verify, from one on: only its buttons change it. */
export function CountStepper({ value, max, onChange }: Props) {
  const controller = useTextEditingController(String(value));
  return (
    <KQStepperView
      type="SmallSquare"
      controller={controller}
      value={String(value)}
      minValue="1"
      maxValue={String(max)}
      decimalRange={0}
      keyboardEdit={false}
      onChanged={(text) => onChange(Number(text))}
    />
  );
}

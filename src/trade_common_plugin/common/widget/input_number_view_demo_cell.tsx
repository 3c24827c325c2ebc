import { useState } from 'preact/compat';
import { type KQInputNumberType, KQInputterView } from '@/qelkitplugins_ui';
import { TextEditingController } from '@/toolkit/text';

interface Props {
  type: KQInputNumberType;
  label: string;
  /** The amount to begin with, in yuan. */
  value: string;
  maxValue: string;
  onChanged: (text: string) => void;
}

/** An amount to type, as on the pages that change prices. */
export function InputNumberViewDemoCell(props: Props) {
  const [controller] = useState(() => new TextEditingController());
  return <KQInputterView controller={controller} {...props} />;
}

/*
 * Shows the amount box in its three types side by side, once for each starting value. Every Amount
 * has its own controller and prints the latest report beside its box, which stays blank until the
 * first edit, as a starting value is not reported.
 */
import { useState } from 'preact/compat';
import { TextEditingController } from '@/toolkit/text';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { type KQInputNumberType, KQInputterView } from './kq_inputter_view';

function Amount({ type, value }: { type: KQInputNumberType; value: string }) {
  const [controller] = useState(() => new TextEditingController());
  const [report, setReport] = useState('');
  return (
    <div style={{ display: 'flex', alignItems: 'center', marginRight: 24 }}>
      <KQInputterView {...{ controller, type, value }} maxValue="999999" onChanged={setReport} />
      <output style={{ marginLeft: 8 }}>{report}</output>
    </div>
  );
}

const inEachType = (value: string) => () => (
  <div style={{ display: 'flex', padding: 12, background: 'var(--kq-white)' }}>
    {(['White', 'Gray', 'BigWhite'] satisfies KQInputNumberType[]).map((type) => (
      <Amount key={type} type={type} value={value} />
    ))}
  </div>
);

/**
 * The bound is 999999, so the last state starts with 1000000 and shows 999999.
 */
export default {
  title: 'Amount box',
  states: { empty: inEachType(''), filled: inEachType('128.50'), 'above the bound': inEachType('1000000') },
} satisfies GalleryEntry;

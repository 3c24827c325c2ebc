/*
 * Shows the keypad field in a narrow box, with a short price and with a text too long for it. What
 * each closing of the keypad reports is added to the output, where `-` stands for null, which
 * leaves the value alone.
 */
import { useState } from 'preact/compat';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { NumberKeyboardTextField } from './number_keyboard_text_field';

function Price({ first }: { first: string }) {
  const [value, setValue] = useState(first);
  const [reports, setReports] = useState<string[]>([]);
  const dismiss = (typed: string | null) => {
    setReports((all) => [...all, typed ?? '-']);
    if (typed) setValue(typed);
  };
  return (
    <div style={{ width: 120 }}>
      <NumberKeyboardTextField value={value} maxValue={999999.99} precision={2} onDismiss={dismiss} />
      <output>{reports.join(' ')}</output>
    </div>
  );
}

export default {
  title: 'Number keyboard field',
  states: {
    price: () => <Price first="9.90" />,
    'longer than its room': () => <Price first="12345678901234567.89" />,
  },
} satisfies GalleryEntry;

/*
 * Shows the stock keypad in the gallery: twice as a bare panel, with three decimals and with none,
 * and once as the overlay that opens beside a figure. The panels print what they report, while the
 * overlay's result becomes the button's new text.
 */
import { useState } from 'preact/compat';
import { usePress } from '@/qelkitplugins_ui';
import type { GalleryEntry } from '../../../../../gallery/gallery_entry';
import { StockKeyboardOverlay } from './stock_keyboard_overlay';
import { StockKeyboardPanel } from './stock_keyboard_panel';

function Panel({ precision }: { precision: number }) {
  const [report, setReport] = useState('');
  return (
    <>
      <StockKeyboardPanel precision={precision} onConfirm={setReport} onCancel={() => setReport('取消')} />
      <output>{report}</output>
    </>
  );
}

function Opener() {
  const [stock, setStock] = useState('12.5');
  // Leaving the keypad gives null, and `??` then keeps the old figure; a confirmed "0" still
  // counts.
  const change = async (button: Element) =>
    setStock((await StockKeyboardOverlay.show(button, { precision: 3 })) ?? stock);
  return (
    <button type="button" {...usePress((event) => change(event.currentTarget))}>
      {stock}
    </button>
  );
}

export default {
  title: 'Stock keyboard',
  states: {
    'by weight': () => <Panel precision={3} />,
    'by the piece': () => <Panel precision={0} />,
    'beside a figure': () => <Opener />,
  },
} satisfies GalleryEntry;

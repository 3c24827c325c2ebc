/*
 * Shows the remark box empty, filled with two lines, and over its bound: four characters repeated
 * 51 times make 204, above 200.
 */
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { KQInputView } from './kq_input_view';

const Remark = ({ value }: { value: string }) => <KQInputView value={value} onChanged={() => {}} />;

export default {
  title: 'Remark box',
  states: {
    empty: () => <Remark value="" />,
    filled: () => <Remark value={'老客户，送货前请先打电话。\n发票抬头：上海某某贸易有限公司'} />,
    'too long': () => <Remark value={'请轻放。'.repeat(51)} />,
  },
} satisfies GalleryEntry;

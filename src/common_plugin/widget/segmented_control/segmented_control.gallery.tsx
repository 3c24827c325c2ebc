import { useState } from 'react';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { SegmentedControl } from './segmented_control';

const segments = [
  ['mm58', '58mm'],
  ['mm80', '80mm'],
  ['mm110', '110mm（标签）'],
] as const;

function Control({ count }: { count: number }) {
  const [selected, select] = useState<string>('mm58');
  return (
    <SegmentedControl
      label="纸张宽度"
      segments={segments.slice(0, count)}
      selected={selected}
      onSelect={select}
    />
  );
}

export default {
  title: 'Segmented control',
  states: {
    'two segments': () => <Control count={2} />,
    'of different lengths': () => <Control count={3} />,
    'a single one': () => <Control count={1} />,
  },
} satisfies GalleryEntry;

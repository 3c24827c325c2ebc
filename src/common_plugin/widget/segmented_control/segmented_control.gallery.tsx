/*
 * Shows the segmented control in its looks and with one to three segments, keeping the selected
 * key in state as a page would.
 */
import { useState } from 'preact/compat';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { SegmentedControl } from './segmented_control';

/**
 * `as const` keeps each entry a pair of key and text, as the control's `segments` wants it,
 * instead of a plain array of strings.
 */
const segments = [
  ['mm58', '58mm'],
  ['mm80', '80mm'],
  ['mm110', '110mm（标签）'],
] as const;

function Control({ count, look }: { count: number; look?: 'tiles' | 'pills' | 'tabs' | 'chips' }) {
  // The first key, so it is among the segments however few `count` leaves.
  const [selected, select] = useState<string>('mm58');
  return (
    <SegmentedControl
      label="纸张宽度"
      look={look}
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
    tiles: () => <Control count={3} look="tiles" />,
    pills: () => <Control count={2} look="pills" />,
    tabs: () => <Control count={3} look="tabs" />,
    chips: () => <Control count={3} look="chips" />,
    'a single one': () => <Control count={1} />,
  },
} satisfies GalleryEntry;

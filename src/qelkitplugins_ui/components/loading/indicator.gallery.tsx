/*
 * Gallery states that draw the ring on padded patches of different grounds, so that its tones can
 * be judged against dark, white and grey.
 */
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { KQIndicator } from './kq_indicator';

/**
 * `inline-block` shrinks the patch to the ring and its padding: 26 + 2 × 16 = 58 pixels wide for a
 * large one.
 */
const on = (background: string) => ({ display: 'inline-block', padding: 16, background });

export default {
  title: 'Indicator',
  states: {
    'large, dark': () => (
      <div style={on('#333')}>
        <KQIndicator type="dark" size="large" />
      </div>
    ),
    'small, light': () => (
      <div style={on('#fff')}>
        <KQIndicator type="light" size="small" />
      </div>
    ),
    'small, dark': () => (
      <div style={on('#808080')}>
        <KQIndicator type="dark" size="small" />
      </div>
    ),
    'small, in a colour': () => (
      <div style={on('#fff')}>
        <KQIndicator type="light" size="small" color="#1989fa" />
      </div>
    ),
  },
} satisfies GalleryEntry;

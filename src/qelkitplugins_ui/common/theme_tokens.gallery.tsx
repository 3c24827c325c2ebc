/*
 * Draws the theme's font sizes, font weights and colours as three gallery states, mapping a list
 * to one sample for each entry. The weights are read from KQFontWeight itself, so a new one shows
 * up unasked, while a new size or colour has to be added to the lists here.
 */
import type { GalleryEntry } from '../../../gallery/gallery_entry';
import { KQFontSize, KQFontWeight } from './font_define';

/**
 * Each name completes a CSS variable: 'blue' paints its box with var(--kq-blue).
 */
const colours = [
  'blue',
  'blue-pressed',
  'blue-pale',
  'text',
  'text-secondary',
  'text-disabled',
  'line',
  'fill',
  'red',
  'orange',
  'orange-pale',
  'white',
  'surface-dark',
];
/**
 * The literal types let each name index KQFontSize.
 */
const sizes = ['t2', 't3', 't4', 't5', 't6', 't7', 't8', 't9', 't10', 'font24'] as const;

export default {
  title: 'Theme tokens',
  states: {
    sizes: () =>
      sizes.map((size) => <p key={size} style={{ fontSize: KQFontSize[size] }}>{`${size} 交班记录`}</p>),
    weights: () =>
      Object.entries(KQFontWeight).map(([name, weight]) => (
        <p key={name} style={{ fontWeight: weight }}>{`${name} 交班记录`}</p>
      )),
    colours: () =>
      colours.map((colour) => (
        <figure key={colour} style={{ display: 'inline-block', width: 110, marginBottom: 12 }}>
          <div style={{ height: 40, background: `var(--kq-${colour})` }} />
          {colour}
        </figure>
      )),
  },
} satisfies GalleryEntry;

/*
 * Holds the path data that `KQIcon` looks up by icon code and draws in up to three layers. The
 * lookup has no fallback, so a code without an entry here would fail when its glyph is taken
 * apart.
 */
import { type KQIconCode, KQIcons } from './kq_icons';

/** How an icon is drawn in a 24 by 24 box: filled, then lines, then white lines on the fill. */
interface Glyph {
  /**
   * Takes the icon's colour, as `line` does.
   */
  fill?: string;
  line?: string;
  /**
   * Stays white whatever the icon's colour is, so it needs a `fill` beneath it to be seen on a
   * white page.
   */
  white?: string;
}

/**
 * Two half circles of radius 9.75 around the centre 12,12: from 2.25 at the top down by 19.5 to
 * 21.75, and back up.
 */
const disc = 'M12 2.25a9.75 9.75 0 1 1 0 19.5a9.75 9.75 0 1 1 0-19.5z';
/**
 * The same with radius 9, from 3 to 21. Lines can be appended to it in one path, as long as they
 * start with an absolute `M`.
 */
const smallDisc = 'M12 3a9 9 0 1 1 0 18a9 9 0 1 1 0-18z';
const tick = 'M7.5 12.4l3.2 3.2 6-6.6';
const cross = 'M8.8 8.8l6.4 6.4M15.2 8.8l-6.4 6.4';

/**
 * Drawn in the order fill, line, white, whatever the order of the keys in an entry.
 */
export const glyphs: Record<KQIconCode, Glyph> = {
  [KQIcons.clear]: { fill: smallDisc, white: cross },
  [KQIcons.checked]: { line: `${smallDisc}M7.8 12.3l2.9 2.9 5.5-5.5` },
  [KQIcons.selected]: { fill: disc, white: tick },
  [KQIcons.success]: { fill: disc, white: tick },
  [KQIcons.failure]: { fill: disc, white: cross },
  [KQIcons.information]: { line: `${smallDisc}M12 11v5.2M12 7.8v.2` },
  [KQIcons.warning]: { fill: disc, white: 'M12 7v6.2M12 16.6v.2' },
  [KQIcons.hint]: {
    line: `${smallDisc}M9.6 9.6a2.45 2.45 0 1 1 3.7 2.1c-.9.5-1.3 1-1.3 2M12 16.3v.2`,
  },
  [KQIcons.tick]: { line: 'M4.5 12.6l5 5L19.5 7' },

  [KQIcons.right]: { line: 'M9 5l7 7-7 7' },
  [KQIcons.down]: { line: 'M5 9l7 7 7-7' },
  [KQIcons.up]: { line: 'M5 15l7-7 7 7' },
  [KQIcons.back]: { line: 'M15 4l-8 8 8 8' },
  [KQIcons.sortUp]: {
    fill: 'M12.6 8.2l5.3 6.5a.7.7 0 0 1-.6 1.1H6.7a.7.7 0 0 1-.6-1.1l5.3-6.5a.8.8 0 0 1 1.2 0z',
  },
  [KQIcons.sortDown]: {
    fill: 'M12.6 15.8l5.3-6.5a.7.7 0 0 0-.6-1.1H6.7a.7.7 0 0 0-.6 1.1l5.3 6.5a.8.8 0 0 0 1.2 0z',
  },

  [KQIcons.scan]: { line: 'M4 8.5V4h4.5M15.5 4H20v4.5M20 15.5V20h-4.5M8.5 20H4v-4.5M4 12h16' },
  [KQIcons.bin]: {
    line: 'M4 6.5h16M9 6.5V4h6v2.5M6 6.5l.8 13.5h10.4L18 6.5M10 10.5v5.5M14 10.5v5.5',
  },
  [KQIcons.editStock]: { line: 'M5 16.5V13L15 3.5l3.5 3.5L8.5 16.5zM12.5 6l3.5 3.5M4.5 20.5h15' },
  [KQIcons.close]: { line: 'M5.5 5.5l13 13M18.5 5.5l-13 13' },
  [KQIcons.dragHandle]: { line: 'M4 7h16M4 12h16M4 17h16' },
  [KQIcons.search]: { line: 'M10.75 4a6.75 6.75 0 1 1 0 13.5a6.75 6.75 0 1 1 0-13.5zM15.7 15.7l4.8 4.8' },
  [KQIcons.addRound]: { line: `${smallDisc}M12 8v8M8 12h8` },
  [KQIcons.add]: { line: 'M12 4.5v15M4.5 12h15' },
  [KQIcons.rotate]: { line: 'M19.5 12a7.5 7.5 0 1 1-2.2-5.3L20 9.4M20 4.5v4.9h-4.9' },
  [KQIcons.filter]: { line: 'M4 5h16l-6.2 7.4v5l-3.6 2.1v-7.1z' },
};

/*
 * Puts the popover on show in several shapes. A state draws a button, and tapping it calls
 * showPopover with that button as the anchor and a list of rows as content; tapping a row closes
 * the popover with the row's text, which nothing here reads.
 */
import type { GalleryEntry } from '../../../../../gallery/gallery_entry';
import { type PopoverDirection, showPopover } from './show_popover';

const rows = (count: number) => Array.from({ length: count }, (_, row) => `供应商 ${row + 1}`);

/**
 * Without options the popover is held to half the screen's height; a width lifts that limit, so 40
 * rows then run into the screen's edge instead. The left margin leaves room to open on that side.
 */
const open =
  (count: number, options?: Parameters<typeof showPopover>[2], label = 'Open') =>
  () => (
    <button
      type="button"
      style={{ marginLeft: 300 }}
      onClick={(event) =>
        showPopover(
          event.currentTarget,
          (popover) =>
            rows(count).map((row) => (
              <button
                key={row}
                type="button"
                style={{ display: 'block', padding: 12 }}
                onClick={() => popover.close(row)}
              >
                {row}
              </button>
            )),
          options,
        )
      }
    >
      {label}
    </button>
  );

const towards = (direction: PopoverDirection) => open(3, { direction, constraints: { minWidth: 160 } });

export default {
  title: 'Popover with content',
  states: {
    'as large as its content': open(3),
    'longer than it may be': open(40),
    'longer than the screen': open(40, { width: 240 }),
    'of a fixed size, on a clear barrier': open(3, {
      width: 375,
      height: 202,
      radius: 13,
      arrowWidth: 12,
      arrowHeight: 6,
      barrierColor: 'transparent',
    }),
    above: towards('top'),
    'on the left': towards('left'),
    'on the right': towards('right'),
  },
} satisfies GalleryEntry;

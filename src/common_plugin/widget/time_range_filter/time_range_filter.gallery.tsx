/*
 * Shows the time range filter behind a button that opens it as a popover, and laid directly into a
 * page. In both cases the filter is held in state and replaced by the new one that comes back. The
 * popover answers once, on confirming, whereas the plain widget reports each change at once.
 */
import { useState } from 'preact/compat';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { TimeRangeFilter, TimeRangeFilterMode } from './time_range_filter';
import { TimeRangeFilterWidget } from './time_range_filter_widget';
import { TimeRangeTextWidget } from './time_range_text_widget';

function Filter({ initial, title }: { initial: TimeRangeFilter; title?: string }) {
  // `show` gives null when the user leaves the popover without confirming; `?? filter` then keeps
  // the present one.
  const [filter, setFilter] = useState(initial);
  return (
    <div style={{ display: 'inline-block', marginLeft: 200 }}>
      <TimeRangeTextWidget
        text={filter.title}
        onTap={async (button) => setFilter((await filter.show(button, title)) ?? filter)}
      />
    </div>
  );
}

function Plain() {
  const [filter, setFilter] = useState(
    new TimeRangeFilter({ mode: TimeRangeFilterMode.custom, byDay: true }),
  );
  return (
    <div style={{ width: 400, background: '#fff' }}>
      <TimeRangeFilterWidget value={filter} onChange={setFilter} />
    </div>
  );
}

/**
 * Serves both as `mode` and as the only entry of `modes`. It has to be the same object, as the
 * widget finds the selected choice by identity; with a single entry it draws no choices, just the
 * rows for the times.
 */
const mode = { title: '自定义', days: 'own' } as const;
/**
 * Used as start and end alike. Equal times are no fault, so this range can be confirmed as it
 * stands.
 */
const today = new Date();

export default {
  title: 'Time range filter',
  states: {
    'all choices': () => <Filter initial={new TimeRangeFilter()} />,
    'days of the user’s own, up to today': () => (
      <Filter
        title="自定义时间"
        initial={
          new TimeRangeFilter({
            mode,
            modes: [mode],
            start: today,
            end: today,
            byDay: true,
            maximumDate: today,
          })
        }
      />
    ),
    'in a page or sheet': Plain,
  },
} satisfies GalleryEntry;

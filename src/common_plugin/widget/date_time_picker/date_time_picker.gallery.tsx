/*
 * Draws the date wheels in each of their modes, with and without limits, and behind a button that
 * opens them in a popover. The chosen date goes from the wheels into local state and comes back as
 * text, under the wheels or on the button.
 */
import { useState } from 'preact/compat';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import type { GalleryEntry } from '../../../../gallery/gallery_entry';
import { QelDateTimeCombine, type QelDateTimeCombineProps } from './qel_date_time_combine';
import { showDateTimePopover } from './show_date_time_popover';

/** A picker and the date that its owner has. */
function Picker(props: Partial<QelDateTimeCombineProps>) {
  // Null doesn't last: wheels without an initial date report the present one as they mount, and
  // `setDate` puts it into the output.
  const [date, setDate] = useState(props.initialDateTime ?? null);
  return (
    <div style={{ width: 440 }}>
      <div style={{ height: 180 }}>
        <QelDateTimeCombine onDateTimeChanged={setDate} {...props} />
      </div>
      <output>{DateFormatUtils.toDateAndTime(date)}</output>
    </div>
  );
}

const january = new Date(2024, 0, 31, 9, 5);
const limits = {
  initialDateTime: new Date(2024, 4, 20, 12),
  minimumDate: new Date(2024, 3, 15, 10, 30),
  maximumDate: new Date(2024, 4, 20, 18),
};

/**
 * The inner function is drawn as a component, so it may use a hook. `maximumDate` is made at the
 * click, not when the button is drawn, so the limit is the time of opening.
 */
const popover = (showConfirmButton: boolean) => () => {
  const [date, setDate] = useState(january);
  return (
    <button
      type="button"
      style={{ padding: 12, background: 'var(--kq-white)' }}
      onClick={({ currentTarget }) =>
        showDateTimePopover(currentTarget, date, setDate, { showConfirmButton, maximumDate: new Date() })
      }
    >
      {DateFormatUtils.toDate(date)}
    </button>
  );
};

export default {
  title: 'Date and time picker',
  states: {
    'a date': () => <Picker initialDateTime={january} />,
    'without a date': () => <Picker />,
    'with hour and minute': () => <Picker mode="dateAndMinute" initialDateTime={january} />,
    'with the time': () => <Picker mode="dateAndTime" initialDateTime={january} />,
    'with limits': () => <Picker mode="dateAndTime" {...limits} />,
    'in a popover': popover(false),
    'in a popover, to confirm': popover(true),
  },
} satisfies GalleryEntry;

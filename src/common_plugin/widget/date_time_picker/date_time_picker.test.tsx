/*
 * Drives the wheels in a real browser by scrolling, mouse wheel, keys and taps, alone and inside a
 * popover, a form row and a filter. Two things are compared throughout: what the owner is told,
 * collected in an array or a mock, and which number lies in the middle of a wheel on the screen.
 * Scrolling and settling take time, so most expectations poll. Where the clock matters, `Date`
 * alone is faked, because the wheels and the polling need timers that run.
 */
import { expect, it, onTestFinished, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from '@/toolkit/render_for_test';
import '@/qelkitplugins_ui/common/base';
import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { BasicTimeItem } from '@/common_plugin/widget/basic_item';
import {
  TimeRangeFilter,
  TimeRangeFilterMode,
} from '@/common_plugin/widget/time_range_filter/time_range_filter';
import { showModalPopup } from '@/qelkitplugins_ui';
import { appLayers, Layers } from '@/toolkit/page_container';
import { QelDateTimeCombine, type QelDateTimeCombineProps } from './qel_date_time_combine';
import { showDateTimePopover } from './show_date_time_popover';

const wheel = (unit: string) => page.getByRole('spinbutton', { name: unit });
/** Wheels take their time to roll. */
const poll = <T,>(read: () => T) => expect.poll(read, { timeout: 5000 });
/**
 * A date and time without a zone is read as local time, which is also what the wheels show. An
 * empty text gives an invalid date, so callers that pass one override `initialDateTime`.
 */
const at = (text: string) => new Date(text.replace(' ', 'T'));

function show(initial: string, props: Partial<QelDateTimeCombineProps> = {}) {
  // The same array is returned and filled later, so a test can poll it while the wheels turn.
  const reports: (string | null)[] = [];
  render(
    <div style={{ width: 480, height: 180 }}>
      <QelDateTimeCombine
        initialDateTime={at(initial)}
        onDateTimeChanged={(date) => reports.push(DateFormatUtils.toDateAndTime(date))}
        {...props}
      />
    </div>,
  );
  return reports;
}

/** The number in the middle of the wheel, as the eye sees it. */
function seen(unit: string) {
  // Asks what is drawn at the centre of the area instead of reading `aria-valuenow`, which has the
  // new value before the wheel has rolled there.
  const area = wheel(unit).element();
  const { left, top, width, height } = area.getBoundingClientRect();
  return document.elementFromPoint(left + width / 2, top + height / 2)?.textContent;
}

/** Scrolls as a finger does: by pixels, on which the wheel then snaps. */
const fling = (unit: string, pixels: number) => wheel(unit).element().scrollBy(0, pixels);

/** Turns by notches of the mouse wheel. */
const turn = (unit: string, notches: number) =>
  wheel(unit)
    .element()
    .dispatchEvent(new WheelEvent('wheel', { deltaY: notches * 100, cancelable: true }));

// A row is 36 pixels high. The wheel begins at row 19, 684 pixels down; 36 more make row 20, the
// 21st. Another 50 give 770, and 770 / 36 rounds to row 21, the 22nd.
it('reports each number that a finger turns to, and stops on one', async () => {
  const reports = show('2024-05-20 09:05:07');
  fling('日', 36);
  await poll(() => reports).toEqual(['2024-05-21 09:05:07']);
  fling('日', 50);
  await poll(() => reports[reports.length - 1]).toBe('2024-05-22 09:05:07');
  await poll(() => seen('日')).toBe('22');
});

// Both turns pass the 30 rows drawn on either side, so the wheel must rest, draw new rows and roll
// on. Minutes go round: 50 + 75 = 125, which shows as 5. Years don't: 2024 + 40 = 2064, and 90
// less is 1974.
it('turns further than the numbers near the chosen one', async () => {
  show('2024-05-20 00:50:00', { mode: 'dateAndMinute' });
  turn('年', 40);
  turn('分', 75);
  await poll(() => [seen('年'), seen('分')]).toEqual(['2064', '5']);
  turn('年', -90);
  await poll(() => seen('年')).toBe('1974');
});

it('keeps the 31st while a shorter month passes, and leaves it when it stops there', async () => {
  const reports = show('2024-01-31 00:00:00');
  fling('月', 36);
  fling('月', 36);
  await poll(() => reports[reports.length - 1]).toBe('2024-03-31 00:00:00');
  await poll(() => seen('月')).toBe('3');
  // A click in the centre is zero rows away from the middle, so it gives the wheel the focus
  // without turning it.
  await userEvent.click(wheel('月'));
  // ArrowUp adds one: March becomes April, where the 31st that was kept is reported as the 30th.
  // The day wheel follows once the month wheel rests.
  await userEvent.keyboard('{ArrowUp}');
  await poll(() => reports[reports.length - 1]).toBe('2024-04-30 00:00:00');
  await poll(() => seen('日')).toBe('30');
});

// Seconds and minutes loop, without carrying over: 59 + 1 shows 0 and leaves the minute alone, and
// three rows on from 59 is 2. The hour is clamped instead, so 23 + 1 stays 23 and reports nothing.
it('goes round from 59 to 0, and stops at 23', async () => {
  const reports = show('2024-05-20 23:59:59', { mode: 'dateAndTime' });
  turn('秒', 1);
  await poll(() => seen('秒')).toBe('0');
  turn('时', 1);
  fling('分', 36 * 3);
  await poll(() => reports[reports.length - 1]).toBe('2024-05-20 23:02:00');
  await expect.element(wheel('时')).toHaveAttribute('aria-valuetext', '23时');
});

it('rolls back to a limit, and reports nothing beyond it', async () => {
  const reports = show('2024-04-16 09:00:00', {
    mode: 'dateAndTime',
    minimumDate: at('2024-04-15 10:30:00'),
  });
  // Four rows back from the 16th lie beyond the limit. Dates below it are reported as the limit
  // itself, and a turn that leaves that date the same isn't reported again, hence the single
  // entry.
  fling('日', -36 * 4);
  await poll(() => [seen('日'), seen('时'), seen('分')]).toEqual(['15', '10', '30']);
  expect(reports).toEqual(['2024-04-15 10:30:00']);
});

it('gives an owner without a date the one that it shows', () => {
  const now = new Date('2024-05-20T09:05:07.123');
  vi.useFakeTimers({ now, toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  const today = show('', { initialDateTime: null });
  const thisMinute = show('', { initialDateTime: null, mode: 'dateAndMinute' });
  // No waiting is needed: the first report comes from a layout effect, while the wheels mount.
  // Each mode clears what it has no wheel for, the milliseconds included.
  expect([today, thisMinute]).toEqual([['2024-05-20 00:00:00'], ['2024-05-20 09:05:00']]);
});

it('offers the new day, and none after it, in a form that was opened before midnight', async () => {
  vi.useFakeTimers({ now: at('2024-05-20 23:59:00'), toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  const report = vi.fn();
  await render(<BasicTimeItem title="日期" mode="date" value={Date.now()} untilNow onChanged={report} />);
  // The row was drawn with the old day. A limit fixed at that moment would hold the wheel on the
  // 20th; one taken later lets three notches end on the 21st.
  vi.setSystemTime(at('2024-05-21 00:01:00'));
  await page.getByRole('button', { name: '日期' }).click();
  turn('日', 3);
  await poll(() => DateFormatUtils.toDate(report.mock.lastCall?.[0])).toBe('2024-05-21');
});

it('wheels tell the time on which they open only where a limit has moved it', async () => {
  const report = vi.fn();
  const value = at('2024-05-20 09:05:07.123').getTime();
  for (const minute of [5, 9]) {
    // The first limit, 09:05:00, lies just below the value and leaves it alone. The second,
    // 09:09:00, lies above it and moves it, which makes the one report expected after both rounds.
    const minimumDate = at(`2024-05-20 09:0${minute}:00`);
    const row = render(
      <BasicTimeItem title="开始时间" value={value} minimumDate={minimumDate} onChanged={report} />,
    );
    await page.getByRole('button', { name: '开始时间' }).click();
    await poll(() => seen('分')).toBe(String(minute));
    row.unmount();
  }
  expect(report).toHaveBeenCalledExactlyOnceWith(at('2024-05-20 09:09:00').getTime());
});

it('open wheels begin anew with the time that another row has set, and go on from their own', async () => {
  let time = at('2024-05-20 09:05:07').getTime();
  // Reads `time` anew at each call, as an owner would pass its state. `onChanged` uses `screen`,
  // which is assigned before a wheel can turn.
  const row = () => (
    <BasicTimeItem
      title="结束时间"
      value={time}
      onChanged={(turned) => {
        time = turned;
        screen.rerender(row());
      }}
    />
  );
  const screen = render(row());
  const turnTo = async (unit: string, text: string) => {
    turn(unit, 1);
    await poll(() => DateFormatUtils.toDateAndTime(time)).toBe(text);
  };
  await page.getByRole('button', { name: '结束时间' }).click();
  const day = wheel('日').element();
  await turnTo('时', '2024-05-20 10:05:07');
  // The same element is still there, so the row's own report, coming back as its value, hasn't
  // mounted the wheels anew.
  expect(wheel('日').element()).toBe(day);
  time = at('2024-06-01 23:00:00').getTime();
  screen.rerender(row());
  // One notch from 23:00 gives 23:01 on 1 June only if the wheels have taken over the time set
  // from outside; their own was 10:05 on 20 May.
  await turnTo('分', '2024-06-01 23:01:00');
});

it('a popover to confirm reports the day that it shows, and nothing when cancelled', async () => {
  render(
    <Layers stack={appLayers}>
      <span>日期</span>
    </Layers>,
  );
  const report = vi.fn();
  const anchor = page.getByText('日期', { exact: true }).element();
  const open = () =>
    showDateTimePopover(anchor, at('2024-05-20 09:05:07'), report, { showConfirmButton: true });
  const cancelled = open();
  // In wheels 120 pixels high, 90 is 30 below the middle; 30 / 36 rounds to one row, so the tap
  // turns to the 21st.
  await wheel('日').click({ position: { x: 40, y: 90 } });
  await poll(() => seen('日')).toBe('21');
  await page.getByRole('button', { name: '取消' }).click();
  expect(await cancelled).toBe(false);
  expect(report).not.toHaveBeenCalled();
  const confirmed = open();
  await wheel('日').click({ position: { x: 40, y: 90 } });
  // Needn't wait for the wheel to roll: the tap has already handed the new date to the popover,
  // which reports it on confirming.
  await page.getByRole('button', { name: '确定' }).click();
  expect(await confirmed).toBe(true);
  // The popover drops the time of day, so 09:05:07 becomes midnight. One call in all also shows
  // that the cancelled round left nothing behind.
  expect(report).toHaveBeenCalledExactlyOnceWith(at('2024-05-21 00:00:00'));
});

it.each([
  [
    'a new order',
    '出库日期',
    (anchor: Element) =>
      showModalPopup(anchor, () => <BasicTimeItem title="出库日期" value={null} onChanged={() => {}} />),
  ],
  [
    'a filter',
    '开始时间',
    (anchor: Element) => new TimeRangeFilter({ mode: TimeRangeFilterMode.custom }).show(anchor),
  ],
])(
  'the back of the system closes the wheels in %s, and only then what is filled in',
  async (_, name, open) => {
    const { container } = render(
      <Layers stack={appLayers}>
        <span />
      </Layers>,
    );
    const closed = open(container.querySelector('span') as Element);
    const row = page.getByRole('button', { name });
    await row.click();
    // The wheels take the back for themselves from when they are mounted, so they must be open
    // before it is sent.
    await expect.element(row).toHaveAttribute('aria-expanded', 'true');
    appLayers.dismissTop();
    await expect.element(row).toHaveAttribute('aria-expanded', 'false');
    appLayers.dismissTop();
    // Closed by the back, the outer layer resolves with null, as nothing was chosen.
    expect(await closed).toBeNull();
  },
);

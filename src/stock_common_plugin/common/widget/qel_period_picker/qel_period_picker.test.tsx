/*
 * Lets midnight pass while the picker is open, to check that a tap on the chosen period is
 * reported only if its days have changed.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from '@/toolkit/render_for_test';
import { DatePeriod } from './date_period';
import { QelPeriodPicker } from './qel_period_picker';

afterEach(() => vi.useRealTimers());

it('takes a tap on the chosen period once it has come to mean other days', async () => {
  // Must come before the period is built, so that its yesterday is 9 March. Only `Date` is faked,
  // which leaves the timers to the page and the polling.
  vi.useFakeTimers({ now: new Date(2026, 2, 10, 23, 50), toFake: ['Date'] });
  const changed = vi.fn();
  render(
    <QelPeriodPicker
      datePeriod={new DatePeriod('yesterday')}
      periods={['yesterday', 'last7Day', 'custom']}
      maximumDate={new Date(2026, 2, 10)}
      onPeriodChanged={({ startTimeStr }) => changed(startTimeStr)}
    />,
  );
  const yesterday = page.getByRole('radio', { name: '昨天' });
  await yesterday.click();
  expect(changed).not.toHaveBeenCalled();
  // Twenty minutes later yesterday is 10 March, so the same tap now counts as a change.
  vi.setSystemTime(new Date(2026, 2, 11, 0, 10));
  await yesterday.click();
  expect(changed.mock.calls).toEqual([['2026-03-10']]);
  await expect.element(page.getByText('2026-03-10')).toBeVisible();
});

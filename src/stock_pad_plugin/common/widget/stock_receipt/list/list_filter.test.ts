/*
 * Checks that `ignoringSameChoice` answers null for an equal choice, and with the filter once the
 * same title yields other params.
 */
import { expect, it } from 'vitest';
import { ignoringSameChoice, type ListFilter } from './list_filter';

it('leaves the list as it is for a choice that changes nothing; today is another day tomorrow', async () => {
  let day = 1;
  const today = (): ListFilter => ({
    title: '今天',
    // Plain `JSON.stringify` throws on a bigint, so the comparison has to go through `writeJson`.
    params: () => ({ day, custom_type: 9_007_199_254_740_993n }),
    show: async () => today(),
  });
  const [filter] = ignoringSameChoice([today()]);
  filter?.params();
  expect(await filter?.show(null)).toBeNull();
  day++;
  expect((await filter?.show(null))?.title).toBe('今天');
});

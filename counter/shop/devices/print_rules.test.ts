/*
 * Checks that linking a printer takes it off the unchosen rules but leaves the default ones.
 */
import { afterEach, expect, it } from 'vitest';
import { resetKept } from '../../host/kept';
import { linkRules, printRules } from './print_rules';

afterEach(resetKept);

it('a printer is bound to the rules that were chosen, and keeps those that belong to every printer', () => {
  const ruleIds = () =>
    printRules.rows.filter(({ printerIds }) => printerIds.includes(3001)).map(({ id }) => id);
  const defaults = [7001, 7002, 7003, 7004];
  expect(ruleIds()).toEqual(expect.arrayContaining([...defaults, 7005, 7011]));
  linkRules(3001, [7014], [1, 2, 3, 4]);
  // Rules with an owner carry a printer list that linking doesn't touch, so they are left out of
  // the comparison.
  const below = printRules.rows.filter(({ pid }) => pid !== 0).map(({ id }) => id);
  expect(ruleIds().filter((id) => !below.includes(id))).toEqual([...defaults, 7014]);
});

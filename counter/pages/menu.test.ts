/*
 * Checks the counter's menu against the routes that the app registers.
 */
import { expect, it } from 'vitest';
import { routeNames } from '@/lumo_pad/route_names';
import { menuOf } from '.';

it('has a title for every page of the app', () => {
  const menu = menuOf(routeNames);
  expect(menu.filter(({ title }) => title.startsWith('其他'))).toEqual([]);
  // Counts each route once, as the menu does, so a name registered twice does no harm.
  expect(menu.flatMap(({ pages }) => pages)).toHaveLength(new Set(routeNames).size);
});

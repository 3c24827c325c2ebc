import { expect, it } from 'vitest';
import { routeNames } from '@/lumo_pad/route_names';
import { menuOf } from '.';
import { isBuilt } from './built';

it('has a title for every page of the app, and first those that are built', () => {
  const menu = menuOf(routeNames);
  expect(menu.filter(({ title }) => title.startsWith('其他'))).toEqual([]);
  const built = menu.flatMap(({ pages }) => pages.map(([route]) => isBuilt(route)));
  expect(built).toHaveLength(new Set(routeNames).size);
  expect(built).toEqual([...built].sort((a, b) => Number(b) - Number(a)));
});

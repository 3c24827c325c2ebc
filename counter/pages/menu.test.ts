import { expect, it } from 'vitest';
import { routeNames } from '@/lumo_pad/route_names';
import { menuOf } from '.';

it('has a title for every page of the app', () => {
  const others = menuOf(routeNames).find(({ title }) => title === '其他');
  expect(others?.pages).toEqual([]);
});

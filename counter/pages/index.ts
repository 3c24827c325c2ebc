import type { MenuGroup, MenuPage } from './pages';

const files = import.meta.glob<{ default: MenuGroup }>(
  ['./*.ts', '!./index.ts', '!./pages.ts', '!./built.ts', '!./*.test.ts'],
  {
    eager: true,
  },
);

const groups = Object.values(files)
  .map((file) => file.default)
  .sort((a, b) => a.order - b.order);

/** The menu of the pages that the app has registered. One that no group names stands at the end, by its route. */
export function menuOf(routes: readonly string[]) {
  const left = new Set(routes);
  const menu = groups.map(({ title, pages }) => ({
    title,
    pages: Object.entries(pages).filter(([route]) => left.delete(route)),
  }));
  const others = [...left].map((route): [string, MenuPage] => [route, route]);
  return [...menu, { title: '其他', pages: others }];
}

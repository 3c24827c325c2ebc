import type { MenuGroup, MenuPage } from './pages';

const found = import.meta.glob(['./*.ts', '!./index.ts', '!./pages.ts', '!./*.test.ts'], {
  eager: true,
  import: 'default',
});
const groups = Object.values(found as Record<string, MenuGroup>).sort((a, b) => a.order - b.order);

interface MenuSection {
  title: string;
  pages: [route: string, page: MenuPage][];
}

export const titleOf = (page: MenuPage) => (typeof page === 'string' ? page : page.title);

/** The menu of the pages that the app has registered. One that no group names stands at the end, by its route. */
export function menuOf(routes: readonly string[]): MenuSection[] {
  const left = new Set(routes);
  const named = groups.map(({ title, pages }) => ({
    title,
    pages: Object.entries(pages).filter(([route]) => left.delete(route)),
  }));
  const unnamed: MenuSection = { title: '其他', pages: [...left].map((route) => [route, route]) };
  return [...named, unnamed].filter(({ pages }) => pages.length > 0);
}

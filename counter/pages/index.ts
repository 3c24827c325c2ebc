import type { MenuGroup } from './pages';

const files = import.meta.glob<{ default: MenuGroup }>(
  ['./*.ts', '!./index.ts', '!./pages.ts', '!./built.ts'],
  {
    eager: true,
  },
);

export const menuGroups = Object.values(files)
  .map((file) => file.default)
  .sort((a, b) => a.order - b.order);

import type { RouteTable } from '@/toolkit/page_container';

const files = import.meta.glob<Record<string, RouteTable>>(
  ['/src/*_plugin/routes.{ts,tsx}', '/src/lumo_pad/sample_pages/routes.ts'],
  { eager: true },
);
const built = new Set(
  Object.values(files)
    .flatMap((file) => Object.values(file))
    .flatMap(Object.keys),
);

/** Whether the app has this page, and not only its name. */
export const isBuilt = (route: string) => built.has(route);

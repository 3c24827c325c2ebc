import { writeJson } from '@/toolkit/host_link';
import { logLine } from '../host/journal';
import { closeAllPages, openPage } from '../host/pages';
import { titleOf } from '../pages';
import type { MenuPage } from '../pages/pages';

/** Opens a page of the menu in place of all that is open. */
async function openMenuPage(route: string, page: MenuPage) {
  try {
    await closeAllPages();
    const result = await openPage(route, typeof page === 'string' ? {} : page.args());
    logLine('page', `${titleOf(page)} 已关闭：${writeJson(result)}`);
    if (typeof page !== 'string') page.onResult?.(result);
  } catch (error) {
    logLine('page', `${titleOf(page)} 打不开：${(error as Error).message}`, 'error');
  }
}

/** The second click of a double click opens nothing: it would close what the first has opened. */
export const opensOnce = (route: string, page: MenuPage) => (event: MouseEvent) => {
  if (event.detail < 2) void openMenuPage(route, page);
};

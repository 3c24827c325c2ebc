import { useEffect, useRef, useState } from 'preact/compat';
import { writeJson } from '@/toolkit/host_link';
import { openRoute } from '../host/address';
import { logLine } from '../host/journal';
import { onMenuBar } from '../host/menu_bar';
import { closeAllPages, knownRoutes, openPage } from '../host/pages';
import { useShown } from '../host/shown';
import { menuOf } from '../pages';
import { isBuilt } from '../pages/built';
import type { MenuPage } from '../pages/pages';
import style from './menu.module.css';

const titleOf = (page: MenuPage) => (typeof page === 'string' ? page : page.title);

/** All pages of the app by domain. */
export function Menu() {
  const [sought, setSought] = useState('');
  const input = useRef<HTMLInputElement>(null);
  useEffect(() => onMenuBar(() => input.current?.focus()), []);
  const fits = ([route, page]: [string, MenuPage]) => `${titleOf(page)} ${route}`.includes(sought.trim());
  const menu = menuOf(useShown(knownRoutes));
  const groups = menu.map(({ title, pages }) => ({ title, found: pages.filter(fits) }));
  const found = groups.some((group) => group.found.length > 0);
  return (
    <nav className={style.menu} aria-label="页面">
      <input
        ref={input}
        className={style.search}
        type="search"
        placeholder="查找页面"
        aria-label="查找页面"
        value={sought}
        onChange={(event) => setSought(event.currentTarget.value)}
      />
      <div className={style.groups}>
        {groups.map((group) => (
          <section key={group.title} hidden={group.found.length === 0}>
            <h2>{group.title}</h2>
            {group.found.map(([route, page]) => (
              <MenuItem key={route} route={route} page={page} />
            ))}
          </section>
        ))}
        {sought && !found && <p className={style.none}>没有这样的页面</p>}
      </div>
    </nav>
  );
}

/** Opens its page in place of all that is open, and is marked until the page closes. */
function MenuItem({ route, page }: { route: string; page: MenuPage }) {
  const isOpen = useShown(openRoute) === route;
  const open = async () => {
    try {
      await closeAllPages();
      const result = await openPage(route, typeof page === 'string' ? {} : page.args());
      logLine('page', `${titleOf(page)} 已关闭：${writeJson(result)}`);
    } catch (error) {
      logLine('page', `${titleOf(page)} 打不开：${(error as Error).message}`, 'error');
    }
  };
  return (
    <button
      type="button"
      className={style.item}
      aria-current={isOpen || undefined}
      data-unbuilt={!isBuilt(route) || undefined}
      title={isBuilt(route) ? route : `${route}（尚未完成）`}
      onClick={() => void open()}
    >
      {titleOf(page)}
    </button>
  );
}

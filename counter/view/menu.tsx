/*
 * Lists the app's pages in groups, narrows them by a search text and opens the one that is
 * clicked. The known routes and the open route come from the host's shared state, so the list and
 * its mark follow changes made elsewhere.
 */
import { useEffect, useRef, useState } from 'preact/compat';
import { openRoute } from '../host/address';
import { onMenuBar } from '../host/menu_bar';
import { knownRoutes } from '../host/pages';
import { useShown } from '../host/shown';
import { menuOf, titleOf } from '../pages';
import type { MenuPage } from '../pages/pages';
import style from './menu.module.css';
import { opensOnce } from './open_menu_page';

/** All pages of the app by domain. */
export function Menu() {
  const [sought, setSought] = useState('');
  const input = useRef<HTMLInputElement>(null);
  // Runs once per mount; what onMenuBar returns becomes the effect's cleanup.
  useEffect(() => onMenuBar(() => input.current?.focus()), []);
  // Title and route are searched as one text, with case respected. An empty search fits every
  // page, since includes('') is true.
  const fits = ([route, page]: [string, MenuPage]) => `${titleOf(page)} ${route}`.includes(sought.trim());
  const menu = menuOf(useShown(knownRoutes));
  // Groups without a hit stay in the list and are only hidden, so found has to look into each of
  // them.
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

/** Marked until its page closes. */
const MenuItem = ({ route, page }: { route: string; page: MenuPage }) => (
  <button
    type="button"
    className={style.item}
    aria-current={useShown(openRoute) === route || undefined}
    title={route}
    onClick={opensOnce(route, page)}
  >
    {titleOf(page)}
  </button>
);

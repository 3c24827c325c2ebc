import { openRoute } from '../host/address';
import { knownRoutes } from '../host/pages';
import { useShown } from '../host/shown';
import { menuOf, titleOf } from '../pages';
import { opensOnce } from './open_menu_page';
import style from './welcome.module.css';

const SHOWN = 6;

/** What the host shows while no page of the app is open: where to begin. */
export function Welcome() {
  const groups = menuOf(useShown(knownRoutes));
  const isOpen = useShown(openRoute) !== null || location.hash !== '';
  if (isOpen || groups.length === 0) return null;
  // One of each domain.
  const first = groups.flatMap(({ pages }) => pages.slice(0, 1)).slice(0, SHOWN);
  return (
    <section className={style.welcome} aria-label="开始">
      <h1>点一个页面开始，全部页面在左侧菜单里</h1>
      <div>
        {first.map(([route, page]) => (
          <button key={route} type="button" onClick={opensOnce(route, page)}>
            {titleOf(page)}
          </button>
        ))}
      </div>
    </section>
  );
}

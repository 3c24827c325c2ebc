import { useOneAtATime } from '../../common/use_one_at_a_time';
import { usePress } from '../../common/use_press';
import { KQIcon } from '../icon/kq_icon';
import type { KQNavigationBarItem } from './kq_navigation_bar_item';
import style from './navigation_bar.module.css';

function BarItem({ item, isBig }: { item: KQNavigationBarItem; isBig: boolean }) {
  const { text, icon, label, onPressed } = item;
  const [isBusy, press] = useOneAtATime(onPressed);
  return (
    <button
      type="button"
      className={style.item}
      data-icon={icon ? true : undefined}
      aria-label={icon && text}
      aria-disabled={isBusy || !onPressed || undefined}
      aria-busy={isBusy || undefined}
      {...usePress(onPressed && (() => press()))}
    >
      {icon && <KQIcon icon={icon} size={isBig ? 32 : 24} />}
      <span className={style.cut}>{icon ? label : text}</span>
    </button>
  );
}

/** The same item may come again with each drawing, as a new object: its place tells it from the others. */
export const BarItems = ({ items, isBig }: { items: readonly KQNavigationBarItem[]; isBig: boolean }) =>
  items.map((item, place) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: see above
    <BarItem key={place} item={item} isBig={isBig} />
  ));

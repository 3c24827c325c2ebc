/*
 * Draws a scrolling row of activities between two arrows, and hands a tapped one to `onChoose`.
 * The pages live in `activities` of the home's state: the first is asked for on mount, later ones
 * by the right arrow. The row itself keeps only whether its list overflows, which decides together
 * with `hasMore` whether the arrows show.
 */
import { useLayoutEffect, useRef, useState } from 'preact/compat';
import { KQIcon, KQIcons, KQIndicator, usePress } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import type { ThirdActivityModel } from '@/verify_common_plugin/feature/scan_verify/model/third_activity_model';
import { ThirdActivityService } from '@/verify_common_plugin/feature/scan_verify/service/third_activity_service';
import { VerifyPicture } from '@/verify_common_plugin/widget/verify_picture';
import style from './platform_coupon_row.module.css';
import type { VerifyHomeState } from './verify_home_state';

/**
 * `activities` makes the actions for loading, but they take effect only through `dispatch`, so
 * both are needed.
 */
interface Props {
  activities: VerifyHomeState['activities'];
  dispatch: Dispatch;
  onChoose: (activity: ThirdActivityModel) => unknown;
}

/** What the shop offers on platforms whose coupons have no code: the clerk picks what the customer has bought. */
export function PlatformCouponRow({ activities, dispatch, onChoose }: Props) {
  const { items, isLoading, error, value, reply } = activities;
  const list = useRef<HTMLUListElement>(null);
  const [scrollable, setScrollable] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: loads once, as it first shows
  useLayoutEffect(() => void dispatch(activities.reload()), []);
  // Has no dependency list on purpose: new tiles and the loading tile change the width, so it is
  // measured after each render. Setting the same boolean again causes no further change, so this
  // settles.
  useLayoutEffect(() => {
    const { scrollWidth = 0, clientWidth = 0 } = list.current ?? {};
    setScrollable(scrollWidth > clientWidth);
  });
  // A full page says that there may be more; so does one that hasn't come.
  const hasMore = !reply || reply.items.length >= ThirdActivityService.pageSize;
  const scrollTo = (left: number) => list.current?.scrollTo({ left, behavior: 'smooth' });
  // Without a loaded page the first one is asked for again, which makes this arrow the way to
  // retry. While a page is loading, or after the last, it only scrolls.
  const goRight = async () => {
    if (hasMore && !isLoading) await dispatch(value ? activities.loadMore() : activities.reload());
    // Waits for the next frame, so that the new tiles are laid out and count in `scrollWidth`.
    requestAnimationFrame(() => scrollTo(list.current?.scrollWidth ?? 0));
  };
  // Hidden while the first page loads. Once the last page has come, `hasMore` is false and the
  // arrows stay only if the tiles overflow.
  const showsArrows = !(isLoading && !value) && (hasMore || scrollable);
  return (
    <section className={style.row} aria-label="其他平台券">
      <h2 className={style.header}>其他平台券</h2>
      <div className={style.band}>
        {showsArrows && <Arrow title="回到开头" onTap={() => scrollTo(0)} />}
        <ul ref={list} className={style.list}>
          {items.map((activity) => (
            <Tile key={activity.id} activity={activity} onTap={() => onChoose(activity)} />
          ))}
          {isLoading && (
            <li className={style.tile} role="status" aria-label="加载中">
              <KQIndicator type="light" size="small" />
            </li>
          )}
          {error && !value && <li className={style.error}>{error.message}</li>}
        </ul>
        {showsArrows && <Arrow title="更多" isRight isPale={!hasMore || isLoading} onTap={goRight} />}
      </div>
    </section>
  );
}

interface ArrowProps {
  title: string;
  isRight?: boolean;
  isPale?: boolean;
  onTap: () => unknown;
}

/**
 * Side and paleness go to the stylesheet as data attributes; `|| undefined` leaves the attribute
 * out where false would be written as text. A pale arrow can still be pressed.
 */
const Arrow = ({ title, isRight, isPale, onTap }: ArrowProps) => (
  <button
    type="button"
    aria-label={title}
    className={style.arrow}
    data-right={isRight}
    data-pale={isPale || undefined}
    {...usePress(onTap)}
  >
    <KQIcon icon={KQIcons.right} size={24} />
  </button>
);

/**
 * Only an explicit false marks the tile as invalid; an unknown `valid` leaves it plain. A marked
 * tile still reports its tap.
 */
const Tile = ({ activity, onTap }: { activity: ThirdActivityModel; onTap: () => unknown }) => (
  <li>
    <button
      type="button"
      className={style.tile}
      data-invalid={activity.valid === false || undefined}
      {...usePress(onTap)}
    >
      <VerifyPicture name={activity.activityType === 2 ? 'voucher' : 'goods'} />
      <span className={style.name}>{activity.title}</span>
    </button>
  </li>
);

/*
 * Builds a list's header: fixed measures, and a `draw` that shows an arrow during a pull, a
 * spinner while the task runs, and no mark in the other modes.
 */
import { KQPicture } from '../icon/kq_picture';
import { KQIndicator } from '../loading/kq_indicator';
import type { Indication, RefreshHeader } from './refresh_indicator';
import style from './refresh_indicator.module.css';

interface Options {
  shouldHideAllText?: boolean;
  bgColor?: string;
}

export const kqRefreshHeader = ({ shouldHideAllText, bgColor }: Options): RefreshHeader => ({
  extent: 50,
  triggerDistance: 60,
  completeDuration: 400,
  bgColor,
  // `|| undefined` leaves `data-up` out altogether: Preact would write a false one as the text
  // "false", and the attribute would still be present.
  draw: (now) => (
    <div className={style.header}>
      <span className={style.mark}>
        {now.mode === 'drag' && (
          <span className={style.arrow} data-up={now.isFarEnough || undefined}>
            <KQPicture name="refresh_down_arrow" />
          </span>
        )}
        {now.mode === 'armed' && <KQIndicator type="light" size="small" />}
      </span>
      {!shouldHideAllText && <span>{textOf(now)}</span>}
    </div>
  ),
});

/**
 * Modes other than `drag` and `armed` reach the last line, where a failure yields false, which
 * renders nothing.
 */
function textOf({ mode, isFarEnough, hasFailed }: Indication) {
  if (mode === 'drag') return isFarEnough ? '释放立即刷新' : '下拉可以刷新';
  if (mode === 'armed') return '正在刷新...';
  // What went wrong is said by whoever knows.
  return !hasFailed && '刷新完成';
}

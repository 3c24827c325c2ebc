/*
 * Builds a list's footer: fixed measures, and a `draw` that turns the state of loading into a
 * spinner and a line of text.
 */
import { KQIndicator } from '../loading/kq_indicator';
import type { RefreshFooter } from './refresh_indicator';
import style from './refresh_indicator.module.css';

interface Options {
  shouldHideAllText?: boolean;
  enableInfiniteLoad?: boolean;
}

export const kqRefreshFooter = ({ shouldHideAllText, enableInfiniteLoad }: Options): RefreshFooter => ({
  extent: 50,
  triggerDistance: 60,
  completeDuration: 400,
  enableInfiniteLoad,
  // `shouldHideAllText` silences only the loading text: that nothing is left, or that loading
  // failed, is said regardless.
  draw({ mode, noMore, hasFailed }) {
    const isLoading = mode === 'armed' && !noMore;
    return (
      <div className={style.footer}>
        <span className={style.mark}>{isLoading && <KQIndicator type="light" size="small" />}</span>
        {noMore && <span>没有更多内容了</span>}
        {hasFailed && <span>加载失败，上拉重试</span>}
        {isLoading && !shouldHideAllText && <span>正在加载中...</span>}
      </div>
    );
  },
});

import type { ReactNode } from 'preact/compat';
import { KQRefresh, type KQRefreshController } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import { OrderListAction } from '../display_main/order_display_state';
import { BottomBar, type BottomBarItem } from './bottom_bar';
import style from './stock_receipt_detail.module.css';

interface Props {
  children: ReactNode;
  list?: KQRefreshController;
  /** Whether the order's lines come in pages. */
  hasMore: boolean;
  bottomBar?: readonly BottomBarItem[];
  /** While the order is loaded anew, nothing in it can be pressed: what was done last could be done again. */
  isLoading?: boolean;
  dispatch: Dispatch;
}

/** The right pane: one order, however long, and what can be done with it. */
export function StockReceiptDetail({ children, list, hasMore, bottomBar, isLoading, dispatch }: Props) {
  const loadMore = async (own: KQRefreshController) => {
    const noMore = (await dispatch(OrderListAction.loadMoreLines())) === true;
    own.finishLoad({ noMore });
  };
  return (
    <div className={style.pane} aria-busy={isLoading || undefined}>
      <div className={style.order}>
        <KQRefresh
          refreshController={list}
          autoRefreshAfterInit={false}
          enableInfiniteLoad
          onLoadCallback={hasMore ? loadMore : undefined}
        >
          {children}
        </KQRefresh>
      </div>
      {/* Other buttons once the order is loaded anew: who taps on and on has meant the one before. */}
      {bottomBar && <BottomBar key={String(isLoading)} items={bottomBar} dispatch={dispatch} />}
    </div>
  );
}

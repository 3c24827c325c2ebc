import type { ReactNode } from 'preact/compat';
import type { KQRefreshController } from './kq_refresh_controller';
import { kqRefreshFooter } from './kq_refresh_footer';
import { kqRefreshHeader } from './kq_refresh_header';
import { RefreshView } from './refresh_view';

type Task = (controller: KQRefreshController) => unknown;

interface Props {
  /** A long list, or anything else. */
  children: ReactNode;
  /** What the list belongs to, such as an order's number: with another it begins at its top. */
  shows?: unknown;
  /** Given: it alone says when a callback is done. Without it that is when the callback's promise settles. */
  refreshController?: KQRefreshController;
  /** Without it there is no header. */
  onRefreshCallback?: Task;
  /** Without it there is no footer. */
  onLoadCallback?: Task;
  refreshHeaderBgColor?: string;
  /** Shows only the marks of header and footer. */
  shouldHideAllText?: boolean;
  /** Default: true. */
  autoRefreshAfterInit?: boolean;
  /** Loads more by itself, as long as the end of the list is in sight. */
  enableInfiniteLoad?: boolean;
}

/** A list that is pulled down to refresh it, and up to load more. It fills the room that it stands in. */
export const KQRefresh = (props: Props) => (
  <RefreshView
    controller={props.refreshController}
    onRefresh={props.onRefreshCallback}
    onLoad={props.onLoadCallback}
    header={kqRefreshHeader({
      shouldHideAllText: props.shouldHideAllText,
      bgColor: props.refreshHeaderBgColor,
    })}
    footer={kqRefreshFooter(props)}
    autoRefreshAfterInit={props.autoRefreshAfterInit}
    shows={props.shows}
  >
    {props.children}
  </RefreshView>
);

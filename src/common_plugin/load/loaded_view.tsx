import type { ReactNode } from 'preact/compat';
import { KQEmptyView, KQIndicator, KQRefresh } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import { LoadFailed } from '../widget/load_failed/load_failed';
import { type Loaded, LoadedPages } from './loaded';
import style from './loaded_view.module.css';
import { useMorePages } from './use_more_pages';

interface Props<Value> {
  /** The field of the state: `state.shift`. */
  of: Loaded<unknown, Value>;
  dispatch: Dispatch;
  children: (value: Value) => ReactNode;
  /** Holds the place of what is on its way, best in the same shape. Default: a spinning ring. */
  placeholder?: ReactNode;
  /** Stands in place of an empty list, and of nothing. */
  empty?: ReactNode;
}

/**
 * What has been loaded, or what there is to say in its place. A list in pages can be pulled down to reload it, and
 * loads more at its end.
 */
export const LoadedView = <Value,>(props: Props<Value>) => {
  const { of, dispatch } = props;
  const content = contentOf(props);
  if (!(of instanceof LoadedPages)) return content;
  return (
    <PagesView of={of} dispatch={dispatch}>
      {content}
    </PagesView>
  );
};

function contentOf<Value>({ of, dispatch, children, placeholder, empty }: Props<Value>): ReactNode {
  const { value, error, isLoading, reload } = of;
  if (value !== null && !(Array.isArray(value) && value.length === 0)) return children(value);
  if (value === null && isLoading) return placeholder ?? <Waiting />;
  if (value === null && error)
    return <LoadFailed message={error.message} onRetry={() => dispatch(reload())} />;
  return <div className={style.place}>{empty ?? <KQEmptyView assetType="search" title="暂无数据" />}</div>;
}

const Waiting = () => (
  <div className={style.waiting} role="status" aria-label="加载中">
    <KQIndicator type="light" size="large" />
  </div>
);

interface PagesProps {
  of: LoadedPages;
  dispatch: Dispatch;
  children: ReactNode;
}

const PagesView = ({ of, dispatch, children }: PagesProps) => (
  <KQRefresh {...useMorePages(of, dispatch)} shows={of.asked} onRefreshCallback={() => dispatch(of.reload())}>
    {children}
  </KQRefresh>
);

import { type ReactNode, useRef } from 'preact/compat';
import { type Loaded, LoadedView } from '@/common_plugin/load';
import { KQEmptyView, KQRefresh, KQToast } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import { wait } from '@/toolkit/wait';
import { ListItems } from './list_item_view';

/** How long a list that was pulled down waits before it asks again. */
const PAUSE = 2000;

interface Props<Row> {
  of: Loaded<unknown, Row[]>;
  dispatch: Dispatch;
  /** Stands in place of an empty list. */
  emptyText: string;
  /** What is said once it has been pulled down. */
  pulledText?: string;
  /** Draws a row, as a `ListItemView`. */
  children: (row: Row, index: number) => ReactNode;
}

/** A member's relations, or the people around him: a list to pull down. */
export function RelationList<Row>({ of, dispatch, emptyText, pulledText = '', children }: Props<Row>) {
  const box = useRef<HTMLDivElement>(null);
  const refresh = async () => {
    const anchor = box.current;
    await wait(PAUSE);
    KQToast.show(anchor, pulledText);
    await dispatch(of.reload());
  };
  return (
    <div ref={box} style={{ height: '100%' }}>
      <KQRefresh autoRefreshAfterInit={false} onRefreshCallback={refresh}>
        <LoadedView of={of} dispatch={dispatch} empty={<KQEmptyView assetType="data" title={emptyText} />}>
          {(rows) => <ListItems>{rows.map(children)}</ListItems>}
        </LoadedView>
      </KQRefresh>
    </div>
  );
}

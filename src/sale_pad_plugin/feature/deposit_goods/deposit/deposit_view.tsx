/*
 * Puts the list of deposited goods beside a pane that shows the detail page of the chosen one.
 * Both halves share one state and dispatch, while the detail page itself is handed only the good.
 */
import { LoadedView } from '@/common_plugin/load';
import { ListAndDetail } from '@/common_plugin/widget/list_and_detail/list_and_detail';
import { KQCupertinoPageScaffold, KQNavigationBar } from '@/qelkitplugins_ui';
import { PageView, type ViewProps } from '@/toolkit/page_store';
import { DepositDetailPage } from '../deposit_detail/deposit_detail_page';
import { DepositList } from './deposit_list';
import type { DepositState } from './deposit_state';

const nothing = <span />;

/**
 * The run of the choice is the key, so a new run mounts a fresh detail page; otherwise its state
 * would still hold the earlier good.
 */
export const DepositView = ({ state, dispatch }: ViewProps<DepositState>) => (
  <ListAndDetail width={450} list={<DepositList state={state} dispatch={dispatch} />}>
    <KQCupertinoPageScaffold
      backgroundColor="var(--kq-fill)"
      navigationBar={<KQNavigationBar title="寄存明细" leadingItems={[]} />}
    >
      <LoadedView of={state.chosen} dispatch={dispatch} placeholder={nothing} empty={nothing}>
        {(goods) => <PageView key={state.chosen.run} page={DepositDetailPage} args={{ goods }} />}
      </LoadedView>
    </KQCupertinoPageScaffold>
  </ListAndDetail>
);

/*
 * Lays out the page for both kinds: title, grid and the buttons below, each of which only
 * dispatches an action. The buttons stand outside LoadedView and can be pressed before the SKUs
 * are there, so the effects have to cope with that. The button that fills all appears only for a
 * kind with `full`, which stock has and prices lack.
 */
import { LoadedView } from '@/common_plugin/load';
import { KQButton, KQCupertinoPageScaffold, KQNavigationBar } from '@/qelkitplugins_ui';
import type { ViewProps } from '@/toolkit/page_store';
import { ChangeAction, type ChangeState } from './change_state';

export const ChangeView = ({ state, dispatch, slots }: ViewProps<ChangeState, 'goods'>) => (
  <KQCupertinoPageScaffold
    navigationBar={
      <KQNavigationBar title={state.kind.title} hasClose={() => dispatch(ChangeAction.close())} />
    }
    foot={
      <>
        {state.kind.full !== undefined && (
          <KQButton
            title="全部置满"
            size="large"
            type="ghost"
            expanded
            onPressed={() => dispatch(ChangeAction.fullAllStock())}
          />
        )}
        <KQButton
          title="保存"
          size="large"
          type="fill"
          expanded
          onPressed={() => dispatch(ChangeAction.saveData())}
        />
      </>
    }
  >
    <LoadedView of={state.skus} dispatch={dispatch}>
      {() => slots.goods}
    </LoadedView>
  </KQCupertinoPageScaffold>
);

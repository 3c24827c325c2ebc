/*
 * Draws the page on which the prices of an order are changed. The loaded window and the prices
 * entered so far both come from the state; each edit is dispatched as an update, and the bar at
 * the foot dispatches the submit. The total in the bar is worked out from the entered prices on
 * each render, so it follows what is typed.
 */
import { LoadedView } from '@/common_plugin/load';
import { KQCupertinoPageScaffold, KQEmptyView, KQNavigationBar } from '@/qelkitplugins_ui';
import type { ViewProps } from '@/toolkit/page_store';
import { dueNow, goodsTotal } from '@/trade_common_plugin/feature/change_price/price_change';
import { type ChangePriceState, GoodsPriceChangeAction } from './change_price_state';
import { ConfirmBar } from './confirm_bar';
import { GoodsPriceChangeComponent } from './goods_price_change_component';

export const ChangePriceView = ({ state, dispatch }: ViewProps<ChangePriceState>) => {
  const { priceWindow: window, entered } = state;
  // The foot needs a loaded value, so there is no total and no submit button until the window has
  // one.
  return (
    <KQCupertinoPageScaffold
      backgroundColor="var(--kq-fill)"
      resizeToAvoidBottomInset
      navigationBar={<KQNavigationBar title="改价" hasBack />}
      foot={
        window.value && (
          <ConfirmBar
            total={goodsTotal(window.value, entered)}
            now={dueNow(window.value)}
            onSubmit={() => dispatch(GoodsPriceChangeAction.submitChange())}
          />
        )
      }
    >
      <LoadedView
        of={window}
        dispatch={dispatch}
        empty={<KQEmptyView assetType="data" title="订单号不能为空" />}
      >
        {(value) => (
          <GoodsPriceChangeComponent
            window={value}
            entered={entered}
            onChanged={(now) => dispatch(GoodsPriceChangeAction.update(now))}
          />
        )}
      </LoadedView>
    </KQCupertinoPageScaffold>
  );
};

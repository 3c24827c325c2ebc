/*
 * Lets a clerk change the prices of an order's lines, from loading to submitting. The order number
 * from the arguments starts the load of the price window, and the view then shows the lines and a
 * confirm bar. Input goes through the `update` action into `entered`, from which the total is
 * worked out at each drawing. Submitting sends the change, has the other pages refreshed and
 * closes this one.
 */
import { LoadedView, loads } from '@/common_plugin/load';
import { QelEventBus } from '@/common_plugin/qel_event_bus';
import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { KQCupertinoPageScaffold, KQEmptyView, KQNavigationBar, KQToast } from '@/qelkitplugins_ui';
import { model, text } from '@/toolkit/model';
import { closePage } from '@/toolkit/page_container';
import {
  actionTypes,
  copyWith,
  type EffectContext,
  effectTable,
  Lifecycle,
  page,
  payload,
  reducerTable,
  type ViewProps,
} from '@/toolkit/page_store';
import { ChangePriceService } from '@/trade_common_plugin/feature/change_price/change_price_service';
import {
  type EnteredPrices,
  goodsRequest,
  goodsTotal,
  type LineChanges,
} from '@/trade_common_plugin/feature/change_price/price_change';
import { OrderDetailAction } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_action';
import { KQTradeListOrderListAction } from '@/trade_common_plugin/feature/order/widget/list/order_list_action';
import { TradeChannel } from '@/trade_common_plugin/module/channel/trade_channel';
import { ConfirmBar } from './confirm_bar';
import { GoodsPriceChangeComponent } from './goods_price_change_component';

/**
 * A missing number becomes '', which the state and the effects below test for.
 */
const Arguments = model('ChangePricePage', { orderNo: text.or('') });

/**
 * Takes the number from the state at the time of the load, so a reload asks for the same order.
 */
const priceWindow = loads('priceWindow', ({ state }: EffectContext<ChangePriceState>) =>
  ChangePriceService.queryChangePriceWindow(state.orderNo),
);

class ChangePriceState extends Arguments {
  /**
   * Runs after `super`, so `orderNo` is set by then. On the right the name means the load declared
   * above, not this field. Without a number the load stays idle and the server isn't asked.
   */
  priceWindow = this.orderNo ? priceWindow.initial() : priceWindow.idle();
  /**
   * `change` holds entries by the id of the line, so an empty object means that no line has been
   * touched.
   */
  entered: EnteredPrices<LineChanges> = { change: {}, postage: null };

  /**
   * Reads the raw arguments through the model first, so that the default for `orderNo` applies.
   */
  constructor(args: object) {
    super(Arguments.fromJson(args));
  }
}

/**
 * `update` carries the whole of the entered prices, lines and postage together, because the
 * reducer replaces them and doesn't merge.
 */
const GoodsPriceChangeAction = actionTypes('GoodsPriceChangeAction', {
  update: payload<EnteredPrices<LineChanges>>(),
  submitChange: payload(),
});

/**
 * Tells the order's detail, the list and the host's list. Errors of the host's refresh are
 * dropped, since the clerk can't do anything about them here.
 */
function showNewPrice() {
  QelEventBus.eventBus.fire(OrderDetailAction.reload());
  QelEventBus.eventBus.fire(KQTradeListOrderListAction.onRefresh());
  void TradeChannel.refreshTradeList().catch(() => {});
}

/**
 * Begins with the effects of the load; its reducers are added in the page below. Both are needed
 * for the window to be fetched and then kept in the state.
 */
const effects = effectTable<ChangePriceState>(priceWindow.effects)
  .on(Lifecycle.initState, ({ anchor, state }) => {
    void EventTracker.trackEvent('change_price_click', { eventName: '进入改价页面' });
    // The page stays open without a number, and the view shows the same words in place of the
    // lines.
    if (!state.orderNo) KQToast.show(anchor, '订单号不能为空');
  })
  .on(GoodsPriceChangeAction.submitChange, async ({ anchor, state }) => {
    const { orderNo, priceWindow: window, entered } = state;
    // Also narrows the type: `goodsRequest` needs a loaded window.
    if (!window.value) return;
    void EventTracker.trackEvent('change_price_confirm_click', { eventName: '点击确认订单改价' });
    // Worked out from the same window and entries as the total in the confirm bar, so the clerk
    // submits what is shown.
    const request = { order_no: orderNo, ...goodsRequest(window.value, entered) };
    // Also when only the reply is lost: the buyer has to pay the new price then.
    const isChanged = await ChangePriceService.queryChangePrice(request).finally(showNewPrice);
    // By the host: the page is about to close.
    if (isChanged) KQToast.showSuccess(null, '改价成功');
    else KQToast.showError(null, '改价失败');
    // Comes last, after a true or a false answer. A request that throws skips the toasts and this
    // line, so the entries remain on the screen.
    closePage(anchor);
  });

/**
 * The confirm bar depends on a loaded window, so there is nothing to submit before the prices are
 * there. The component for the lines keeps no result of its own here: it gets `entered` and hands
 * back the whole new value.
 */
const ChangePriceView = ({ state, dispatch }: ViewProps<ChangePriceState>) => {
  const { priceWindow: window, entered } = state;
  return (
    <KQCupertinoPageScaffold
      backgroundColor="var(--kq-fill)"
      resizeToAvoidBottomInset
      navigationBar={<KQNavigationBar title="改价" hasBack />}
      foot={
        window.value && (
          <ConfirmBar
            total={goodsTotal(window.value, entered)}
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

/** Changes what the buyer of an order still has to pay. */
export const ChangePricePage = page({
  // Built for each opened page from its arguments; the load and the first effect both depend on
  // the number found there.
  initState: ({ args }) => new ChangePriceState(args),
  view: ChangePriceView,
  reducers: reducerTable<ChangePriceState>(priceWindow.reducers).on(
    GoodsPriceChangeAction.update,
    (state, entered) => copyWith(state, { entered }),
  ),
  effects,
});

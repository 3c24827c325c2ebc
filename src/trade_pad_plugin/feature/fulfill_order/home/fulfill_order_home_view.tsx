/*
 * Lays out the page: the list with its search bar on one side, the open order on the other. The
 * list appears once the shop has loaded and a first request has been made, while the search bar is
 * there from the start. Input leaves as actions, and the open order is drawn from `state.order`
 * alone, so the two sides meet only in the state.
 */
import { LoadedView } from '@/common_plugin/load';
import { ListAndDetail } from '@/common_plugin/widget/list_and_detail/list_and_detail';
import { KQCupertinoPageScaffold, KQNavigationBar } from '@/qelkitplugins_ui';
import { PageView, type ViewProps } from '@/toolkit/page_store';
import { KQTradeListNavigationBarComponent } from '@/trade_common_plugin/feature/order/widget/list/bar/navigation_bar';
import { FulfillOrderDetailPage } from '../fulfill_order_detail_page';
import { FulfillHomeAction, type FulfillOrderHomeState, fulfillNoOf } from './fulfill_order_home_state';
import style from './fulfill_order_home_view.module.css';
import { FulfillOrderList } from './fulfill_order_list';

/** What is to be sent, and the open order beside it. */
export const FulfillHomeView = ({ state, dispatch }: ViewProps<FulfillOrderHomeState>) => (
  <ListAndDetail
    width={450}
    list={
      <div className={style.list}>
        <KQTradeListNavigationBarComponent
          title="订单发货"
          search={state.search}
          focusNode={state.searchFocus}
          onSearchSubmitted={(text) => dispatch(FulfillHomeAction.choose({ searchField: text || null }))}
          onSearchCanceled={() => dispatch(FulfillHomeAction.choose({ searchField: null }))}
          isBatchPrintPickTicket={state.isTicking}
          onBatchPrintPickTicketClicked={(isOn) =>
            dispatch(FulfillHomeAction.onBatchPrintPickTicketClicked(isOn))
          }
        />
        <div className={style.orders}>
          <LoadedView of={state.shop} dispatch={dispatch}>
            {(shop) => state.orders.asked && <FulfillOrderList {...{ state, dispatch, shop }} />}
          </LoadedView>
        </div>
      </div>
    }
  >
    <OpenOrder state={state} />
  </ListAndDetail>
);

function OpenOrder({ state: { order, shop, showPrintDiagnosis } }: { state: FulfillOrderHomeState }) {
  // Both no open order and a row without a number, for which `fulfillNoOf` gives '', lead to the
  // empty page below.
  const fulfillNo = order.asked && fulfillNoOf(order.asked);
  if (!fulfillNo)
    return (
      <KQCupertinoPageScaffold
        backgroundColor="var(--kq-fill)"
        navigationBar={<KQNavigationBar title="发货单详情" showLeading={false} />}
      >
        {null}
      </KQCupertinoPageScaffold>
    );
  // An order may be drawn before the shop has a value; the eye stays hidden until then.
  const args = {
    fulfillNo,
    isBesideList: true,
    showsPrivacyEye: shop.value?.privacy.showsEye ?? false,
    retail_print_diagnostic_entrance: showPrintDiagnosis,
  };
  // The key ties the detail page to the number: another order gets a fresh page, while the same
  // order, read anew with the list, keeps the one it has.
  return <PageView key={fulfillNo} page={FulfillOrderDetailPage} args={args} />;
}

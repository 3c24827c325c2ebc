import { LoadedView } from '@/common_plugin/load';
import { ListAndDetail } from '@/common_plugin/widget/list_and_detail/list_and_detail';
import { KQEmptyView } from '@/qelkitplugins_ui';
import { PageView, type ViewProps } from '@/toolkit/page_store';
import { KQTradeListComponent } from '@/trade_common_plugin/feature/order/widget/list/kq_trade_list_component';
import { KQTradeDetailComponent } from './kq_trade_detail_component';
import { miniPosItemOf } from './kq_trade_mini_pos_order_converter';
import { type KQTradeMiniPosOrderState, order, orderNoOf, orders } from './mini_home_state';

export const MiniHomeView = ({ state, dispatch }: ViewProps<KQTradeMiniPosOrderState>) => (
  <ListAndDetail
    width={478}
    list={
      <KQTradeListComponent
        of={state.orders}
        dispatch={dispatch}
        orders={orders}
        itemOf={miniPosItemOf}
        isMarked={(row) => orders.isSame(row, state.order.asked)}
        onSelectItem={(row) => !orders.isSame(row, state.order.asked) && dispatch(order.load(row))}
      />
    }
  >
    <LoadedView
      of={state.order}
      dispatch={dispatch}
      empty={<KQEmptyView assetType="data" title="暂无详情" />}
    >
      {(row) => {
        const orderNo = orderNoOf(row);
        return <PageView key={orderNo} page={KQTradeDetailComponent} args={{ orderNo }} />;
      }}
    </LoadedView>
  </ListAndDetail>
);

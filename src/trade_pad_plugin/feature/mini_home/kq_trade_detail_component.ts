/*
 * Builds the detail page of an order from a loader, a view and a set of operations.
 */
import { orderDetailPage } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_page';
import { HandleCodeManager } from '../order_template/handle_code/handle_code_manager';
import { OrderTemplateView } from '../order_template/widget/order_template_view';
import { MiniPosOrderPresenter } from './mini_pos_order_presenter';

/** The order that is open beside the list of the small device. */
export const KQTradeDetailComponent = orderDetailPage({
  view: OrderTemplateView,
  load: ({ orderNo, isOfflineData }) => MiniPosOrderPresenter.getMiniPosOrderDetail(orderNo, isOfflineData),
  // Goes to the host with an operation, such as printing, to say which order is meant.
  order: ({ orderNo }) => ({ biz: 'SALE_ORDER', orderNo }),
  operations: HandleCodeManager,
});

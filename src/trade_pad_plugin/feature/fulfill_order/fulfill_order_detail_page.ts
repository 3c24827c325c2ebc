import { FulfillOrderService } from '@/trade_common_plugin/feature/fulfill_order/fulfill_order_service';
import { orderDetailPage } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_page';
import { OrderTemplateView } from '../order_template/widget/order_template_view';

/** What is to be sent of one order; alone, or beside the list. */
export const FulfillOrderDetailPage = orderDetailPage({
  view: OrderTemplateView,
  load: ({ fulfillNo }) => FulfillOrderService.getSaleOrderDetailAPI(fulfillNo),
  order: ({ fulfillNo }) => ({ biz: 'FULFILL_ORDER', fulfillNo }),
  privacy: 'PERM_VIEW_DELIVERY_PRIVACY_INFO',
  operations: {},
});

/*
 * Configures the shared order detail page for a single shipment, looked up by its fulfillNo. The
 * same number serves to load the detail and to name the order in later operations.
 */
import { RetailLogChannel } from '@/common_plugin/service/channel/retail_log_channel';
import { FulfillOrderService } from '@/trade_common_plugin/feature/fulfill_order/fulfill_order_service';
import { orderDetailPage } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_page';
import { HandleCodeManager } from '../order_template/handle_code/handle_code_manager';
import { OrderDetailIIIComponent } from '../order_template_iii/order_detail_iii_component';

/** What is to be sent of one order; alone, or beside the list. */
export const FulfillOrderDetailPage = orderDetailPage({
  view: OrderDetailIIIComponent,
  load({ fulfillNo, isBesideList }) {
    const text = `_loadOrderDetail, fulfillNo :${fulfillNo}`;
    // Only a page beside the list logs its load. The log isn't awaited, so a slow one can't hold
    // up the detail.
    if (isBesideList) void RetailLogChannel.info('fulfill_order_home_log', text);
    return FulfillOrderService.getSaleOrderDetailAPI(fulfillNo);
  },
  order: ({ fulfillNo }) => ({ biz: 'FULFILL_ORDER', fulfillNo }),
  privacy: 'PERM_VIEW_DELIVERY_PRIVACY_INFO',
  operations: HandleCodeManager,
});

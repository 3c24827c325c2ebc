import { KQDialog, orCancel } from '@/qelkitplugins_ui';
import type { OrderOperation } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_page';
import { TradeChannel } from '@/trade_common_plugin/module/channel/trade_channel';

/** Has the host cancel the order. What has been sent already doesn't come back by that, so it asks first. */
export const orderCancel: OrderOperation = ({ state: { orderNo } }, { partExpress }) => {
  const cancel = () => TradeChannel.handle('operation?code=cancel', { biz: 'SALE_ORDER', orderNo });
  if (partExpress !== 'true') return cancel();
  return KQDialog.showNormalDialog(
    '取消订单',
    '该订单已部分发货，如果取消，已发货商品库存不会回补，是否确定取消?',
    orCancel('确定', cancel),
  );
};

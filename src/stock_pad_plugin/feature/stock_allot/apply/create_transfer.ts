import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { type Anchor, openPage } from '@/toolkit/page_container';
import { StockReceiptCreate } from '../../../common/widget/stock_receipt/create';
import type { AllotVariant } from '../allot_variants';
import { saveLastAllotConfig } from './allot_shop';
import { stockAllotOrderEditConvert } from './stock_allot_order_edit_convert';

/** Asks who sends what to whom, and opens the new transfer. The next one begins in the same way. */
export async function createTransfer(anchor: Anchor, variant: AllotVariant) {
  EventTracker.trackEvent('click_create_receipt', {
    eventName: '点击新建单据',
    eventParam: { bizType: 'stockAllot' },
  });
  const orderDetail = await StockReceiptCreate.create(anchor, stockAllotOrderEditConvert(variant));
  if (!orderDetail) return;
  // Without it, only the next one begins differently.
  void saveLastAllotConfig(orderDetail).catch(() => {});
  await openPage(anchor, variant.editRoute, { orderDetail });
}

/*
 * Builds the stock check editor out of the shared receipt page, the conversions for checks, and
 * the effects for tracking and templates.
 */
import { StockReceiptSubmitTracker } from '@/stock_common_plugin/common/utils/event_tracker/event_tracker';
import { SupplyReceiptAddGoodsTracker } from '@/stock_common_plugin/common/utils/event_tracker/supply_receipt_add_goods_track';
import { effectTable, Lifecycle } from '@/toolkit/page_store';
import { orderEditPage } from '../../common/widget/stock_receipt/edit_main';
import type { CheckEditState } from './check_order';
import { templateEffects } from './select_template';
import { StockCheckConvert } from './stock_check_convert';

const trackingEffects = effectTable<CheckEditState>().on(Lifecycle.initState, () => {
  // These trackers live outside the page's state: what is set here outlasts the page until
  // something sets it anew.
  Object.assign(SupplyReceiptAddGoodsTracker, { receiptAddType: 'scan', itemAmount: 1000 });
  StockReceiptSubmitTracker.markValue((receipt) => {
    receipt.subBiz = 'daily';
  });
});

export const StockCheckOrderEditMainPage = orderEditPage(
  StockCheckConvert,
  effectTable<CheckEditState>(trackingEffects, templateEffects),
);

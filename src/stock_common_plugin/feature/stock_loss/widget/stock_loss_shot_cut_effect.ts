/*
 * Turns one goods, a reason and an amount into an order with a single line, and sends it through
 * the service for other outgoing stock, aimed at the API for losses. Amount and reason are checked
 * before anything is sent; as the method is async, a missing one rejects the promise. Reporting
 * the outcome for tracking is a separate call.
 */
import type { OpenRequests } from '@/common_plugin/service/open_requests';
import { ServiceError } from '@/qel_net_plugin';
import type { Id } from '@/toolkit/model';
import { SupplyReceiptShotcutTracker } from '../../../common/utils/event_tracker/supply_receipt_shotcut_tracker';
import { StockOutOrderGoods } from '../../inout/model/stock_out_order_goods';
import { LOSS_OUT_API, StockOtherOutService } from '../../other_out/service/other_out_service';
import type { Goods } from '../../product/model/goods';

/** Reports some of one goods lost, in a single step. */
export const StockLossShotCutEffect = {
  /** `amount` is in thousandths of the unit. */
  async stockLossCommit(
    goods: Goods,
    customType: Id | null,
    check: boolean,
    amount: number,
    openRequests?: OpenRequests,
  ) {
    // The least that passes is 1, which is 0.001 of the unit.
    if (amount < 1) throw new ServiceError({ message: '报损数量不能为0' });
    if (customType === null) throw new ServiceError({ message: '报损原因必填' });
    const line = new StockOutOrderGoods({ skuId: goods.skuId });
    line.appStockOutAmount = amount;
    return StockOtherOutService.createOrder(
      { customType, check, items: [line], openRequests },
      { api: LOSS_OUT_API },
    );
  },

  trackSubmit: (success: boolean, { error = null }: { error?: string | null } = {}) =>
    SupplyReceiptShotcutTracker.stockDetailShotcutSubmit('lossOut', success, error),
};

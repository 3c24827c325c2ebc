import { callServer } from '@/qel_net_plugin';
import { writeJson } from '@/toolkit/host_link';
import { any } from '@/toolkit/model';

export const StockAllotService = {
  /** A manager approves a transfer, or refuses it and says why. */
  reviewAllotOrder: (billNo: string, is_ok: boolean, refusedReason: string | null = null) =>
    callServer(
      'korvex.retail.stock.biz.stockallot.api/1.0.0/check',
      { biz_bill_nos: writeJson([billNo]), is_ok, refused_reason: refusedReason || null },
      (result) => any.required.read(result, 'review'),
    ),

  closeOrder: (biz_bill_no: string) =>
    callServer('korvex.retail.stock.biz.stockallot.api/1.0.0/close', { biz_bill_no }, () => {}),
};

import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { sendOnce, stillOpen } from '@/common_plugin/service/send_once';
import { askUntilDone } from '@/common_plugin/utils/ask_until_done';
import { GoodsManageService } from '@/goods_common_plugin/common/service/goods_manage_service';
import {
  StockLossItem,
  StockLossOperator,
  StockLossRequest,
  type StockLossResponse,
  StockLossResultQuery,
  StockLossSku,
  StockLossSkuResult,
} from '@/goods_common_plugin/feature/goods_manager/model/stock_loss_model';
import type { LossStockReason } from '@/goods_common_plugin/feature/shop_sellable_stock/definition/loss_stock_reason';
import { ServiceError } from '@/qel_net_plugin';
import { type Id, parseInteger } from '@/toolkit/model';
import { buildLossBizRequestId } from './loss_request_id';

interface Loss {
  readonly itemId: Id;
  readonly skuId: Id;
  /** In the unit itself. */
  readonly quantity: string;
  readonly reasons: readonly LossStockReason[];
}

async function requestOf({ itemId, skuId, quantity, reasons }: Loss, bizRequestId: string) {
  const nickName = await RetailAccount.nickName();
  const userId = parseInteger(await RetailAccount.accountId());
  const source = await RetailAccount.retailSource();
  const sku = new StockLossSku({
    skuId,
    lossQty: quantity,
    reasonCode: reasons.map(({ code }) => code).join(','),
    reasonText: reasons.map(({ text }) => text).join(','),
  });
  return new StockLossRequest({
    bizRequestId,
    operator: new StockLossOperator({ userId: userId ?? 0, nickName: nickName ?? '', source }),
    items: [new StockLossItem({ itemId, skus: [sku] })],
  });
}

const TOO_LATE = '处理超时，请稍后再试';

/** Asks for a report that the server has taken up until all of it is decided. */
async function pollLossResult(taken: StockLossResponse): Promise<StockLossResponse> {
  const { bizRequestId, unknownSkuList: skuList } = taken;
  if (!skuList?.length) return taken;
  if (!bizRequestId) throw new ServiceError({ message: TOO_LATE });
  const query = new StockLossResultQuery({ bizRequestId, skuList });
  return askUntilDone(
    async () => {
      const now = await GoodsManageService.queryStockLossResult(query);
      return now.unknownSkuList?.length ? undefined : now;
    },
    { pause: 1000, within: 10_000, giveUp: TOO_LATE },
  );
}

/** Whether a report that nobody has answered was booked; undefined as long as it is open. */
async function isBooked({ itemId, skuId }: Loss, bizRequestId: string) {
  const skuList = [new StockLossSkuResult({ itemId, skuId })];
  const query = new StockLossResultQuery({ bizRequestId, skuList });
  const { successCount, failCount } = await GoodsManageService.queryStockLossResult(query);
  return successCount ? true : failCount ? false : undefined;
}

/**
 * Reports a loss, and waits until it is booked; gives the reason when it is refused, else null. When nobody knows yet,
 * it fails, and the same loss again is the same report: `takenUp` has those that only need to be asked for.
 */
export async function reportLoss(
  loss: Loss,
  takenUp: Map<string, StockLossResponse>,
): Promise<string | null> {
  const { failedSkuList } = await sendOnce(
    loss,
    async (number) => {
      const taken =
        takenUp.get(number) ?? (await GoodsManageService.submitStockLoss(await requestOf(loss, number)));
      // Where the server gives no number to ask by, the same report goes to it again.
      if (taken.bizRequestId) takenUp.set(number, taken);
      const decided = await pollLossResult(taken).catch(stillOpen);
      takenUp.delete(number);
      return decided;
    },
    {
      makeNumber: () => buildLossBizRequestId(loss.itemId, loss.skuId),
      creates: 'loss',
      findOut: (number) => isBooked(loss, takenUp.get(number)?.bizRequestId ?? number),
    },
  );
  const failed = failedSkuList?.[0];
  return failed ? (failed.failedReason ?? failed.message) || '报损失败' : null;
}

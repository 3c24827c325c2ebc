import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import type { OpenRequests } from '@/common_plugin/service/open_requests';
import { ServiceError } from '@/qel_net_plugin';
import { StockAbilityCode } from '../../../../common/definition/stock_ability_code';
import { SupplyReceiptShotcutTracker } from '../../../../common/utils/event_tracker/supply_receipt_shotcut_tracker';
import { StockGoodsUnvailable } from '../../../product/model/stock_goods_unvailable';
import { GoodsSkuService } from '../../../select_goods/service/select_goods_service';
import { StockCheckType } from '../../model/check_enum';
import { CheckOrderGoods } from '../../model/check_goods';
import { CheckOrder } from '../../model/check_order';
import { CheckService } from '../../service/check_service';

/** Why a goods cannot be counted in a single step; empty when it can. */
const problemOf = (line: CheckOrderGoods | undefined) =>
  line ? StockGoodsUnvailable.shortcutUnavailableText(line) : '商品信息不能为空';

const refuseIf = (message: string) => {
  if (message) throw new ServiceError({ message });
};

/** Counts one goods and finishes the check, in a single step. */
export const StockCheckShotCutEffect = {
  newOrder: () =>
    new CheckOrder({ type: StockCheckType.daily, businessTime: Date.now(), stockCheckItems: [] }),

  problemOf,

  async queryProductDetail(skuNo: string): Promise<CheckOrderGoods> {
    const abilityCode = StockAbilityCode.stockCheck;
    return CheckOrderGoods.convertFromSku(await GoodsSkuService.querySkuDetail(skuNo, { abilityCode }));
  },

  /** Gives the number of the check. The order keeps it, so that a second try goes on with the same check. */
  async stockCheckBatchCommit(order: CheckOrder, openRequests?: OpenRequests): Promise<string> {
    const lines = order.stockCheckItems ?? [];
    refuseIf(problemOf(lines[0]));
    const warehouseId = await RetailAccount.getLpnId();
    refuseIf(warehouseId === null ? '门店/仓库信息不能为空' : '');
    return CheckService.commitCheckOrder(order, lines, { isFinished: true, warehouseId, openRequests });
  },

  trackSubmit: (success: boolean, { error = null }: { error?: string | null } = {}) =>
    SupplyReceiptShotcutTracker.stockDetailShotcutSubmit('stockCheck', success, error),
};

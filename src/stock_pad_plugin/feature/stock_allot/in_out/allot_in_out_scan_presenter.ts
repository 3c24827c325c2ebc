/*
 * Turns scans into counted lines of a transfer that is being sent or received. It narrows what a
 * search finds to the transfer's own goods, refuses those that are locked or tagged as
 * unavailable, makes new lines from the loaded ones and counts by the side's rules. Subclasses
 * must bring `rules` and can override `begin` to decide with what amount a line starts.
 */
import { ServiceError } from '@/qel_net_plugin';
import { StockAbilityCode } from '@/stock_common_plugin/common/definition/stock_ability_code';
import { StockGoodsAttribute } from '@/stock_common_plugin/common/definition/stock_goods_attribute';
import type { Goods } from '@/stock_common_plugin/feature/product/model/goods';
import type { StockSkuOrderInfo } from '@/stock_common_plugin/feature/stock/model/stock_sku_order_info';
import type { AllotInOutGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_in_out_goods';
import type { EffectContext } from '@/toolkit/page_store';
import { countAndTell } from '../../../common/in_out_edit/count_and_tell';
import type { InOutRules } from '../../../common/in_out_edit/in_out_rules';
import { InoutScanPresenter } from '../../../common/widget/stock_receipt/scan/inout_scan_presenter';
import type { AllotInOutOrder } from './allot_in_out_order';

const { baseInfo, stock, stockLock, shelfLifeWarning, deliveryPrice } = StockGoodsAttribute;

/** Scans on a transfer that is sent or received: only its own goods count. */
export abstract class AllotInOutScanPresenter<Line extends AllotInOutGoods> extends InoutScanPresenter<
  AllotInOutOrder<Line>
> {
  protected readonly abilityCode = StockAbilityCode.stockAllot;
  protected readonly scanType = { orderType: 101, detailType: 45 };
  protected override readonly attributes = [baseInfo, stock, stockLock, shelfLifeWarning, deliveryPrice];
  protected abstract readonly rules: InOutRules<Line>;

  /**
   * Gives the sender's warehouse in both directions, also while the goods are being received.
   */
  protected getLpnId({ detail }: AllotInOutOrder<Line>) {
    return detail.orderDetail.fromLpnId;
  }

  protected override filterSkuList(found: StockSkuOrderInfo[], { originalItems }: AllotInOutOrder<Line>) {
    return found.filter(({ skuInfo }) => originalItems.some(({ skuId }) => skuId === skuInfo.skuId));
  }

  /** Takes the line from the transfer, as it is before its first scan. */
  protected async createLine({ skuId }: Goods, order: AllotInOutOrder<Line>): Promise<Line> {
    const line = order.originalItems.find((one) => one.skuId === skuId);
    if (!line) throw new ServiceError({ message: '该商品在单据中不存在' });
    // `begin` writes into the line it gets, while `originalItems` is read again by later scans, so
    // it is handed the result of `copy()`.
    return this.begin(line.copy(), order);
  }

  /**
   * The line starts at 0, so the scans alone make up its amount: of 5 sent, the first scan counts
   * from 0 and not from 5.
   */
  protected begin(line: Line, _order: AllotInOutOrder<Line>): Line {
    return Object.assign(line, { appAmount: 0 });
  }

  protected override checkItemInOrder(
    sku: Goods,
    code: string | null,
    context: EffectContext<AllotInOutOrder<Line>>,
  ) {
    // A running stocktaking goes before the general tag, and its text names the side, as in
    // '无法入库'. Either one throws, so the inherited check is not reached.
    const refusal = sku.skuLock ? `该商品盘点中，无法${this.rules.way}` : sku.unavailableTag;
    if (refusal) throw new ServiceError({ message: refusal });
    return super.checkItemInOrder(sku, code, context);
  }

  protected onResult(
    line: Line,
    code: string | null,
    context: EffectContext<AllotInOutOrder<Line>>,
  ): boolean {
    return !!countAndTell(line, code, context, this.rules).added;
  }
}

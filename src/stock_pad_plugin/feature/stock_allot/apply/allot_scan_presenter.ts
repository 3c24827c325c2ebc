/*
 * Turns a scan into an amount on a line of the application. takeHits sifts what the scan found and
 * refuses by throwing a ServiceError, createLine builds a line with its stock, and onResult raises
 * applyNum up to the limit. The base class InoutScanPresenter is given these steps as overrides;
 * the state they work on comes in with each call.
 */
import { ServiceError } from '@/qel_net_plugin';
import { KQToast } from '@/qelkitplugins_ui';
import { StockAbilityCode } from '@/stock_common_plugin/common/definition/stock_ability_code';
import { StockGoodsAttribute } from '@/stock_common_plugin/common/definition/stock_goods_attribute';
import { MAX_AMOUNT } from '@/stock_common_plugin/common/model/stock_numeric_constraint';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { Goods } from '@/stock_common_plugin/feature/product/model/goods';
import type { StockSkuOrderInfo } from '@/stock_common_plugin/feature/stock/model/stock_sku_order_info';
import { AllotApplyGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_apply_goods';
import type { EffectContext } from '@/toolkit/page_store';
import { queryLineStock, requireStock } from '../../../common/widget/stock_receipt/line_stock';
import { isOneGoods, openKinds } from '../../../common/widget/stock_receipt/scan/choose_scanned';
import { InoutScanPresenter } from '../../../common/widget/stock_receipt/scan/inout_scan_presenter';
import { type AllotEditOrder, lacksPriceType } from './allot_edit_order';

const { toAmountStr } = StockNumberConvert;

/** Scans on an application: each asks for one more, as far as the sender has it. Serial numbers mean nothing to it. */
export class AllotScanPresenter extends InoutScanPresenter<AllotEditOrder> {
  protected readonly abilityCode = StockAbilityCode.stockAllot;
  protected readonly scanType = { orderType: 0, detailType: 0 };
  protected override readonly attributes = [
    StockGoodsAttribute.baseInfo,
    StockGoodsAttribute.stock,
    StockGoodsAttribute.stockLock,
    StockGoodsAttribute.shelfLifeWarning,
    StockGoodsAttribute.deliveryPrice,
  ];
  protected override readonly keepsUncounted = false;

  protected getLpnId({ detail }: AllotEditOrder) {
    return detail.fromLpnId;
  }
  protected override getBizBillNo() {
    return null;
  }

  protected override takeHits(found: StockSkuOrderInfo[], order: AllotEditOrder) {
    const message = lacksPriceType(order);
    if (message) throw new ServiceError({ message });
    // Hits with lot information stand for single pieces or lots, which an application can't name.
    const goods = found.filter(({ stockLotInfo }) => !stockLotInfo);
    // A lone hit of that sort gets the message that says which codes do work. An empty result
    // passes both checks and is returned as an empty list.
    if (found.length === 1 && goods.length === 0) throw new ServiceError({ message: '仅支持sku码/spu码' });
    if (found.length > 0 && (goods.length === 0 || !isOneGoods(goods)))
      throw new ServiceError({ message: '扫码异常' });
    return goods;
  }

  protected override async chooseSku(
    found: StockSkuOrderInfo[],
    _: string,
    context: EffectContext<AllotEditOrder>,
  ) {
    openKinds(context, found);
    // No sku is settled here: the choice among the kinds is left to what openKinds has opened.
    return null;
  }

  protected override preCheckItemValid(
    { skuInfo }: StockSkuOrderInfo,
    _: string,
    context: EffectContext<AllotEditOrder>,
  ) {
    return this.checkItemInOrder(skuInfo, null, context);
  }

  protected async createLine(sku: Goods, order: AllotEditOrder) {
    // The map may have no entry for the sku, so requireStock gets undefined in that case.
    const stock = (await queryLineStock(order, [sku.skuId])).get(sku.skuId);
    return AllotApplyGoods.fromSkuInfo(sku, requireStock(stock));
  }

  protected onResult(
    line: AllotApplyGoods,
    _: string | null,
    { anchor, state }: EffectContext<AllotEditOrder>,
  ) {
    // The sender's stock is counted in stock units.
    const there = (line.appStockInfo?.outRemainStock ?? 0) / line.unitTimes;
    // An outRemainStock of 30000 with unitTimes 12 gives 2500, that is 2.5 order units. Missing
    // stock counts as 0, so the scan is refused unless goods may be asked for without stock.
    const limit = state.shop.canAllotNoStock ? MAX_AMOUNT : Math.min(MAX_AMOUNT, there);
    // A line can already be above the limit. Without this check the minimum below would lower its
    // amount instead of raising it.
    if (line.applyNum >= limit) {
      KQToast.showError(anchor, '商品数量已达到最大库存值');
      return false;
    }
    // One scan adds 1000, which is one unit, or only what is left: from 2000 with a limit of 2500
    // it goes to 2500, and the toast reports the 500.
    const amount = Math.min(line.applyNum + 1000, limit);
    KQToast.showSuccess(anchor, `扫码成功，数量+${toAmountStr(amount - line.applyNum)}`);
    // Set after the toast, which needs the old amount for the difference.
    line.applyNum = amount;
    return true;
  }
}

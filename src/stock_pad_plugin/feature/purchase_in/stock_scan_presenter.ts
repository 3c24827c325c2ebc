/*
 * Turns a scanned SKU into a line of a purchase receipt and counts it. createLine makes a line
 * with amount 0, and onResult adds one unit or refuses with a toast. Orders that receive a
 * purchase order take unit and price from it, while the others use the SKU and its stock info.
 */
import { KQToast } from '@/qelkitplugins_ui';
import { StockAbilityCode } from '@/stock_common_plugin/common/definition/stock_ability_code';
import { MAX_AMOUNT } from '@/stock_common_plugin/common/model/stock_numeric_constraint';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { Goods } from '@/stock_common_plugin/feature/product/model/goods';
import { PurchaseInOrderGoods } from '@/stock_common_plugin/feature/purchase_in/model/purchase_in_order_goods';
import type { EffectContext } from '@/toolkit/page_store';
import { queryLineStock } from '../../common/widget/stock_receipt/line_stock';
import { InoutScanPresenter } from '../../common/widget/stock_receipt/scan/inout_scan_presenter';
import { isRelatedOrder, type PurchaseInOrder } from './purchase_in_order';
import { queryPurchasedGoods } from './request_order_goods';
import { whyNotCounted } from './widget/goods_amount_cell';

/** What was taken out comes back at the price of the purchase. A saved order may not say which delivery it is of. */
async function purchasedLine({ skuId }: Goods, { originalItems, detail, shop }: PurchaseInOrder) {
  // The line as it was saved comes first. It is copied, because createLine sets the amount to 0
  // and originalItems must keep the loaded one for the save. With neither a saved line nor a
  // parentOrderNo the result is undefined.
  const saved = originalItems.find((line) => line.skuId === skuId);
  if (saved || !detail.parentOrderNo) return saved?.copy();
  const announced = await queryPurchasedGoods(detail.parentOrderNo, shop);
  return announced.find((line) => line.skuId === skuId);
}

export class StockScanPresenter extends InoutScanPresenter<PurchaseInOrder> {
  protected readonly abilityCode = StockAbilityCode.purchaseIndependentAbility;
  protected readonly scanType = { detailType: 21, orderType: 0 };

  protected getLpnId({ shop }: PurchaseInOrder) {
    return shop.warehouseId;
  }

  /** What comes in for a purchase order must be in that. */
  protected override getBizBillNo({ detail }: PurchaseInOrder) {
    return detail.sourceOrderNo;
  }

  /**
   * Starts at 0 in both branches, since onResult adds the scanned unit; a purchased line would
   * otherwise bring its announced amount along.
   */
  protected async createLine(sku: Goods, order: PurchaseInOrder) {
    const purchased = isRelatedOrder(order) ? await purchasedLine(sku, order) : undefined;
    if (purchased) return Object.assign(purchased, { appAmount: 0 });

    const line = PurchaseInOrderGoods.fromSkuInfo(sku);
    // The stock info fills gaps in the scan reply, and may be null, in which case the values of
    // the SKU remain.
    const info = (await queryLineStock(order, [sku.skuId])).get(sku.skuId) ?? null;
    // A related order gets no default price, so the price is not made up where the purchase has
    // not supplied one.
    if (!isRelatedOrder(order)) line.setupPurchasePriceDefaultValue(info);
    return Object.assign(line, {
      appStockInfo: info,
      spuId: line.spuId ?? info?.spuId ?? null,
      isShelfLifeWarning: info?.isShelfLifeWarning ?? line.isShelfLifeWarning,
      appAmount: 0,
    });
  }

  protected onResult(
    line: PurchaseInOrderGoods,
    _: string | null,
    { anchor }: EffectContext<PurchaseInOrder>,
  ) {
    // Checked before adding, because the cap below would leave a full line unchanged and still
    // report success.
    const isFull = line.appAmount >= MAX_AMOUNT;
    const refused =
      whyNotCounted(line) ??
      (isFull ? `商品数量不能大于${StockNumberConvert.decimalText(MAX_AMOUNT)}` : null);
    if (refused) {
      KQToast.showError(anchor, refused);
      return false;
    }
    line.appAmount = Math.min(line.appAmount + 1000, MAX_AMOUNT);
    KQToast.showSuccess(anchor, '扫码成功，数量+1');
    return true;
  }
}

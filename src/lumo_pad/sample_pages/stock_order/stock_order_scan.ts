/*
 * Turns scanned goods into lines of the stock-out order. `createLine` prepares a line with its
 * stock and an amount of zero, and `onResult` then books a scan on a line and answers whether it
 * was taken.
 */
import { KQToast } from '@/qelkitplugins_ui';
import { StockAbilityCode } from '@/stock_common_plugin/common/definition/stock_ability_code';
import { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import type { Goods } from '@/stock_common_plugin/feature/product/model/goods';
import { ParaSelect, StockInfoService } from '@/stock_common_plugin/feature/stock/service/stock_info_service';
import type { OrderEditState } from '@/stock_pad_plugin/common/widget/stock_receipt/edit_main';
import { InoutScanPresenter } from '@/stock_pad_plugin/common/widget/stock_receipt/scan/inout_scan_presenter';
import type { EffectContext } from '@/toolkit/page_store';
import type { StockOrder } from './stock_order_kind';

const { goods, outStock, inStock, salePrice } = ParaSelect;

export class StockOrderScanPresenter extends InoutScanPresenter<StockOrder, StockOutOrderGoods> {
  protected readonly abilityCode = StockAbilityCode.stockOut;
  protected readonly scanType = { detailType: 49, orderType: 0 };

  protected getLpnId({ shop }: StockOrder) {
    return shop.warehouseId;
  }

  protected async createLine(sku: Goods) {
    const line = StockOutOrderGoods.fromSkuInfo(sku);
    const paras = [goods, outStock, inStock, salePrice];
    const stock = await StockInfoService.queryGoodsInStockInfoMap([sku.skuId], paras);
    // A sku that the answer does not hold gets null as its stock info.
    line.appStockInfo = stock.get(sku.skuId) ?? null;
    // Starts at zero because `onResult` adds the unit; starting at 1000 would count the first scan
    // twice.
    line.appAmount = 0;
    return line;
  }

  protected onResult(
    line: StockOutOrderGoods,
    code: string | null,
    { anchor }: EffectContext<OrderEditState>,
  ) {
    if (code) {
      // A serial number is listed once, and a repeated scan still counts as taken. The amount is
      // not raised here.
      if (!line.appSerialNos.includes(code)) line.appSerialNos = [...line.appSerialNos, code];
      return true;
    }
    // Checked before adding, so the amount never passes the limit here. With 1500 available, the
    // first scan gives 1000, and the second would need 2000 and is turned down.
    if (line.appAmount + 1000 > line.appCanOutAmount) {
      KQToast.showError(anchor, '库存不足，无法出库');
      return false;
    }
    line.appAmount += 1000;
    KQToast.showSuccess(anchor, '扫码成功，数量+1');
    return true;
  }
}

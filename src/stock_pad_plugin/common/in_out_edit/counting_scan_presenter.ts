import {
  countedByLots,
  type StockInOutOrderGoods,
} from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_goods';
import type { Goods } from '@/stock_common_plugin/feature/product/model/goods';
import type { EffectContext } from '@/toolkit/page_store';
import { InoutScanPresenter } from '../widget/stock_receipt/scan/inout_scan_presenter';
import { countAndTell } from './count_and_tell';
import type { InOutOrder } from './in_out_order';
import type { InOutRules } from './in_out_rules';

interface ScannedLineModel<Line> {
  new (values: Goods): Line;
  fromSkuInfo<Own>(this: new (values: Goods) => Own, goods: Goods): Own;
}

/** Scans on orders into and out of stock: each counts one more, as far as the rules of the order allow. */
export abstract class CountingScanPresenter<Line extends StockInOutOrderGoods> extends InoutScanPresenter<
  InOutOrder<Line>
> {
  protected abstract readonly rules: InOutRules<Line>;
  protected abstract readonly lineModel: ScannedLineModel<Line>;

  protected getLpnId({ shop }: InOutOrder<Line>) {
    return shop.warehouseId;
  }

  protected async createLine(sku: Goods, order: InOutOrder<Line>): Promise<Line> {
    const line = countedByLots(this.lineModel.fromSkuInfo(sku));
    const info = (await order.tileStock.ask(order, [sku.skuId])).get(sku.skuId) ?? null;
    return Object.assign(line, {
      // The scan itself has said how much there is.
      appStockInfo: info ?? line.appStockInfo,
      isShelfLifeWarning: info?.isShelfLifeWarning ?? line.isShelfLifeWarning,
      shelfLifeDays: info?.shelfLifeDays ?? null,
      appAmount: 0,
    });
  }

  protected onResult(
    line: Line,
    code: string | null,
    context: EffectContext<InOutOrder<Line>>,
    sku: Goods,
  ): boolean {
    // A saved line can lack it.
    line.appStockInfo ??= this.lineModel.fromSkuInfo<Line>(sku).appStockInfo;
    const { added, isKnown = false } = countAndTell(line, code, context, this.rules);
    return !!added || isKnown;
  }
}

import { KQToast } from '@/qelkitplugins_ui';
import {
  countedByLots,
  type StockInOutOrderGoods,
} from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_goods';
import type { Goods } from '@/stock_common_plugin/feature/product/model/goods';
import type { EffectContext } from '@/toolkit/page_store';
import { queryLineStock } from '../widget/stock_receipt/line_stock';
import { InoutScanPresenter } from '../widget/stock_receipt/scan/inout_scan_presenter';
import { type CountedScan, countScan, serialNosOfOthers } from './count_scan';
import type { InOutOrder } from './in_out_order';
import type { InOutRules } from './in_out_rules';

interface ScannedLineModel<Line> {
  new (values: Goods): Line;
  fromSkuInfo<Own>(this: new (values: Goods) => Own, goods: Goods): Own;
}

/** Scans on orders into and out of stock: each counts one more, as far as the rules of the order allow. */
export abstract class CountingScanPresenter<Line extends StockInOutOrderGoods> extends InoutScanPresenter<
  InOutOrder<Line>,
  Line
> {
  protected abstract readonly rules: InOutRules<Line>;
  protected abstract readonly lineModel: ScannedLineModel<Line>;

  protected getLpnId({ shop }: InOutOrder<Line>) {
    return shop.warehouseId;
  }

  protected async createLine(sku: Goods, order: InOutOrder<Line>): Promise<Line> {
    const line = countedByLots(this.lineModel.fromSkuInfo(sku));
    const info = (await queryLineStock(order, [sku.skuId])).get(sku.skuId) ?? null;
    return Object.assign(line, {
      appStockInfo: info,
      isShelfLifeWarning: info?.isShelfLifeWarning ?? line.isShelfLifeWarning,
      shelfLifeDays: info?.shelfLifeDays ?? null,
      appAmount: 0,
    });
  }

  protected onResult(
    line: Line,
    code: string | null,
    { anchor, state }: EffectContext<InOutOrder<Line>>,
  ): boolean {
    const isElsewhere = !!code && serialNosOfOthers(line, state.goodsList).includes(code);
    const {
      added,
      refused,
      isKnown = false,
    }: CountedScan = isElsewhere
      ? { refused: '唯一码已存在，无需重复添加' }
      : countScan(line, code, this.rules);
    if (added) KQToast.showSuccess(anchor, `扫码成功，数量+${added}`);
    else KQToast.showError(anchor, refused ?? '');
    return !!added || isKnown;
  }
}

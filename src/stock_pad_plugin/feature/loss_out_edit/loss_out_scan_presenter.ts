/*
 * Fits the shared stock scanning to loss reports by putting in the loss rules and turning away
 * goods with serial numbers or lot codes.
 */
import { KQToast } from '@/qelkitplugins_ui';
import type { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import type { Goods } from '@/stock_common_plugin/feature/product/model/goods';
import type { EffectContext } from '@/toolkit/page_store';
import type { InOutOrder } from '../../common/in_out_edit/in_out_order';
import { StockScanPresenter } from '../other_out_edit/stock_scan_presenter';
import { lossOutRules } from './loss_out_rules';

export class LossOutScanPresenter extends StockScanPresenter {
  protected override readonly rules = lossOutRules;

  /**
   * The refusal is handed back as text, whatever the code was; the one for lot codes below shows
   * its own toast.
   */
  protected override handleUniqueCode() {
    return '报损不支持唯一码商品';
  }

  /**
   * Lot code goods end here with false and never reach the base class, which handles the other
   * lines.
   */
  protected override onResult(
    line: StockOutOrderGoods,
    code: string | null,
    context: EffectContext<InOutOrder<StockOutOrderGoods>>,
    sku: Goods,
  ) {
    if (!line.isLotCodeItem) return super.onResult(line, code, context, sku);
    KQToast.showError(context.anchor, '不支持批号商品');
    return false;
  }
}

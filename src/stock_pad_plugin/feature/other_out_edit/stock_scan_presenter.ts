/*
 * Sets up the shared counting scan for other stock-out orders, adding no steps of its own: it
 * supplies the ability, scan type, rules and line model that the base class works with.
 */
import { StockAbilityCode } from '@/stock_common_plugin/common/definition/stock_ability_code';
import { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import { CountingScanPresenter } from '../../common/in_out_edit/counting_scan_presenter';
import { otherOutRules } from './other_out_rules';

export class StockScanPresenter extends CountingScanPresenter<StockOutOrderGoods> {
  protected readonly abilityCode = StockAbilityCode.stockOut;
  /** Not the kind that the server gives these orders. */
  protected readonly scanType = { detailType: 49, orderType: 0 };
  protected readonly rules = otherOutRules;
  protected readonly lineModel = StockOutOrderGoods;
}

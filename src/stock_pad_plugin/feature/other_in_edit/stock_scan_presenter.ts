/*
 * Sets up the shared counting scanner for stock-in orders. It adds no logic of its own: the base
 * class works from the ability, scan type, rules and line model given here.
 */
import { StockAbilityCode } from '@/stock_common_plugin/common/definition/stock_ability_code';
import { StockInOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_in_order_goods';
import { CountingScanPresenter } from '../../common/in_out_edit/counting_scan_presenter';
import { otherInRules } from './other_in_rules';

export class StockScanPresenter extends CountingScanPresenter<StockInOrderGoods> {
  protected readonly abilityCode = StockAbilityCode.stockManageAbility;
  protected readonly scanType = { detailType: 24, orderType: 0 };
  protected readonly rules = otherInRules;
  protected readonly lineModel = StockInOrderGoods;
}

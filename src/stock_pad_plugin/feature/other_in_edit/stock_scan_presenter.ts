import { StockAbilityCode } from '@/stock_common_plugin/common/definition/stock_ability_code';
import { StockInOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_in_order_goods';
import { InOutScanPresenter } from '../../common/in_out_edit/in_out_scan_presenter';
import { otherInRules } from './other_in_rules';

export class StockScanPresenter extends InOutScanPresenter<StockInOrderGoods> {
  protected readonly abilityCode = StockAbilityCode.stockManageAbility;
  protected readonly scanType = { detailType: 24, orderType: 0 };
  protected readonly rules = otherInRules;
  protected readonly lineModel = StockInOrderGoods;
}

import { type Id, id, int, listOf, model, text } from '@/toolkit/model';
import { PrintRuleTypeEnum } from '../definition/print_rule_enums';
import { PrinterInfo } from './print_rule_response';

/** Tells a rule from all others: two of different types can have the same id. */
export const ruleKey = ({ type, id }: { type: number; id: Id }) => `${type}/${id}`;

/** A rule in the list of all. */
export class PrintRuleItemData extends model('PrintRuleItemData', {
  printerInfos: listOf(() => PrinterInfo),
  name: text.or(''),
  id: id.required,
  /** A `PrintRuleTypeEnum`. */
  type: int.required,
  /** The rule that it belongs to; 0 for none. */
  pid: id.or(0),
  scene: text.or(''),
  isDefault: int.or(0),
}) {
  private _isTopRule(type: PrintRuleTypeEnum) {
    return this.type === type && this.pid === 0;
  }
  get isV2DefaultRule() {
    return this._isTopRule(PrintRuleTypeEnum.RECEIPT) && this.isDefault === 0;
  }
  get isV3DefaultRule() {
    return this._isTopRule(PrintRuleTypeEnum.RECEIPT) && this.isDefault === 1;
  }
  get isV3AggregationRule() {
    return this._isTopRule(PrintRuleTypeEnum.AGGREGATION_RECEIPT);
  }
}

import { MapExt } from '@/common_plugin/utils/map_ext';
import {
  bool,
  codeOf,
  id,
  idOrText,
  int,
  list,
  listOf,
  type ModelBase,
  type ModelType,
  model,
  modelOf,
  type Rule,
  rule,
  text,
} from '@/toolkit/model';
import type {
  PrintRuleDataRelItemTypeEnum,
  PrintTimeEnum,
  RelInfoType,
  SeparateTypeEnum,
  SplitPrintTypeEnum,
  SubTemplateTypeEnum,
} from '../definition/print_rule_enums';
import { PrintRuleTypeEnum } from '../definition/print_rule_enums';
import type { PrintSourcesEnum } from '../definition/print_sources_enum';
import type { SaleChannelEnum } from '../definition/sale_channel_enum';

/** A code that this version doesn't know is kept: saving a rule must not lose what it says. */
export const keptCode = <Code extends number>() => int as Rule<Code | null>;

/** A model of settings. Those that this version doesn't know go back as they came. */
const settingsOf = <T extends ModelBase>(type: () => ModelType<T> & { readonly fields: object }) =>
  rule<T & { unknown?: object }>(
    (value, where) => {
      const settings = modelOf(type).required.read(value, where);
      const unknown = Object.entries(value as object).filter(([key]) => !(key in type().fields));
      return Object.assign(settings, { unknown: MapExt.present(Object.fromEntries(unknown)) });
    },
    (settings, options) => ({ ...settings.unknown, ...settings.toJson(options) }),
  );

export class PrinterInfo extends model('PrinterInfo', {
  id: id.required,
  status: int,
  name: text,
  equipmentTypeName: text,
  equipmentNumber: text,
}) {}

export class SplitType extends model('SplitType', {
  splitPrintType: keptCode<SplitPrintTypeEnum>(),
  template: text,
  separateType: keptCode<SeparateTypeEnum>(),
  subTemplateType: keptCode<SubTemplateTypeEnum>(),
}) {}

export class PrintRuleConfig extends model('PrintRuleConfig', {
  autoPrint: bool.or(false),
  printTime: keptCode<PrintTimeEnum>(),
  printSources: list(keptCode<PrintSourcesEnum>().required).or([]),
  splitPrintType: keptCode<SplitPrintTypeEnum>(),
  splitTypes: list(settingsOf(() => SplitType).required),
  printSplitWhenRefunding: bool,
  /** How long before the booked time the ticket of a delivery prints, in minutes. */
  localDeliveryBeforePrintTime: int,
  /** The same for orders that the customer fetches. */
  selfTakeBeforePrintTime: int,
  printSplitWhenHangOrder: bool,
  pickUpTypes: list(int.required),
}) {}

/** Goods that a rule prints for, on one channel. */
export class PrintRuleDataRelItem extends model('PrintRuleDataRelItem', {
  type: keptCode<PrintRuleDataRelItemTypeEnum>(),
  /** Of a goods group, a sub group or a good; 0 for all. */
  dataId: idOrText.or(0),
  subDataId: idOrText.or(0),
  dataType: keptCode<SaleChannelEnum>(),
}) {}

export class PrintRuleTableRelInfo extends model('PrintRuleTableRelInfo', {
  groupId: id,
  tableId: id,
  type: keptCode<RelInfoType>(),
  tableName: text,
}) {}

export class PrintRuleResponse extends model('PrintRuleResponse', {
  lpnId: id,
  id,
  pid: id,
  type: codeOf(PrintRuleTypeEnum, null),
  name: text.or(''),
  copies: int.or(1),
  scene: text,
  isDefault: int,
  printerInfos: listOf(() => PrinterInfo).or([]),
  /** Ids of templates, or their business codes. */
  printTemplates: list(text.required),
  dataRelList: listOf(() => PrintRuleDataRelItem).or([]),
  tableRelInfoList: listOf(() => PrintRuleTableRelInfo),
  config: settingsOf(() => PrintRuleConfig),
}) {}

/** A rule as the server takes it. `shown` is what its page shows of settings that it lacks. */
export function convertToUpdateRequest(rule: PrintRuleResponse, shown: Partial<PrintRuleConfig> = {}) {
  const { lpnId, isDefault, printerInfos, tableRelInfoList, config, ...kept } = rule.toJson();
  return MapExt.camelToSnakeCase({
    ...kept,
    copies: Math.max(rule.copies, 1),
    printerIds: rule.printerInfos.map((printer) => printer.id),
    config: { ...shown, ...((config as object | undefined) ?? new PrintRuleConfig().toJson()) },
    tableRelList: tableRelInfoList,
  });
}

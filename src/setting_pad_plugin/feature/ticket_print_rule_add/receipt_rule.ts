import { MapExt } from '@/common_plugin/utils/map_ext';
import { bool, id, int, list, listOf, model, text } from '@/toolkit/model';
import { PrintRuleTypeEnum } from '../../common/definition/print_rule_enums';
import type { PrintSourcesEnum } from '../../common/definition/print_sources_enum';
import { keptCode, PrinterInfo, PrintRuleTableRelInfo } from '../../common/model/print_rule_response';

/** The settings of one receipt within a rule. */
export class PrintRuleBaseInfoVO extends model('PrintRuleBaseInfoVO', {
  type: int,
  /** Those that print by themselves. */
  copies: int.or(1),
  /** Which receipt it is. */
  scene: text.required,
  printSources: list(keptCode<PrintSourcesEnum>().required).or([]),
  /** How long before the booked time the receipt of a delivery prints, in minutes. */
  localDeliveryBeforePrintTime: int,
  /** The same for orders that the customer fetches. */
  selfTakeBeforePrintTime: int,
  autoPrint: bool.or(true),
  /** A `PrintTimeEnum`. */
  printTime: int,
  designatedLpnIds: list(id.required),
  tableRelInfoList: listOf(() => PrintRuleTableRelInfo),
  orderModifyAutoPrint: bool,
  manualCopies: int,
  /** Each till prints its own orders alone. */
  onlyCurrentDevice: bool,
}) {}

/** Which receipts a set of printers prints. */
export class PrintReceiptRuleVOResponse extends model('PrintReceiptRuleVOResponse', {
  id,
  name: text.or(''),
  printerInfos: listOf(() => PrinterInfo).or([]),
  printRuleBaseInfos: listOf(() => PrintRuleBaseInfoVO).or([]),
}) {
  /** Receipts that have been switched off, should they come back. */
  switchedOff: readonly PrintRuleBaseInfoVO[] = [];
}

function convertToPrintRuleRequest(receipt: PrintRuleBaseInfoVO) {
  const { type, scene, tableRelInfoList, ...kept } = receipt.toJson();
  return MapExt.camelToSnakeCase(
    MapExt.present({ printTemplate: scene, ...kept, tableRelList: tableRelInfoList }),
  );
}

/** A rule as the server takes it. What it knows of a receipt that isn't sent, it forgets. */
export const convertToReceiptRuleRequest = (rule: PrintReceiptRuleVOResponse) => ({
  name: rule.name,
  type: PrintRuleTypeEnum.AGGREGATION_RECEIPT,
  printer_ids: rule.printerInfos.map((printer) => printer.id),
  print_rule_requests: rule.printRuleBaseInfos.map(convertToPrintRuleRequest),
  ...(rule.id !== null && { id: rule.id }),
});

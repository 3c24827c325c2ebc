import { bool, codeOf, int, listOf, model, modelOf, record, shownListOf, text } from '@/toolkit/model';
import type { PrintSourcesEnum } from '../definition/print_sources_enum';
import { SaleChannelEnum } from '../definition/sale_channel_enum';
import { keptCode } from './print_rule_response';

export class PrintSourceDTO extends model('PrintSourceDTO', {
  value: keptCode<PrintSourcesEnum>().required,
  desc: text,
}) {}

export class ItemGroupTypeDTO extends model('ItemGroupTypeDTO', {
  /** Null for one that this version doesn't know. */
  value: codeOf(SaleChannelEnum, null),
}) {}

/** What the server allows for one kind of ticket. */
export class PrintSourceWithItemTypeGroup extends model('PrintSourceWithItemTypeGroup', {
  sources: shownListOf(() => PrintSourceDTO),
  itemGroupTypes: listOf(() => ItemGroupTypeDTO).or([]),
  onlyCurrentDevice: bool,
  autoPrintCopies: bool,
  manualPrintCopies: bool,
  receiptGroup: int,
}) {
  get sourceValueList() {
    return this.sources.map(({ value }) => value);
  }
  /** The channels whose goods a rule can name. */
  get itemGroupTypesValueList() {
    return [...new Set(this.itemGroupTypes.flatMap(({ value }) => value ?? []))];
  }
}

export class PrintRuleSourcesResponse extends model('PrintRuleSourcesResponse', {
  /** By the keys of the tickets (`printSourceApiDesc`), "SUB_RECEIPT" and "TAG". */
  receiptTypeWithSources: record(
    modelOf(() => PrintSourceWithItemTypeGroup).or(new PrintSourceWithItemTypeGroup()),
  ).key('receipt_type_with_sources'),
}) {}

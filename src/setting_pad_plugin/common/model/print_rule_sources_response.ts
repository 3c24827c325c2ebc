import { bool, codeOf, int, listOf, model, modelOf, record, text } from '@/toolkit/model';
import { PrintSourcesEnum } from '../definition/print_sources_enum';
import { SaleChannelEnum } from '../definition/sale_channel_enum';

export class PrintSourceDTO extends model('PrintSourceDTO', {
  value: codeOf(PrintSourcesEnum).required,
  desc: text.required,
}) {}

export class ItemGroupTypeDTO extends model('ItemGroupTypeDTO', {
  value: codeOf(SaleChannelEnum).required,
  desc: text.required,
}) {}

/** What the server allows for one kind of ticket. */
export class PrintSourceWithItemTypeGroup extends model('PrintSourceWithItemTypeGroup', {
  sources: listOf(() => PrintSourceDTO).or([]),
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
    return [...new Set(this.itemGroupTypes.map(({ value }) => value))];
  }
}

export class PrintRuleSourcesResponse extends model('PrintRuleSourcesResponse', {
  /** By the keys of the tickets (`printSourceApiDesc`), "SUB_RECEIPT" and "TAG". */
  receiptTypeWithSources: record(
    modelOf(() => PrintSourceWithItemTypeGroup).or(new PrintSourceWithItemTypeGroup()),
  ).key('receipt_type_with_sources'),
}) {}

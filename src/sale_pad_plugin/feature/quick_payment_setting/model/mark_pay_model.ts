import { id, listOf, model, text } from '@/toolkit/model';

/** One of the things that the shop marks payments as. */
export class MarkPayModel extends model('MarkPayModel', { symbolTypeName: text, symbolTypeId: id }) {}

export class SymbolPayConfigListModel extends model('SymbolPayConfigListModel', {
  symbolPayConfigList: listOf(() => MarkPayModel).required,
}) {}

import { id, model, shownListOf, text } from '@/toolkit/model';

/** One of the things that the shop marks payments as. */
export class MarkPayModel extends model('MarkPayModel', { symbolTypeName: text, symbolTypeId: id }) {}

export class SymbolPayConfigListModel extends model('SymbolPayConfigListModel', {
  symbolPayConfigList: shownListOf(() => MarkPayModel),
}) {}

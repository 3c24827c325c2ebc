/*
 * Models a page of printers to choose from, with the same paginator as goods groups. A printer
 * needs an id, while its missing texts become empty and a missing list holds no items.
 */
import { peripheralType } from '@/setting_common_plugin/common/definition/printer_definitions';
import { id, listOf, model, modelOf, snakeKeys, text } from '@/toolkit/model';
import { GoodsGroupResponsePaginatedModel } from './goods_group_models';

/** A printer that a rule can use. */
export class PrintDeviceItemModel extends model(
  'PrintDeviceItemModel',
  snakeKeys({
    id: id.required,
    equipmentNumber: text.or(''),
    statusDesc: text.or(''),
    name: text.or(''),
    peripheralType,
  }),
) {}

export class PrintDeviceListModel extends model('PrintDeviceListModel', {
  paginator: modelOf(() => GoodsGroupResponsePaginatedModel).required,
  items: listOf(() => PrintDeviceItemModel).or([]),
}) {}

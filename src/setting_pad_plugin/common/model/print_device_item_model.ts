import { id, int, listOf, model, modelOf, snakeKeys, text } from '@/toolkit/model';
import { GoodsGroupResponsePaginatedModel } from './goods_group_models';

/** A printer that a rule can use. */
export class PrintDeviceItemModel extends model(
  'PrintDeviceItemModel',
  snakeKeys({
    id: id.required,
    equipmentNumber: text.required,
    statusDesc: text.required,
    name: text.required,
    /** A `PrintPurpose`. */
    peripheralType: int.required,
  }),
) {}

export class PrintDeviceListModel extends model('PrintDeviceListModel', {
  paginator: modelOf(() => GoodsGroupResponsePaginatedModel).required,
  items: listOf(() => PrintDeviceItemModel).required,
}) {}

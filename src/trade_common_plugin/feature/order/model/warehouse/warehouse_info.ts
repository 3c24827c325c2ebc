import { id, int, listOf, model, text } from '@/toolkit/model';

export class WarehouseItemInfo extends model('WarehouseItemInfo', {
  goodsName: text,
  orderItemId: id,
  unit: text,
  skuDesc: text,
  /** In thousandths of the unit. */
  num: int,
}) {}

/** A warehouse that ships an order, with the lines that go out from there. */
export class WarehouseInfo extends model('WarehouseInfo', {
  warehouseName: text,
  warehouseId: id,
  warehouseItemInfos: listOf(() => WarehouseItemInfo),
}) {}

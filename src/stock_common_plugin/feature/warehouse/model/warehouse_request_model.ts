import { bool, id, int, list, model, snakeKeys, text } from '@/toolkit/model';

/** Which warehouses to look for. What the codes mean is the server's. */
export class WarehouseRequestModel extends model(
  'WarehouseRequestModel',
  snakeKeys({
    pageSize: int,
    pageNo: int,
    status: int.or(0),
    queryType: int.or(2),
    queryGroup: bool.or(false),
    fillAll: bool.or(false),
    forceFill: bool.or(false),
    bizQueryType: int.or(1),
    types: list(int),
    storeName: text,
    storeStatuses: list(int),
    /** What asks, such as "stock_allot". */
    situation: text,
    warehouseIds: list(id),
  }),
) {}

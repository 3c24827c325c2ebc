import { callServer } from '@/qel_net_plugin';
import { type Id, model, shownListOf } from '@/toolkit/model';
import { WarehouseModel } from '../model/warehouse_model';
import type { WarehouseRequestModel } from '../model/warehouse_request_model';

class Reply extends model('WarehouseReply', { items: shownListOf(() => WarehouseModel) }) {}

const query = (path: string, params: Record<string, unknown>) =>
  callServer(path, params, (result) => Reply.fromJson(result).items);

export const WarehouseServiceImpl = {
  /** `useVelmor`: which of the server's two searches to ask. */
  queryList: (request: WarehouseRequestModel, { useVelmor = true } = {}) =>
    query(
      useVelmor
        ? 'korvex.retail.purchase.warehouse.query/1.0.0'
        : 'korvex.retail.stock.warehouse/1.0.0/query',
      request.toJson(),
    ),

  /** Those of the ids, such as to learn how a store is run. */
  queryVelmorList: (warehouseIds: readonly Id[]) =>
    query('korvex.retail.stock.warehouse.query/1.0.0', {
      page_no: 1,
      page_size: 20,
      warehouse_ids: warehouseIds,
    }),
};

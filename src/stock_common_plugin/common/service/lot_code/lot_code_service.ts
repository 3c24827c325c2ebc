import { callServer } from '@/qel_net_plugin';
import { type Id, listOf } from '@/toolkit/model';
import { joinLots } from '../../../feature/inout/model/join_lots';
import { StockLotCodeInfo } from '../../../feature/product/model/lot_code';

const lots = listOf(() => StockLotCodeInfo).or([]);

const query = (params: Record<string, unknown>) =>
  callServer('korvex.retail.stock.lotinventory.query.alllotcodes/1.0.0', params, (result) =>
    lots.read(result, 'lots'),
  );

export const LotCodeService = {
  /** All lots of a SKU, each once, also those of which nothing is left. */
  queryAllLotCode: async (sku_id: Id, warehouse_id: Id | null = null) =>
    joinLots(await query({ sku_id, warehouse_id, only_show_has_stock_num: false })),

  /** None when the lot is a new one. */
  queryLotCode: (sku_id: Id, warehouse_id: Id, lot_code: string) => query({ sku_id, warehouse_id, lot_code }),
};

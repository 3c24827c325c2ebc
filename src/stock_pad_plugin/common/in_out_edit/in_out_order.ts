import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import type { StockShopConfig } from '@/stock_common_plugin/common/model/stock_shop_config';
import { StockShopConfigService } from '@/stock_common_plugin/common/service/stock_shop_config_service';
import type { StockInOutOrderDetailModel } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_detail_model';
import {
  countedByLots,
  type StockInOutOrderGoods,
} from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_goods';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import { type Id, id } from '@/toolkit/model';
import type { OrderEditState } from '../widget/stock_receipt/edit_main';

/** What orders into and out of stock ask of the shop before they are edited. */
export interface InOutShop {
  /** The tablet's own store: its stock, lots and serial numbers are those of the order. */
  warehouseId: Id;
  /** A manager reviews the order. */
  needCheck: boolean;
  /** The shop keeps lots. */
  lotSupport: boolean;
}

export type InOutOrder<Line extends StockInOutOrderGoods> = OrderEditState<
  StockInOutOrderDetailModel,
  Line,
  InOutShop
>;

export async function queryInOutShop(
  needCheck: (config: StockShopConfig) => boolean | null,
): Promise<InOutShop> {
  const [warehouseId, config, lotSupport] = await Promise.all([
    RetailAccount.getLpnId(),
    StockShopConfigService.queryShopConfig(),
    StockShopConfigService.queryLotSupport(),
  ]);
  return {
    warehouseId: id.required.read(warehouseId, 'the store'),
    needCheck: needCheck(config) ?? false,
    lotSupport,
  };
}

/** Hands the lines of a saved order their lots and serial numbers. Of two lines of a SKU the first one gets them. */
export async function withLotsAndSerialNos<Line extends StockInOutOrderGoods>(
  lines: Line[],
  { bizBillNo, isStockIn, warehouseId }: { bizBillNo: string; isStockIn: boolean; warehouseId: Id },
): Promise<Line[]> {
  const firsts = new Map([...lines].reverse().map((line) => [line.skuId, countedByLots(line)]));
  const inLots = [...firsts.values()].filter(({ isLotCodeItem }) => isLotCodeItem);
  const hasSerialNos = [...firsts.values()].some(({ isSerialItem }) => isSerialItem);
  const skuIds = inLots.map(({ skuId }) => skuId);
  const [lots, serialNos] = await Promise.all([
    skuIds.length > 0 &&
      StockInOutOrderService.queryInOutOrderLotCodeInfosMap(bizBillNo, isStockIn, skuIds, warehouseId),
    hasSerialNos && StockInOutOrderService.queryGoodsSerialNoMapInOrderAll(bizBillNo),
  ]);
  for (const line of firsts.values()) {
    if (lots && line.isLotCodeItem) line.appLotCodes = lots.get(line.skuId) ?? [];
    // A line says the dates of one of its lots: another one without any would take them over.
    if (line.appLotCodes.some((lot) => lot.produceDateStr || lot.expiryDateStr))
      Object.assign(line, { produceDateStr: null, expiryDateStr: null });
    if (serialNos && line.isSerialItem) line.appSerialNos = serialNos.get(line.skuId) ?? [];
  }
  return lines;
}

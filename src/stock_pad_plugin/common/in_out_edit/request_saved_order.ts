import type { StockInOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_goods';
import type { StockInOutOrderDetailRequest } from '@/stock_common_plugin/feature/inout_order/model/inout_order_request';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import type { Id } from '@/toolkit/model';
import { type InOutOrder, withLotsAndSerialNos } from './in_out_order';

interface Requests<Detail, Line> {
  isStockIn: boolean;
  queryDetail(request: StockInOutOrderDetailRequest): Promise<Detail>;
  queryLines(bizBillNo: string, warehouseId: Id): Promise<Line[]>;
}

const { queryInOrderDetail, queryOutOrderDetail } = StockInOutOrderService;
const { queryAllInOrderGoodsList, queryAllOutOrderGoodsList } = StockInOutOrderService;

export const savedInOrder = {
  isStockIn: true,
  queryDetail: queryInOrderDetail,
  queryLines: queryAllInOrderGoodsList,
};

export const savedOutOrder = {
  isStockIn: false,
  queryDetail: queryOutOrderDetail,
  queryLines: queryAllOutOrderGoodsList,
};

/** Asks for a saved order, with the lots and serial numbers of its lines. A new one has nothing yet. */
export async function requestSavedOrder<Detail, Line extends StockInOutOrderGoods>(
  { bizBillNo, shop: { warehouseId } }: Pick<InOutOrder<Line>, 'bizBillNo' | 'shop'>,
  { isStockIn, queryDetail, queryLines }: Requests<Detail, Line>,
) {
  if (!bizBillNo) return {};
  const [detail, lines] = await Promise.all([
    queryDetail({ bizBillNo, warehouseId }),
    queryLines(bizBillNo, warehouseId),
  ]);
  const order = { bizBillNo, warehouseId, isStockIn };
  return { detail, goodsList: await withLotsAndSerialNos(lines, order) };
}

import { DateFormatUtils } from '@/common_plugin/utils/date_format_utils';
import { KQToast } from '@/qelkitplugins_ui';
import { ParaSelect, StockInfoService } from '@/stock_common_plugin/feature/stock/service/stock_info_service';
import { AllotPriceType, StockAllotType } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import type { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import { AllotService } from '@/stock_common_plugin/feature/stock_allot/service/allot_service';
import { WarehouseServiceImpl } from '@/stock_common_plugin/feature/warehouse/service/warehouse_service_impl';
import type { Id } from '@/toolkit/model';
import { type Anchor, closePage } from '@/toolkit/page_container';
import { copyWith } from '@/toolkit/page_store';
import { StockReceiptOrderEditType } from '../../../common/definition/stock_receipt_order_edit_type';
import type { StartingOrder } from '../../../common/widget/stock_receipt/edit_main';
import type { AllotVariant } from '../allot_variants';
import type { AllotEditOrder } from './allot_edit_order';
import { isRefusedPrice, newAllotOrder } from './allot_header';
import type { AllotShop } from './allot_shop';

const { goods, outStock, inStock, allotSalePrice } = ParaSelect;

/** Stock in both stores, and delivery prices. */
export const queryAllotStock = ({ fromLpnId, toLpnId }: AllotOrder, skuIds: readonly Id[]) =>
  StockInfoService.queryGoodsInStockInfoMap(skuIds, {
    fromLpnId,
    toLpnId,
    paras: [goods, outStock, inStock, allotSalePrice],
  });

/** The server says in another place how the receiver is run, and nothing of the price where it is the cost price. */
async function completeHeader(order: AllotOrder): Promise<AllotOrder> {
  const [receiver] = order.toLpnId ? await WarehouseServiceImpl.queryVelmorList([order.toLpnId]) : [];
  return copyWith(order, {
    priceType: order.priceType ?? AllotPriceType.costPrice,
    inWareHouseJoinType: receiver?.joinType ?? null,
  });
}

/** A new one like it. A quick one moves the goods at once: the pages of one side have none, nor say that it is one. */
function renewed(order: AllotOrder, { canInnerAllot }: AllotShop, { way }: AllotVariant): AllotOrder {
  const { businessType, estimatedArrivalTime: day } = order;
  const isOver = day !== null && day < DateFormatUtils.toDate(Date.now());
  return copyWith(order, {
    bizBillNo: null,
    status: null,
    businessType: canInnerAllot && !way ? businessType : StockAllotType.between,
    estimatedArrivalTime: isOver ? null : day,
  });
}

/** A saved transfer with all its lines; copied, it is a new one at today's prices. */
export async function requestAllotOrder(
  { bizBillNo, editType, detail: begun, shop }: AllotEditOrder,
  anchor: Anchor,
  variant: AllotVariant,
): Promise<StartingOrder<AllotEditOrder>> {
  // One that the host opens has nobody asked about it yet.
  if (!bizBillNo) return begun.fromLpnId || begun.toLpnId ? {} : { detail: newAllotOrder(shop, variant) };
  const [saved, goodsList] = await Promise.all([
    AllotService.allotOrderDetail(bizBillNo),
    AllotService.loopQueryAllotOrderGoods(bizBillNo),
  ]);
  const skuIds = goodsList.map(({ skuId }) => skuId);
  const [order, stock] = await Promise.all([completeHeader(saved), queryAllotStock(saved, skuIds)]);
  const isCopy = editType === StockReceiptOrderEditType.copy;
  if (isCopy && isRefusedPrice(order, order.priceType)) {
    // By the host: the page is about to close.
    KQToast.showError(null, '不支持加盟门店按成本价调拨');
    closePage(anchor);
    return {};
  }
  for (const line of goodsList) line.startWith(stock.get(line.skuId) ?? null, { keepsPrice: !isCopy });
  return { detail: isCopy ? renewed(order, shop, variant) : order, goodsList };
}

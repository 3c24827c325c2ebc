/*
 * Decides what the header of a transfer says about this store: which side it is on, what a new
 * header starts with, what is still missing and how it is shown. The way is not kept in the order
 * but read from the two store ids by allotWayOf, while updateDefaultWarehouse goes in the other
 * direction and writes the ids for a way.
 */
import { StockPermUtils } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import { AllotPriceType, StockAllotType } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import { WarehouseJoinType } from '@/stock_common_plugin/feature/warehouse/model/warehouse_model';
import {
  type StockReceiptEditBasicInfo,
  StockReceiptEditBasicInfoBuilder,
} from '../../../common/widget/stock_receipt/edit_main';
import type { AllotVariant, StockAllotWay } from '../allot_variants';
import type { AllotShop } from './allot_shop';

/** Null for a transfer between two other stores, as the head office sees them. */
export function allotWayOf(
  { fromLpnId, toLpnId }: AllotOrder,
  { lpnId }: Pick<AllotShop, 'lpnId'>,
): StockAllotWay | null {
  // A header with no sender yet has a null fromLpnId too. Without this line an unknown store would
  // equal it and count as 'allotOut'.
  if (lpnId === null) return null;
  if (fromLpnId === lpnId) return 'allotOut';
  return toLpnId === lpnId ? 'allotIn' : null;
}

/** Puts this store on the side that the way names. The other one is still to be chosen, and the price type with it. */
export function updateDefaultWarehouse(way: StockAllotWay, { lpnId, shopName, joinType }: AllotShop) {
  const nobody = { fromLpnId: null, fromLpnName: null, toLpnId: null, toLpnName: null };
  // The join type is always that of the receiver. It is known at once when this store receives,
  // and stays null until a receiver is chosen when it sends.
  const here =
    way === 'allotIn'
      ? { toLpnId: lpnId, toLpnName: shopName, inWareHouseJoinType: joinType }
      : { fromLpnId: lpnId, fromLpnName: shopName, inWareHouseJoinType: null };
  // The order of the spreads matters: nobody clears both sides first, then here fills one of them
  // again.
  return { ...nobody, ...here, priceType: null };
}

/**
 * A variant with a fixed way gets a transfer between stores whatever was used last. The remembered
 * type and way count only where the variant leaves them open.
 */
export const newAllotOrder = (shop: AllotShop, { way }: Pick<AllotVariant, 'way'>) =>
  new AllotOrder({
    businessType: !way && shop.canInnerAllot ? shop.last.businessType : StockAllotType.between,
    ...updateDefaultWarehouse(way ?? shop.last.allotWay, shop),
  });

/** Franchise stores pay a price of their own. */
export const isRefusedPrice = ({ inWareHouseJoinType }: AllotOrder, priceType: number | null) =>
  inWareHouseJoinType === WarehouseJoinType.joinIn && priceType === AllotPriceType.costPrice;

/** What the clerk still has to say. */
export function missingOf(order: AllotOrder): string | null {
  if (!order.fromLpnId) return '请选择出库仓库/门店';
  if (!order.toLpnId) return '请选择入库仓库/门店';
  // Compared with null, unlike the ids above, so that a price type of 0 would still count as
  // chosen.
  if (order.priceType === null) return '请选择配销价类型';
  return order.estimatedArrivalTime || StockPermUtils.isNewSupplyChain ? null : '请选择期望送达时间';
}

export function buildBasicInfo(
  order: AllotOrder,
  shop: AllotShop,
  { way }: Pick<AllotVariant, 'way'>,
): StockReceiptEditBasicInfo[] {
  const stores = {
    label: '仓库/门店',
    value: `${order.fromLpnName ?? '-'} 调拨到 ${order.toLpnName ?? '-'}`,
  };
  const remark = StockReceiptEditBasicInfoBuilder.remark(order.remark);
  if (way) return [stores, remark];
  // Null where this store is on neither side; the row for the way is then left out.
  const ownWay = allotWayOf(order, shop);
  return [
    { label: '调拨类型', value: order.businessType === StockAllotType.inner ? '快速调拨' : '店间调拨' },
    ...(ownWay ? [{ label: '调拨方式', value: ownWay === 'allotIn' ? '申请调入' : '申请调出' }] : []),
    stores,
    { label: '期望送达时间', value: order.estimatedArrivalTime ?? '-' },
    remark,
  ];
}

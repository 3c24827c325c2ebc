/*
 * Gathers what the order page has to know about the shop before it opens, and remembers the type
 * of the last order on the device. rememberType stores the type's title, and queryManufactureShop
 * turns it back into a type for the next new order.
 */
import { RetailAccount, ShopType } from '@/common_plugin/service/channel/retail_account';
import { QelPersistencePlugin, remembered } from '@/qel_persistence_plugin';
import {
  ManufactureOrderType,
  ManufactureOrderTypeText,
} from '@/stock_common_plugin/feature/manufacture/model/manufacture_enum';
import type { ManufactureOrderDetail } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_detail';
import type { ManufactureOrderGoods } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_goods';
import type { Id } from '@/toolkit/model';
import type { OrderEditState } from '../../../common/widget/stock_receipt/edit_main';

const ORDER_TYPE = 'order_type';

type Recipes = Pick<ManufactureOrderGoods, 'productBoms' | 'appProductBom'>;

/**
 * One object lives as long as the order: learnRecipes fills its recipes while goods are offered,
 * and completeProducts reads them.
 */
export interface ManufactureShop {
  warehouseId: Id | null;
  isHeadOffice: boolean;
  /** What the last new order was. */
  lastType: ManufactureOrderType;
  /** By which recipes the goods on offer can be made, by SKU, and which one is taken. */
  recipes: Map<Id, Recipes>;
}

export type ManufactureOrder = OrderEditState<ManufactureOrderDetail, ManufactureOrderGoods, ManufactureShop>;

export async function queryManufactureShop(): Promise<ManufactureShop> {
  // The three are asked for at the same time; if one rejects, so does the whole query.
  const [warehouseId, shopType, last] = await Promise.all([
    RetailAccount.getLpnId(),
    RetailAccount.getShopType(),
    remembered(QelPersistencePlugin.getString(ORDER_TYPE)),
  ]);
  const { manufactureComplete, manufacturePlan } = ManufactureOrderType;
  // Anything stored but the title of a plan, or nothing at all, means a finished order. If that
  // title is reworded, a remembered plan is forgotten.
  return {
    warehouseId,
    isHeadOffice: shopType === ShopType.hq,
    lastType: last === ManufactureOrderTypeText[manufacturePlan] ? manufacturePlan : manufactureComplete,
    recipes: new Map(),
  };
}

/** The next new order begins with the same type. */
export const rememberType = ({ orderType }: ManufactureOrderDetail) =>
  QelPersistencePlugin.setString(
    ORDER_TYPE,
    ManufactureOrderTypeText[orderType ?? ManufactureOrderType.manufactureComplete],
  );

/*
 * Collects what a transfer has to know of this store into one AllotShop, and remembers how the
 * last transfer began. allotShop starts all its queries together and hands them to allOf.
 * saveLastAllotConfig writes two numbers under the two keys, and lastAllotConfig reads them back,
 * so both must agree on what the numbers mean.
 */
import { RetailAccount, ShopJoinType } from '@/common_plugin/service/channel/retail_account';
import { QelPersistencePlugin, remembered } from '@/qel_persistence_plugin';
import type { StockShopConfig } from '@/stock_common_plugin/common/model/stock_shop_config';
import { DataPermissionService } from '@/stock_common_plugin/common/service/data_permission_service';
import { StockShopConfigService } from '@/stock_common_plugin/common/service/stock_shop_config_service';
import {
  type AllotCheckConfig,
  StockAllotType,
} from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import type { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import { AllotService } from '@/stock_common_plugin/feature/stock_allot/service/allot_service';
import { WarehouseJoinType } from '@/stock_common_plugin/feature/warehouse/model/warehouse_model';
import { allOf } from '@/toolkit/all_of';
import type { Id } from '@/toolkit/model';
import type { StockAllotWay } from '../allot_variants';

const LAST_TYPE = 'STOCK_STOCK_ALLOT_LAST_ALLOT_TYPE_KEY';
/**
 * Holds 0 for in and 1 for out. The type is stored beside it, as -1 when the transfer has none.
 */
const LAST_WAY = 'STOCK_STOCK_ALLOT_LAST_ALLOT_WAY_KEY';

/** What a transfer needs to know of this store. */
export interface AllotShop {
  /**
   * While this is null, allotWayOf finds no way for any transfer.
   */
  lpnId: Id | null;
  shopName: string | null;
  joinType: WarehouseJoinType;
  shopConfig: StockShopConfig;
  checkType: AllotCheckConfig;
  /** Quick transfers are allowed. */
  canInnerAllot: boolean;
  /** Goods can be asked for that the sender doesn't have. */
  canAllotNoStock: boolean;
  /** The clerk may see delivery prices. */
  hasPermission: boolean;
  /** What the next transfer begins with. */
  last: { businessType: StockAllotType; allotWay: StockAllotWay };
}

/**
 * A join type that isn't listed here becomes unknown in shopJoinType.
 */
const joinTypes: Partial<Record<ShopJoinType, WarehouseJoinType>> = {
  [ShopJoinType.directSale]: WarehouseJoinType.directSale,
  [ShopJoinType.joinIn]: WarehouseJoinType.joinIn,
};

const shopJoinType = async () =>
  joinTypes[await RetailAccount.getShopJoinType()] ?? WarehouseJoinType.unknown;

async function lastAllotConfig(): Promise<AllotShop['last']> {
  const [type, way] = await Promise.all([
    remembered(QelPersistencePlugin.getInt(LAST_TYPE)),
    remembered(QelPersistencePlugin.getInt(LAST_WAY)),
  ]);
  const { inner, between } = StockAllotType;
  // The stored way counts only beside a type above 0. Type -1 with way 1 therefore gives
  // 'allotIn', as does an empty store. With a valid type, only 0 means in.
  const isIn = !((type ?? 0) > 0) || way === 0;
  // Whatever isn't exactly inner falls back to a transfer between stores.
  return { businessType: type === inner ? inner : between, allotWay: isIn ? 'allotIn' : 'allotOut' };
}

export async function saveLastAllotConfig({ businessType, fromLpnId }: AllotOrder) {
  // Anything not sent by this store is remembered as in, even a transfer between two others.
  const isOut = fromLpnId === (await RetailAccount.getLpnId());
  await Promise.all([
    QelPersistencePlugin.setInt(LAST_TYPE, businessType ?? -1),
    QelPersistencePlugin.setInt(LAST_WAY, isOut ? 1 : 0),
  ]);
}

export const allotShop = (): Promise<AllotShop> =>
  allOf({
    lpnId: RetailAccount.getLpnId(),
    shopName: RetailAccount.getShopName(),
    joinType: shopJoinType(),
    shopConfig: StockShopConfigService.queryShopConfig(),
    checkType: AllotService.allotCheckType(),
    canInnerAllot: RetailAccount.getBusinessConfig('SUPPLY', 'stock_inner_allot_config', true),
    canAllotNoStock: RetailAccount.getBusinessConfig('SUPPLY', 'allot_apply_with_no_stock', false),
    hasPermission: DataPermissionService.hasDeliveryPriceDataPermission(),
    last: lastAllotConfig(),
  });

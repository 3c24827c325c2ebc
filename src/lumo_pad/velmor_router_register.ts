/*
 * Builds the app's single route table and starts its modules. The page tables are merged into one,
 * which is handed to QelRouter and returned to the caller; after that each module's setup runs.
 * MemberCommonModule's setup, for one, registers a service builder with Velmor, and getService
 * throws for a type that has none, so load has to run before such a service is asked for.
 */
import { AccountCommonModule } from '@/account_common_plugin/module/account_common_module';
import { goodsRouters } from '@/goods_pad_plugin/routes';
import { MemberCommonModule } from '@/member_common_plugin/module/member_common_module';
import { MemberPadModule } from '@/member_pad_plugin/module/member_pad_module';
import { memberRouters } from '@/member_pad_plugin/routes';
import { prepayRouters } from '@/prepay_pad_plugin/routes';
import { QelRouter } from '@/qel_route_plugin';
import { SalePadModule } from '@/sale_pad_plugin/module/sale_pad_module';
import { saleRouters } from '@/sale_pad_plugin/routes';
import { SettingCommonModule } from '@/setting_common_plugin/module/setting_common_module';
import { settingRouters } from '@/setting_common_plugin/routes';
import { SettingPadModule } from '@/setting_pad_plugin/module/setting_pad_module';
import { settingConnectRouters } from '@/setting_pad_plugin/routes';
import { ShopCommonModule } from '@/shop_common_plugin/module/shop_common_module';
import { staffRouters } from '@/staff_pad_plugin/routes';
import { StockCommonModule } from '@/stock_common_plugin/module/stock_common_module';
import { stockRouters } from '@/stock_pad_plugin/routes';
import { keepGoing } from '@/toolkit/keep_going';
import type { RouteTable } from '@/toolkit/page_container';
import { tradeCommonRouters } from '@/trade_common_plugin/routes';
import { tradeRouters } from '@/trade_pad_plugin/routes';
import { verifyCommonRouters } from '@/verify_common_plugin/routes';
import { verifyRouters } from '@/verify_pad_plugin/routes';
import { routeNames } from './route_names';
import { sampleRouters } from './sample_pages/routes';

/** Of a name that two tables hold, the later page counts. */
const moduleTables: readonly RouteTable[] = [
  stockRouters,
  verifyCommonRouters,
  verifyRouters,
  tradeCommonRouters,
  tradeRouters,
  staffRouters,
  saleRouters,
  goodsRouters,
  prepayRouters,
  settingRouters,
  settingConnectRouters,
  memberRouters,
  sampleRouters,
];

const modules = [
  StockCommonModule,
  AccountCommonModule,
  ShopCommonModule,
  SalePadModule,
  SettingCommonModule,
  SettingPadModule,
  MemberCommonModule,
  MemberPadModule,
];

/** Every page of the app under its route name, first those of `routeNames`, as they stand there. */
export function mergeRoutes(tables: readonly RouteTable[]): RouteTable {
  // Object.assign copies from left to right into a fresh object, so a later table overwrites an
  // earlier one's page and none of the tables is changed.
  const pages: RouteTable = Object.assign({}, ...tables);
  // Names without a page are dropped here, or they would stand in the result with undefined.
  const known = routeNames.filter((name) => name in pages);
  // A key keeps the place where it was first set, so spreading pages afterwards only appends the
  // rest. With routeNames b, a and pages a, c, b the result runs b, a, c.
  return { ...Object.fromEntries(known.map((name) => [name, pages[name]])), ...pages } as RouteTable;
}

export const VelmorRouterRegister = {
  /** Merges the pages of all modules, tells the host of them, and sets the modules up. */
  load(): RouteTable {
    // Goes first: if registering the routes throws, no module is set up.
    const routes = VelmorRouterRegister.setupRouter();
    VelmorRouterRegister.setupModule();
    return routes;
  },

  setupRouter(): RouteTable {
    const routes = mergeRoutes(moduleTables);
    QelRouter.register(routes);
    return routes;
  },

  setupModule() {
    // Each setup gets a keepGoing call of its own, not one around the loop; nothing is awaited
    // here.
    for (const module of modules) keepGoing(() => module.setup());
  },
};

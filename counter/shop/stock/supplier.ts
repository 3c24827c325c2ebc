/*
 * Tells the app how the store settles what it asks for and which warehouse supplies it, both as
 * the settings say.
 */
import { setting } from '../../host/settings';
import { CENTRAL_WAREHOUSE } from '../organisation/warehouses';
import { serverApis } from '../shop';

/** How this store pays for what it asks for. */
export const settlementWay = setting({
  name: 'settlementWay',
  title: '要货结算方式',
  initial: 2,
  choices: [
    [1, '先款后货'],
    [2, '先货后款'],
    [3, '按销售结算'],
    [4, '按扣点结算'],
    [5, '无'],
  ],
});

/**
 * When this is off, the relation query answers null instead of the central warehouse.
 */
const hasSupplier = setting({ name: 'hasSupplier', title: '已配置配送仓库', initial: true });

export default serverApis({
  'korvex.retail.finance.organization.belong/1.0.0/get': () => ({ settlement_way: settlementWay.value }),

  'korvex.retail.stock.require.goods.relation.simple/1.0.0/queryone': () =>
    hasSupplier.value ? { warehouse_id: CENTRAL_WAREHOUSE } : null,
});

/*
 * Holds the switches that decide whether purchase and delivery prices are shown and which stock
 * orders need an approval or a confirmation, and tells the app how they stand. The APIs and
 * `costText` read a setting's `value` at each call rather than once at loading.
 */
import { setting } from '../../host/settings';
import { serverApis } from '../shop';
import { priceText } from './texts';

/**
 * An on-off setting, which starts off unless the third argument says otherwise.
 */
const flag = (name: string, title: string, initial = false) => setting({ name, title, initial });

/** What clerks may see. */
export const priceRights = {
  1: flag('purchasePriceRight', '可查看采购价', true),
  2: flag('deliveryPriceRight', '可查看配送价', true),
};

/** What the shop has paid, in fen, as a text for those who may see it. */
export const costText = (fen: number, decimals?: number) =>
  priceRights[1].value ? priceText(fen, decimals) : '***';

/** Which orders a manager reviews, or the receiver confirms; by the names that the server gives them. */
export const stockSwitches = {
  purchaseInCheck: flag('purchaseInCheck', '采购入库需审核'),
  purchaseInIfRelated: flag('purchaseInIfRelated', '采购入库需关联采购单'),
  returnInCheck: flag('returnInCheck', '退货入库需审核'),
  consumerInCheck: flag('consumerInCheck', '其他入库需审核'),
  consumerOutCheck: flag('consumerOutCheck', '其他出库需审核'),
  lossOutCheck: flag('lossOutCheck', '报损需审核'),
  transferInNeedConfirm: flag('transferInNeedConfirm', '调拨入库需确认', true),
  transferOutNeedConfirm: flag('transferOutNeedConfirm', '调拨出库需确认', true),
};

/**
 * Kept out of `stockSwitches` because the config query sends that whole object; this one goes out
 * with the purchase settings alone.
 */
const allocatableStockLimit = flag('allocatableStockLimit', '要货不超过可分配库存');

/**
 * The number of each is its place here, counted from 1: 实收少于发货 is 1 and 商品过期 is 4. Inserting one
 * in between would renumber those after it.
 */
const DISCREPANCIES = ['实收少于发货', '商品破损', '商品错发', '商品过期'];

/**
 * The config query sends the keys of `stockSwitches` as they are, so renaming one changes the
 * answer.
 */
export default serverApis({
  'korvex.retail.supply.chain.data.invalid.auth/1.0.0': ({ type }: { type: 1 | 2 }) =>
    priceRights[type]?.value ?? false,

  'korvex.retail.stock.config/1.0.0/query': () => ({
    supplyChainConfigVO: Object.fromEntries(
      Object.entries(stockSwitches).map(([name, { value }]) => [name, value]),
    ),
  }),

  'korvex.retail.stock.scm.warehouse.config.api.query.purchase/1.0.0/setting': () => ({
    allocatableStockLimit: allocatableStockLimit.value,
    purchaseInIfRelated: stockSwitches.purchaseInIfRelated.value,
    purchaseInCheck: stockSwitches.purchaseInCheck.value,
  }),

  'korvex.retail.stock.biz.discrepancy.api.get.discrepancy/1.0.0/type': () =>
    DISCREPANCIES.map((discrepancy_type_str, index) => ({
      discrepancy_type: index + 1,
      discrepancy_type_str,
    })),
});

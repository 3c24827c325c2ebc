/*
 * Shows how the stock of one SKU in the current store has changed, read from the ledger of moves.
 * A request is narrowed by period and by kind of business and then cut into pages; a second API
 * lists the kinds that can be asked for.
 */
import { currentStore } from '../organisation/stores';
import { idsOf, type Params, pageOf, refuse, serverApis } from '../shop';
import { BUSINESS_NAMES } from './business';
import { listedGoods } from './goods';
import { moves } from './moves';

/** "2026-05-01 00:00:00" */
const timeOf = (text: string | undefined, otherwise: number) =>
  text ? new Date(text.replace(' ', 'T')).getTime() : otherwise;

/** What has moved one SKU in this store, the latest first. */
function flow(params: Params) {
  // `refuse` throws, so `good` is there from here on.
  const good =
    listedGoods().find(({ skuNo }) => skuNo === params.sku_no) ??
    refuse(404, `没有找到商品 ${params.sku_no}`);
  const from = timeOf(params.start_time, 0);
  const to = timeOf(params.end_time, Number.POSITIVE_INFINITY);
  // An empty list stands for all kinds of business.
  const wanted = idsOf(params.business_types).map(Number);
  const store = currentStore().id;
  // Both ends of the period count. The filters have made a new array, so `reverse` leaves the
  // ledger's own order alone.
  const found = moves.rows
    .filter(({ skuId, warehouseId }) => skuId === good.id && warehouseId === store)
    .filter(({ at }) => at >= from && at <= to)
    .filter(({ business }) => wanted.length === 0 || wanted.includes(business))
    .reverse();
  return pageOf(found, params, ({ billNo, at, business, before, after }) => ({
    bizBillNo: billNo,
    createdAt: at,
    businessDetailName: BUSINESS_NAMES[business],
    before,
    after,
    unit: good.unit,
  }));
}

export default serverApis({
  'korvex.retail.stock.biz.stockbill.api/1.0.0/search': flow,

  'korvex.retail.stock.biz.api.service.custom.type.custom.biztype/1.0.0/query': () =>
    Object.entries(BUSINESS_NAMES).map(([business, name]) => ({
      name,
      businessDetailType: Number(business),
    })),
});

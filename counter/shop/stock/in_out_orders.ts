/*
 * Answers queries about stock orders that bring goods in or send them out, and about what is left
 * of given lots. Receiving and sending share the same handlers, because an order's lines have the
 * same form in both directions. A handler finds the order, picks the lines that the request asks
 * for and hands them to pageOf with a function that shapes one entry. The lot summary is the
 * exception: it needs no order and reads the stock directly.
 */
import { MapExt } from '@/common_plugin/utils/map_ext';
import { type Params, pageOf, serverApis } from '../shop';
import { goods } from './goods';
import { itemsOf, orderHeader, orderItem } from './order_json';
import { lotsOf, stockOf } from './stock_of';
import { getStockOrder, orderInStore } from './stock_orders';
import { amountText, datesOf } from './texts';

const orderOf = ({ biz_bill_no }: Params) => getStockOrder(biz_bill_no);

const header = (params: Params) => orderHeader(orderOf(params));

function items(params: Params) {
  const order = orderInStore(params);
  // One entry of itemsOf is a group of lines, so pages count items and not the order's lines.
  return pageOf(itemsOf(order), params, (lines) => orderItem(order, lines));
}

/** The lots of some SKUs in an order, with how much of each it moves. */
function lots(params: Params) {
  const order = orderOf(params);
  // Ids are compared as text, since 800001 and '800001' must match.
  const wanted = params.sku_ids.map(String);
  const found = order.lines.filter(({ skuId, lotCode }) => lotCode && wanted.includes(String(skuId)));
  return pageOf(found, params, ({ skuId, lotCode = null, quantity, lost = 0, ...line }) => {
    // The lot in stock only fills in dates that the line lacks; an unknown lot leaves them null.
    const known = lotsOf(order.warehouseId, skuId).find((lot) => lot.lotCode === lotCode);
    const { producedAt = null, expiresAt = null } = known ?? {};
    // The quantity includes what was lost: 5000 with 1000 lost gives 4000 good.
    return MapExt.camelToSnakeCase({
      skuId,
      lotCode,
      stockNumStr: amountText(quantity),
      orderNumStr: amountText(quantity),
      goodStockNumStr: amountText(quantity - lost),
      lossStockNumStr: amountText(lost),
      ...datesOf({ producedAt: line.producedAt ?? producedAt, expiresAt: line.expiresAt ?? expiresAt }),
    });
  });
}

function serialNos(params: Params) {
  // With neither sku_ids nor sku_id, a line is compared with its own SKU, so it passes if it has a
  // serial number.
  const found = orderOf(params).lines.filter(
    ({ skuId, serialNo }) =>
      serialNo && (params.sku_ids ?? [params.sku_id ?? skuId]).map(String).includes(String(skuId)),
  );
  return pageOf(found, params, ({ skuId, serialNo }) => ({ sku_id: skuId, serial_no: serialNo }));
}

export default serverApis({
  'korvex.retail.stock.receiving.stock.in.order/1.0.0/query': header,
  'korvex.retail.stock.sending.stock.out.order/1.0.0/query': header,
  'korvex.retail.stock.receiving.stock.in.item.page/1.0.0/query': items,
  'korvex.retail.stock.sending.stock.out.item.page/1.0.0/query': items,
  'korvex.retail.stock.query.instocklotcode/1.0.0': lots,
  'korvex.retail.stock.out.query.lot/1.0.0': lots,
  'korvex.retail.stock.biz.stocklot.api/1.0.0/query': serialNos,
  'korvex.retail.stock.biz.stocklot.api.query/1.1.0': serialNos,

  'korvex.retail.lot.inventory.query.summarybylotcode/1.0.0': ({ warehouse_id, sku_lot_codes }) =>
    sku_lot_codes.map(({ sku_id, lot_code }: Params) => ({
      sku_id: goods.get(sku_id).id,
      lot_code,
      surplus_num_str: amountText(stockOf(warehouse_id, sku_id, lot_code)),
    })),
});

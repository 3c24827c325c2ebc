/*
 * Answers what there is to know of a SKU: its units, stock, lots, recent sales and prices.
 * `stockInfo` merges one object per good from the parts that the request picks by number, so a key
 * that two parts share must have the same value in both. Stock comes from `stockOf` and its
 * neighbours, sales from the ledger of moves. Quantities are in thousandths of the stock unit and
 * prices in fen, often with a text for showing beside them.
 */
import { ListExt } from '@/common_plugin/utils/list_ext';
import { currentStore } from '../organisation/stores';
import { CENTRAL_WAREHOUSE } from '../organisation/warehouses';
import { type Id, idsOf, moment, type Params, serverApis } from '../shop';
import { BUSINESS } from './business';
import { type Good, goods, specText, unitsOf } from './goods';
import { photoText } from './goods_json';
import { lastCostOf } from './last_cost';
import { type Move, moves } from './moves';
import { costText } from './settings';
import { spus } from './spus';
import { lotsOf, saleStockOf, stockOf } from './stock_of';
import { amountText, dayText, priceText } from './texts';

/** The ledger's sales of one store, by SKU. */
const salesOf = (warehouseId: Id | string) =>
  ListExt.groupBy(
    moves.rows.filter(
      (move) =>
        String(move.warehouseId) === String(warehouseId) &&
        (move.business === BUSINESS.sale || move.business === BUSINESS.onlineSale),
    ),
    ({ skuId }) => String(skuId),
  );

function averagesOf(sales: readonly Move[]) {
  // What leaves counts as positive: a sale that took the stock from 5000 to 3000 adds 2000.
  const sold = (days: number) =>
    sales.filter(({ at }) => at >= moment(-days)).reduce((sum, { before, after }) => sum + before - after, 0);
  // Divides by the whole period, however few of its days had sales: 10000 sold this week and
  // nothing before gives 1429 over 7 days, 667 over 15 and 333 over 30.
  const average = (days: number) => Math.round(sold(days) / days);
  return {
    in_average_sale_num: average(7),
    in_average_sale_num_str: amountText(average(7)),
    in_avg_amount_seven_str: amountText(average(7)),
    in_avg_amount_fifteen_str: amountText(average(15)),
    in_avg_amount_thirty_str: amountText(average(30)),
    in_seven_sum_str: amountText(sold(7)),
    in_fifteen_sum_str: amountText(sold(15)),
  };
}

function goodsPart(good: Good) {
  const spu = spus.get(good.spuId);
  return {
    is_multi_unit: good.orderUnits.length > 0 ? 1 : 0,
    is_shelf_life_warning: good.shelfLifeDays > 0 ? 1 : 0,
    shelf_life_days: good.shelfLifeDays,
    spu_id: good.spuId,
    product_name: spu.name,
    product_picture: photoText(spu),
    specifications: specText(good),
    sku_no: good.skuNo,
    unit: good.unit,
    good_apply_units: unitsOf(good).map(({ name, holds }) => {
      // `holds` is in thousandths of the stock unit: at a delivery price of 250 fen, a box of 12
      // holds 12000 and costs 3000. The stock unit itself holds 1000, which is how the primary one
      // is told below.
      const price = Math.round((good.deliveryPrice * holds) / 1000);
      return {
        measure_type: 0,
        is_primary: holds === 1000,
        name,
        conversion_rate: holds,
        with_tax_delivery_price: price,
        with_tax_delivery_price_str: priceText(price),
      };
    }),
  };
}

/**
 * The side becomes the prefix of the keys, so both sides fit into one object. Of goods with an
 * open tester one unit is not for sale: a stock of 3000 gives 2000, and 500 gives 0.
 */
function sidePart(side: 'in' | 'out', warehouseId: Id | string, good: Good) {
  const stock = stockOf(warehouseId, good.id);
  const forSale = saleStockOf(warehouseId, good);
  return {
    [`${side}_remain_stock`]: stock,
    [`${side}_remain_stock_str`]: amountText(stock),
    [`${side}_sale_stock`]: forSale,
    [`${side}_sale_stock_str`]: amountText(forSale),
  };
}

/**
 * Takes 13 percent tax out of a price that includes it, hence a division: 1130 gives 1000, and
 * 1000 gives 885 after rounding to whole fen.
 */
const withoutTax = (fen: number) => Math.round(fen / 1.13);

/**
 * `deliveryPrice` already includes tax, so only the two keys without tax are worked out.
 */
const deliveryPart = ({ cost, deliveryPrice }: Good) => ({
  delivery_price: deliveryPrice,
  with_tax_delivery_price: deliveryPrice,
  with_tax_delivery_price_str: priceText(deliveryPrice),
  without_tax_delivery_price: withoutTax(deliveryPrice),
  without_tax_delivery_price_str: priceText(withoutTax(deliveryPrice)),
  out_unit_price: cost,
  out_unit_price_str: priceText(cost),
  in_unit_price_str: priceText(cost),
});

const pricePart = ({ price }: Good) => ({
  sale_price_str: priceText(price),
  retail_price: price,
  retail_price_str: priceText(price),
});

/** What there is to know of each SKU, as far as "para_select" asks for it. */
function stockInfo({ sku_ids, from_lpn_id, to_lpn_id, para_select }: Params) {
  // A side that the request doesn't name is the current store.
  const from = from_lpn_id ?? currentStore().id;
  const to = to_lpn_id ?? currentStore().id;
  const asked = new Set(idsOf(para_select).map(Number));
  // Grouped once for the receiving side, so the ledger isn't filtered again for each good.
  const sales = salesOf(to);
  // An id without a good is left out instead of refused, so the answer can be shorter than the
  // request. A part that isn't asked for is `false`, and spreading that adds nothing.
  return idsOf(sku_ids)
    .flatMap((id) => goods.find(id) ?? [])
    .map((good) => ({
      sku_id: good.id,
      ...(asked.has(1) && goodsPart(good)),
      ...(asked.has(2) && sidePart('out', from, good)),
      ...(asked.has(3) && {
        ...sidePart('in', to, good),
        ...averagesOf(sales.get(String(good.id)) ?? []),
        // The app makes the price of a box of it.
        in_last_with_tax_cost_str: costText(lastCostOf(good), 6),
      }),
      ...(asked.has(31) && {
        ...deliveryPart(good),
        allocatable_stock_num_str: amountText(stockOf(CENTRAL_WAREHOUSE, good.id)),
      }),
      ...(asked.has(40) && pricePart(good)),
      ...(asked.has(41) && { ...deliveryPart(good), ...pricePart(good) }),
    }));
}

/** The lots of a SKU, also the empty ones unless told otherwise. */
function lots({ sku_id, warehouse_id, lot_code, only_show_has_stock_num = false }: Params) {
  // The order of `lotsOf` stays, earliest expiry first. Stock without a lot code is dropped, and a
  // missing `lot_code` matches each lot that is left.
  return lotsOf(warehouse_id ?? currentStore().id, sku_id)
    .filter((lot) => lot.lotCode && (lot_code ?? lot.lotCode) === lot.lotCode)
    .filter(({ quantity }) => quantity > 0 || !only_show_has_stock_num)
    .map(({ lotCode, producedAt, expiresAt, quantity }) => ({
      sku_id: goods.get(sku_id).id,
      lot_code: lotCode,
      produce_date_str: dayText(producedAt),
      expiry_date_str: dayText(expiresAt),
      stock_num_str: amountText(quantity),
    }));
}

export default serverApis({
  'korvex.retail.stock.biz.stockinfo.api/1.0.0/queryitemstockinfo': stockInfo,
  'korvex.retail.stock.lotinventory.query.alllotcodes/1.0.0': lots,

  'korvex.retail.stock.query.saleprice/1.0.0': ({ sku_ids }) =>
    idsOf(sku_ids)
      .flatMap((id) => goods.find(id) ?? [])
      .map((good) => ({ spu_id: good.spuId, sku_id: good.id, sale_price_str: priceText(good.price) })),
});

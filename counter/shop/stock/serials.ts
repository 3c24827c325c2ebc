/*
 * Keeps one row for each thing that bears a serial number and answers the app's questions about
 * them. The rows begin with the serial numbers of the first goods, all placed in the first store,
 * plus one that is already sold. A row's state decides whether it counts: `stockOf` takes its
 * quantity from the rows in stock, and a number is barred from coming in only while such a row has
 * it.
 */
import { stores } from '../organisation/stores';
import { warehouseName } from '../organisation/warehouses';
import { type Id, idsOf, pageOf, records, serverApis } from '../shop';
import { firstGoods } from './first_goods';
import { goods } from './goods';

/** What has become of the one thing that bears a serial number, as the server numbers it. */
export const SERIAL_STATE = {
  inStock: 1,
  inTransit: 3,
  sold: 5,
  returnedToVendor: 6,
  lost: 8,
  usedUp: 11,
} as const;

export interface Serial {
  id: number;
  serialNo: string;
  skuId: Id;
  /** Where it is, or was last. */
  warehouseId: number;
  state: number;
}

export const serials = records<Serial>('serials', () => {
  const warehouseId = stores.rows[0]?.id ?? 0;
  // Pairs the first goods with the rows of `goods` by position, so both must keep the same order;
  // a good without a row gets SKU 0.
  const inStock = firstGoods().flatMap(({ serialNos = [] }, index) =>
    serialNos.map((serialNo) => ({ serialNo, skuId: goods.rows[index]?.id ?? 0, state: 1 })),
  );
  const sold = inStock.slice(0, 1).map((serial) => ({ ...serial, serialNo: 'EJ2399', state: 5 }));
  return [...inStock, ...sold].map((serial, index) => ({ id: index + 1, ...serial, warehouseId }));
});

/**
 * Ids come as numbers or as texts, so both sides are compared as texts.
 */
export const serialsInStock = (warehouseId: Id | string, skuId: Id | string) =>
  serials.rows.filter(
    (serial) =>
      serial.state === SERIAL_STATE.inStock &&
      String(serial.skuId) === String(skuId) &&
      String(serial.warehouseId) === String(warehouseId),
  );

const serialJson = ({ serialNo, skuId, warehouseId, state }: Serial) => ({
  serialNo,
  skuId,
  lpnId: warehouseId,
  state,
  locked: 0,
  warehouseName: warehouseName(warehouseId),
  vendorName: null,
});

export default serverApis({
  /** Whether these numbers may come into stock. */
  'korvex.retail.stock.biz.stocklot.api/1.0.0/check': ({ serial_nos }) => {
    const wanted = idsOf(serial_nos).map(String);
    // A number that was sold or lost may come in again, and an empty list passes.
    return !serials.rows.some(
      ({ serialNo, state }) => state === SERIAL_STATE.inStock && wanted.includes(serialNo),
    );
  },

  'korvex.retail.stock.biz.stocklot.api/1.0.0/search': (params) => {
    const { sku_ids, warehouse_id, state, serial_no = '' } = params;
    const skuIds = idsOf(sku_ids).map(String);
    // A filter that the request leaves out is compared with the row's own value and so lets the
    // row through.
    const found = serials.rows.filter(
      (serial) =>
        (skuIds.length === 0 || skuIds.includes(String(serial.skuId))) &&
        String(warehouse_id ?? serial.warehouseId) === String(serial.warehouseId) &&
        (state ?? serial.state) === serial.state &&
        serial.serialNo.includes(serial_no),
    );
    return pageOf(found, params, serialJson);
  },
});

/*
 * Builds the camelCase JSON that the goods searches answer with, either for a single SKU or for
 * goods with all their kinds. Both shapes share the helpers for units, pictures and the way stock
 * is kept, and both read the stock of one warehouse at the moment of the call. Turning the keys
 * into snake_case is left to the caller.
 */
import { currentStore } from '../organisation/stores';
import type { Id } from '../shop';
import { type Good, specText, unitsOf } from './goods';
import { costText } from './settings';
import { type Spu, spus } from './spus';
import { saleStockOf, stockOf } from './stock_of';
import { amountText, priceText } from './texts';

/** The codes of the server for what a unit is used for. */
const UNIT_TYPE = { order: 0, stock: 2 };

/** The server keeps pictures as the JSON text of a list. */
export const photoText = ({ pictures }: Spu) =>
  pictures.length > 0 ? JSON.stringify(pictures.map((url) => ({ url }))) : null;

/**
 * The stock unit is the one with id 1, as `unitsOf` puts it. A box of 24 bottles becomes a second
 * entry with conversionRule 24000, unitType 0 and primaryUnit 1, beside the bottle with 1000, 2
 * and 0.
 */
export const unitSettings = (good: Good) =>
  unitsOf(good).map(({ id, name, holds }) => ({
    unitId: id,
    name,
    conversionRule: holds,
    unitType: id === 1 ? UNIT_TYPE.stock : UNIT_TYPE.order,
    measureType: good.isWeighed && id === 1 ? 10 : 0,
    primaryUnit: id === 1 ? 0 : 1,
  }));

/** How the stock of a SKU is kept, as goods and their kinds both tell. */
const keepingOf = ({ kept, shelfLifeDays }: Good) => ({
  isSerialItem: kept === 'bySerialNo' ? 1 : 0,
  isLotCodeItem: kept === 'byLot' ? 1 : 0,
  isShelfLifeWarning: shelfLifeDays > 0 ? 1 : 0,
});

/** A SKU as the searches for single ones tell of it, in camelCase. */
export function skuJson(good: Good, warehouseId: Id | string = currentStore().id) {
  const spu = spus.get(good.spuId);
  const stock = stockOf(warehouseId, good.id);
  // Only the first order unit is told of. Without one, the stock unit stands in, with 1000 as its
  // conversion.
  const [orderUnit] = good.orderUnits;
  return {
    skuId: good.id,
    spuId: good.spuId,
    skuNo: good.skuNo,
    skuCode: good.barcode,
    name: spu.name,
    specifications: specText(good),
    categoryId: spu.categoryId,
    photoUrl: photoText(spu),
    unit: good.unit,
    unitSettings: unitSettings(good),
    isMultiUnit: orderUnit ? 1 : 0,
    orderUnit: (orderUnit ?? { name: good.unit }).name,
    unitTransformTimes: orderUnit?.holds ?? 1000,
    ...keepingOf(good),
    skuLock: good.isLocked,
    stockNum: stock,
    stockNumStr: amountText(stock),
    sellStockCount: saleStockOf(warehouseId, good),
    retailPrice: good.price,
    retailPriceStr: priceText(good.price),
    lastWithTaxCostStr: costText(good.cost),
  };
}

/**
 * Takes stock and picture from `spuJson`, so that the kinds show the same figures that were added
 * up for the whole.
 */
const kindJson = (good: Good, stock: number, photoUrl: string | null) => ({
  skuId: good.id,
  spuId: good.spuId,
  skuNo: good.skuNo,
  skuCode: good.barcode,
  photoUrl,
  specs: good.specs,
  barCodes: [good.barcode],
  retailPrice: good.price,
  retailPriceStr: priceText(good.price),
  deliveryPrice: good.deliveryPrice,
  lastWithTaxCostStr: costText(good.cost),
  stockNum: stock,
});

/** Goods with all their kinds, in camelCase. */
export function spuJson(spu: Spu, kinds: readonly Good[], warehouseId: Id | string) {
  // In the order of `kinds`, as the stock of each kind is picked by its index below.
  const stocks = kinds.map((good) => stockOf(warehouseId, good.id));
  const stockNum = stocks.reduce((sum, stock) => sum + stock, 0);
  // The first kind speaks for the goods in unit, price, barcode and keeping, so the order of
  // `kinds` matters. With no kinds those fields are missing, isNonSpec is false and the sums are
  // 0.
  const [first] = kinds;
  const photoUrl = photoText(spu);
  return {
    spuId: spu.id,
    spuNo: spu.no,
    spuCode: spu.code,
    name: spu.name,
    categoryId: spu.categoryId,
    photoUrl,
    isNonSpec: first?.specs.length === 0,
    specifications: kinds.map(specText).join(' '),
    ...(first && {
      unit: first.unit,
      unitSettings: unitSettings(first),
      multiUnitsSpu: first.orderUnits.length > 0 ? 1 : 0,
      retailPrice: first.price,
      retailPriceStr: priceText(first.price),
      barCodes: [first.barcode],
      ...keepingOf(first),
    }),
    stockNum,
    sellStockCount: kinds.reduce((sum, good) => sum + saleStockOf(warehouseId, good), 0),
    skus: kinds.map((good, index) => kindJson(good, stocks[index] ?? 0, photoUrl)),
  };
}

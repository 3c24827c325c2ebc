import type { Id } from '@/toolkit/model';
import { GoodsUnit, GoodsUnitType } from '../../multi_unit/model/goods_unit';
import type { StockInfo } from '../../stock/model/stock_info';

/** What order lines take over from a product that was picked. */
export interface PickedSpu {
  name: string | null;
  unit: string | null;
  isSerialItem: boolean;
  isLotCodeItem: boolean;
  isShelfLifeWarning: number | null;
}

/** The same from the one of its SKUs that was picked. */
export interface PickedSku {
  skuId: Id;
  skuNo: string | null;
  spuId: Id | null;
  stockNum: number | null;
  specs: { v: string | null }[] | null;
}

/** What the stock information of a SKU knows better than the list of goods. */
type OfStock = Pick<StockInfo, 'unit' | 'skuNo' | 'specifications'>;

/** What the lines of all kinds of orders have in common when they are made of a SKU that was picked. */
export function convertFromSpuModel(spu: PickedSpu, sku: PickedSku, stock: OfStock | null = null) {
  const { name: productName, isSerialItem, isLotCodeItem } = spu;
  const { skuId, spuId, stockNum, specs } = sku;
  const unit = stock?.unit ?? spu.unit;
  const skuNo = stock?.skuNo ?? sku.skuNo;
  const specifications = stock?.specifications ?? specs?.map(({ v }) => v).join(',') ?? '';
  return { productName, unit, isSerialItem, isLotCodeItem, skuId, skuNo, spuId, stockNum, specifications };
}

interface PickedUnits {
  unit: string | null;
  multiUnitsSpu: number | null;
  isNonSpec: boolean | null;
  unitSettings: GoodsUnit[] | null;
}

/** The units of a product that was picked, the stock unit last. Those with specifications have only that one. */
export function unitsOfPicked({ unit: name, multiUnitsSpu, isNonSpec, unitSettings }: PickedUnits) {
  const isMultiUnit = multiUnitsSpu === 1 && !!unitSettings?.length && isNonSpec === true;
  if (!isMultiUnit) return { isMultiUnit, unitSettings };
  const stockUnit = new GoodsUnit({ conversionRule: 1000, unitType: GoodsUnitType.stock, name });
  return { isMultiUnit, unitSettings: [...unitSettings, stockUnit] };
}

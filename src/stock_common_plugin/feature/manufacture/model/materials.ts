/*
 * Builds the material lines of a manufacture order, one for each SKU, in two ways. Either they are
 * worked out from the products' chosen bills of materials, or lines that the server already has
 * are merged. Both gather lines in a map by SKU id and return them in the order in which each SKU
 * first came up.
 */
import { decimalOf, decimalOrZero } from '@/toolkit/decimal';
import type { Id } from '@/toolkit/model';
import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import type { SkuBomMaterailRelation } from '../../product/model/sku_bom_materail_relation';
import { ManufactureGoodsType } from './manufacture_enum';
import { ManufactureOrderGoods } from './manufacture_order_goods';

const materialOf = ({
  name,
  unit,
  specifications,
  skuNo,
  skuId,
  spuId,
  hasSubMaterials,
}: SkuBomMaterailRelation) =>
  new ManufactureOrderGoods({
    appProductType: ManufactureGoodsType.materail,
    ...{ productName: name, unit, specifications, skuNo, skuId, spuId, hasSubMaterials },
  });

/** What these products need, by their chosen bills of materials: one line a material. */
export function updateMaterialsGoodsByProducts(
  products: readonly ManufactureOrderGoods[],
): ManufactureOrderGoods[] {
  const materials = new Map<Id, ManufactureOrderGoods>();
  for (const product of products) {
    // A product without a chosen bill, or whose bill came without its materials, adds nothing.
    for (const relation of product.appProductBom?.relateSkus ?? []) {
      const material = materials.get(relation.skuId) ?? materialOf(relation);
      // The amount for one unit is multiplied by units, not thousandths: 500 for each of "3" units
      // gives 1500, which is 1.5 units of the material.
      const needed = decimalOrZero(relation.relateCombineNum ?? 0).times(product.appManufactureAmountStr);
      material.standOutStock = needed.plus(material.standOutStock).round(0).toNumber();
      // The amount used starts out equal to the amount needed. Lines are built anew on each call,
      // so an amount entered by hand on an earlier line is not carried over.
      material.actualOutStock = material.standOutStock;
      materials.set(relation.skuId, material);
    }
  }
  return [...materials.values()];
}

/** What is no amount, as "***" or "-", has no sum. */
function sumOfAmounts(one: string | null, other: string | null): string | null {
  if (one === null) return one;
  // Empty text counts as 0. If either side is no number, that text itself is the result, so "***"
  // stays "***" through all further lines of the material.
  const [first, second] = [decimalOf(one || '0'), decimalOf(other || '0')];
  if (!first || !second) return first ? other : one;
  return StockNumberConvert.removeSurplusZero(first.plus(second).toNumber(), { fractionDigits: 2 });
}

/** The server has a line for each product that needs a material. */
export function mergeMaterials(lines: readonly ManufactureOrderGoods[]): ManufactureOrderGoods[] {
  const materials = new Map<Id, ManufactureOrderGoods>();
  for (const line of lines) {
    const known = materials.get(line.skuId);
    if (known) {
      // Adds to the first line of the SKU in place, so the caller's own object changes, and
      // merging the same lines twice would count them twice.
      known.standOutStock += line.standOutStock;
      known.actualOutStock += line.actualOutStock;
      known.withTaxAmountStr = sumOfAmounts(known.withTaxAmountStr, line.withTaxAmountStr);
    } else {
      line.appProductType = ManufactureGoodsType.materail;
      materials.set(line.skuId, line);
    }
  }
  return [...materials.values()];
}

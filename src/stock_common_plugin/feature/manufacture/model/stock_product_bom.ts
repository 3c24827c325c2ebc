import { codeOf, eitherKeys, idOrText, int, listOf, model, snakeKeys, text } from '@/toolkit/model';
import { SkuBomMaterailRelation } from '../../product/model/sku_bom_materail_relation';
import { GoodsSpuModel, Skus } from '../../select_goods/model/goods_spu_model';

export enum StockProductBomStatus {
  enable = 1,
  disable = 0,
}

/** Said of goods that nobody knows how to make. */
export const NO_BOM = '暂无配方，无法加工';

const bomFields = {
  bomNo: text,
  lpnId: idOrText,
  name: text,
  status: codeOf(StockProductBomStatus, StockProductBomStatus.disable).or(StockProductBomStatus.disable),
};

/** A bill of materials: what one unit of a SKU is made of. */
export class StockProductBom extends model(
  'StockProductBom',
  eitherKeys(
    snakeKeys({
      ...bomFields,
      /** What is made. */
      skuId: idOrText,
      spuId: idOrText,
      /** The materials; none where only the headers were asked for. */
      relateSkus: listOf(() => SkuBomMaterailRelation),
    }),
  ),
) {
  get vailable() {
    return this.status === StockProductBomStatus.enable;
  }
}

/** The header of a bill of materials, as searches have it. */
export class StockProductBomDirty extends model(
  'StockProductBomDirty',
  eitherKeys(
    snakeKeys({
      ...bomFields,
      finishedSkuId: idOrText,
      finishedSkuNo: text,
      finishedSkuName: text,
      finishedSkuSpec: text,
      finishedSkuUnit: text,
    }),
  ),
) {
  get toStockProductBom(): StockProductBom {
    const { bomNo, lpnId, name, status, finishedSkuId: skuId } = this;
    return new StockProductBom({ bomNo, lpnId, name, status, skuId });
  }
}

/** A product of a group that is made together, with the bill of materials that the group uses. */
export class ManufactureGroupGoods extends model(
  'ManufactureGroupGoods',
  eitherKeys({
    bomNo: text,
    pictureUrl: text,
    productName: text,
    skuCode: text,
    skuId: idOrText.required,
    skuNo: text,
    specifications: text,
    spuId: idOrText,
    unit: text,
    /** The shop that makes it. */
    warehouseId: idOrText,
    unavailableTag: text,
    isShelfLifeWarning: int,
  }),
) {
  /** As the goods picker shows it. */
  get toGoodsSpuModel(): GoodsSpuModel {
    const { skuId, skuNo, spuId, warehouseId: lpnId, specifications, unit, unavailableTag } = this;
    return new GoodsSpuModel({
      ...{ spuId, lpnId, specifications, unit, unavailableTag },
      isShelfLifeWarning: this.isShelfLifeWarning,
      name: this.productName,
      photoUrl: this.pictureUrl,
      spuNo: skuNo,
      isNonSpec: true,
      skus: [new Skus({ skuId, lpnId, skuNo, spuId })],
    });
  }
}

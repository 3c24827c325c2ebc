import {
  eitherKeys,
  idOrText,
  intOrText,
  listOf,
  type ModelType,
  model,
  number,
  snakeKeys,
  text,
} from '@/toolkit/model';

/** One material of a SKU that the shop makes, with what it is made of in turn. */
export class SkuBomMaterailRelation extends model(
  'SkuBomMaterailRelation',
  eitherKeys(
    snakeKeys({
      categoryId: idOrText,
      lpnId: idOrText,
      name: text,
      /** How much of it goes into one finished unit. */
      relateCombineNum: number,
      sellStockCount: number,
      skuId: idOrText.required,
      spuId: idOrText,
      skuNo: text,
      specifications: text,
      unit: text,
      /** 0 when it has no materials of its own. */
      hasSubMaterials: intOrText,
      stockNum: number,
      subMaterials: listOf((): ModelType<SkuBomMaterailRelation> => SkuBomMaterailRelation),
    }),
  ),
) {}

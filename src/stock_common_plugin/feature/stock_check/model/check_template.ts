import { Paginator } from '@/common_plugin/model/paginator';
import {
  eitherKeys,
  idOrText,
  int,
  isObject,
  listOf,
  model,
  modelOf,
  number,
  shownListOf,
  snakeKeys,
  text,
} from '@/toolkit/model';
import { GoodsUnit } from '../../multi_unit/model/goods_unit';

export class CheckTemplateStoreInfo extends model(
  'CheckTemplateStoreInfo',
  eitherKeys(
    snakeKeys({
      lpnId: idOrText,
      lpnName: text,
      storeId: idOrText,
      storeName: text,
      warehouseId: idOrText,
      warehouseName: text,
    }),
  ),
) {}

/** A named list of goods that a check can begin with. */
export class CheckTemplateSearchItem extends model(
  'CheckTemplateSearchItem',
  eitherKeys(
    snakeKeys({
      id: idOrText,
      templateNo: text,
      templateName: text,
      modifierName: text,
      updatedAt: int,
      /** For how many shops it is. */
      applicableNum: int,
      /** 0 when it is for all shops. */
      relationType: int,
      remark: text,
      storeInfos: listOf(() => CheckTemplateStoreInfo),
    }),
  ),
) {
  get applicableStoreText(): string {
    if (this.relationType === 0) return '全部门店';
    const stores = this.storeInfos ?? [];
    const [only] = stores;
    const name = stores.length === 1 && (only?.lpnName ?? only?.storeName ?? only?.warehouseName);
    if (name) return name;
    const count = this.applicableNum ?? stores.length;
    return count > 0 ? `${count} 家` : '指定门店';
  }
}

/** One SKU of a template. */
export class CheckTemplateGoodsItem extends model(
  'CheckTemplateGoodsItem',
  eitherKeys(
    snakeKeys({
      skuId: idOrText,
      spuId: idOrText,
      skuNo: text,
      skuCode: text,
      productName: text,
      specifications: text,
      unit: text,
      pictureUrl: text,
      /** In thousandths. */
      stockNum: number,
      retailPriceStr: text,
      retailPrice: int,
      /** 2 for a yes, here and in the next two. */
      isSerialItem: int,
      isLotCodeItem: int,
      isMultiUnit: int,
      multiUnitsSpu: int,
      unitSettings: listOf(() => GoodsUnit),
    }),
  ),
) {}

/** Some answers about templates are packed into a "data" of their own, at times without their paginator. */
export const unpacked = (result: unknown): Record<string, unknown> => {
  if (!isObject(result)) return {};
  const { data, ...others } = result;
  return isObject(data) ? unpacked({ ...others, ...data }) : result;
};

export class CheckTemplateSearchPage extends model('CheckTemplateSearchPage', {
  items: shownListOf(() => CheckTemplateSearchItem),
  paginator: modelOf(() => Paginator),
}) {
  static fromApiResponse = (result: unknown) => CheckTemplateSearchPage.fromJson(unpacked(result));
}

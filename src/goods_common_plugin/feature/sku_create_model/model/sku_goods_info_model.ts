import { eitherKeys, id, int, listOf, model, modelOf, ReadError, snakeKeys, text } from '@/toolkit/model';

/** A specification such as "颜色", or one of its values. */
export class SpecinfoParamsModel extends model('SpecinfoParamsModel', { id, text }) {}

/** Which value a SKU has in a specification. */
export class SpecParamsModel extends model(
  'SpecParamsModel',
  snakeKeys({
    specValue: modelOf(() => SpecinfoParamsModel),
    specItem: modelOf(() => SpecinfoParamsModel),
  }),
) {}

/** A specification with all its values. */
export class SpecParamsListModel extends model(
  'SpecParamsListModel',
  snakeKeys({
    specValues: listOf(() => SpecinfoParamsModel),
    specItem: modelOf(() => SpecinfoParamsModel),
  }),
) {}

/** A SKU with its stock. It comes with keys in one style, and goes back with all of them in the other. */
export class StockModel extends model(
  'StockModel',
  eitherKeys({
    code: text,
    /** In yuan. */
    price: text,
    /** Thousandths of the unit, as digits. */
    stockNum: text,
    barcode: text,
    skuSpecs: listOf(() => SpecParamsModel).or([]),
  }),
) {
  /** `stockNum` as a number; null where the server doesn't say. */
  get stock() {
    return this.stockNum ? Number(this.stockNum) : null;
  }

  override toJson() {
    return super.toJson({ nulls: true });
  }
}

export class ItemStockV2ParamModel extends model(
  'ItemStockV2ParamModel',
  snakeKeys({
    /** Of goods without specifications, in thousandths. */
    totalStock: int,
    specParams: listOf(() => SpecParamsListModel),
    /** One for each SKU. */
    stock: listOf(() => StockModel),
  }),
) {
  override afterRead() {
    // Without its SKUs the form would save it as goods without specifications, and so delete them.
    if (this.specParams?.length && !this.stock?.length)
      throw new ReadError(
        'ItemStockV2ParamModel.stock: expected the SKUs of the specifications, got nothing',
      );
  }
}

/** Prices are in yuan. */
export class ItemPriceParamModel extends model('ItemPriceParamModel', { price: text, origin: text }) {}

export class ItemMarkParamModel extends model(
  'ItemMarkParamModel',
  snakeKeys({ markCode: text, goodsType: int }),
) {}

/** The goods as the store sells it. */
export class OfflineChannelModel extends model(
  'OfflineChannelModel',
  snakeKeys({
    itemPriceParam: modelOf(() => ItemPriceParamModel),
    title: text,
    /** 10 for goods that are sold by weight. */
    measurement: int,
    itemStockV2Param: modelOf(() => ItemStockV2ParamModel),
  }),
) {}

export class PictureModel extends model('PictureModel', { url: text, id, width: int, height: int }) {}

/** A goods as its form reads and writes it. */
export class GoodsInfoModel extends model(
  'GoodsInfoModel',
  snakeKeys({
    id,
    barcode: text,
    shipment: int,
    picture: listOf(() => PictureModel),
    lpnId: id,
    unit: text,
    offlineChannel: modelOf(() => OfflineChannelModel),
    itemMarkParam: modelOf(() => ItemMarkParamModel),
    itemPriceParam: modelOf(() => ItemPriceParamModel),
    title: text,
    categoryName: text,
    goodsNo: text,
    spuId: id,
    categoryId: id,
  }),
) {}

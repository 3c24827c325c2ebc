import { id, int, model, modelOf, number, shownListOf, snakeKeys, text } from '@/toolkit/model';

/** The numbers that the server knows one goods by: each thing that is done to it needs another one. */
export class GoodsIdSummary extends model(
  'GoodsIdSummary',
  snakeKeys({ onlineItemId: id.required, offlineItemId: id, spuId: id }),
) {}

/** In thousandths of the unit. */
export class StockSummary extends model(
  'StockSummary',
  snakeKeys({ sumStock: number, offlineStock: number, onlineStock: number }),
) {}

/** The `pricingStrategy` of goods that are sold by weight. */
const WEIGHED = 10;

/** A row of the goods list; its price is in fen. */
export class GoodsModel extends model(
  'GoodsModel',
  snakeKeys({
    itemId: id.required,
    categoryId: id,
    categoryName: text,
    price: number.required,
    title: text,
    imageUrl: text,
    /** How many kinds it has; 0 for goods without specifications. */
    skuSize: number,
    /** 1 when it is on display. */
    isDisplay: number,
    totalStock: number,
    barCode: text,
    idSummary: modelOf(() => GoodsIdSummary).required,
    stockSummary: modelOf(() => StockSummary),
    pricingStrategy: number,
  }),
) {
  get isWeighed() {
    return this.pricingStrategy === WEIGHED;
  }

  /** The server has only a part of its numbers, and would refuse most changes. */
  get isAbnormal() {
    return this.idSummary.spuId === null || this.idSummary.offlineItemId === null;
  }
}

export class GoodsResponsePaginator extends model(
  'GoodsResponsePaginator',
  snakeKeys({ pageSize: int.or(0), page: int.or(1), totalCount: int.or(0) }),
) {}

/** A page of the goods list. */
export class GoodsResponseModel extends model('GoodsResponseModel', {
  paginator: modelOf(() => GoodsResponsePaginator),
  items: shownListOf(() => GoodsModel),
}) {}

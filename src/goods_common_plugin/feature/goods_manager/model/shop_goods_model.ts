import {
  any,
  bool,
  codeOf,
  id,
  int,
  listOf,
  model,
  number,
  shownListOf,
  snakeKeys,
  text,
} from '@/toolkit/model';
import { ChannelStock } from './channel_stock';
import { MeasureType } from './measure_type';

/** A row of the sellable stock list. The price is in fen; texts of stock are in the unit itself. */
export class ShopGoodsModel extends model(
  'ShopGoodsModel',
  snakeKeys({
    itemId: id.required,
    imageUrl: text,
    goodsNo: text,
    shopName: text,
    title: text,
    lpnId: id,
    isPlanStockOn: bool,
    productId: id,
    spotStockNumStr: text,
    safeStockNumStr: text,
    canEditStock: bool,
    canEditPlanStock: bool,
    canLossStock: bool,
    /** What the shop can sell. */
    totalStockNumStr: text,
    planStockNumStr: text,
    channelStocks: listOf(() => ChannelStock),
    barcode: text,
    innerStockNumStr: text,
    innerSpotStockNumStr: text,
    innerPlanStockNumStr: text,
    skuNum: int,
    isMultiUnitItem: int,
    price: number,
    /** Some of it is supplied from outside the store. */
    hasOutStock: bool,
    outerStockNumStr: text,
    outerSpotStockNumStr: text,
    outerPlanStockNumStr: text,
    measureType: codeOf(MeasureType).or(MeasureType.count),
  }),
) {}

/** A page of the sellable stock list. */
export class ShopGoodsResponseModel extends model('ShopGoodsResponseModel', {
  paginator: any,
  items: shownListOf(() => ShopGoodsModel),
}) {}

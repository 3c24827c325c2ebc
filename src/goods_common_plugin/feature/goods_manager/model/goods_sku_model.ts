import { readJson } from '@/toolkit/host_link';
import {
  bool,
  codeOf,
  id,
  listOf,
  model,
  modelOf,
  number,
  type Rule,
  snakeKeys,
  text,
} from '@/toolkit/model';
import { ChannelStock } from './channel_stock';
import { MeasureType } from './measure_type';

/** A specification of a SKU: "颜色" is "白色". */
export class SkuModel extends model(
  'SkuModel',
  snakeKeys({ k: text.required, kId: id.required, v: text.required, vId: id.required }),
) {}

export class PictureModel extends model('PictureModel', { url: text.required }) {}

export class SkuChannelStock extends model(
  'SkuChannelStock',
  snakeKeys({
    lpnId: id,
    itemId: id,
    stockNum: number,
    spotStockNum: number,
    planStockNum: number,
    skuId: id,
    channelId: number,
  }),
) {}

/** Lists that the server sends as JSON texts. */
const pictures = listOf(() => PictureModel).required;
const specifications = listOf(() => SkuModel).required;
const inText = <T>(content: Rule<T>, json: string, field: string) =>
  content.read(readJson(json), `GoodsSkuModel.${field}`);

/** A SKU with its stock. The price is in fen, `stockNum` in thousandths; texts are in the unit itself. */
export class GoodsSkuModel extends model(
  'GoodsSkuModel',
  snakeKeys({
    itemId: id.required,
    skuId: id.required,
    name: text.or(''),
    price: number,
    stockNum: number,
    /** What the shop can sell. */
    stockNumStr: text,
    spotStockNumStr: text,
    planStockNumStr: text,
    innerPlanStockStr: text,
    innerSpotStockStr: text,
    /** What is supplied from outside the store. */
    outerStockStr: text,
    safeStockStr: text,
    canNotEditStockReason: text,
    channelStocks: listOf(() => ChannelStock),
    canEditStock: bool.or(false),
    canEditPlanStock: bool.or(false),
    canLossStock: bool.or(false),
    lpnId: id.required,
    totalStockNumStr: text,
    barcode: text.or(''),
    picture: text.or('[]'),
    sku: text,
    pricingStrategy: codeOf(MeasureType).or(MeasureType.count),
    hasOutStock: bool,
    channelStock: modelOf(() => SkuChannelStock),
  }),
) {
  pictureModelList: PictureModel[] = [];
  skuModelList: SkuModel[] | null = null;

  override afterRead() {
    this.pictureModelList = inText(pictures, this.picture, 'picture');
    this.skuModelList = this.sku === null ? null : inText(specifications, this.sku, 'sku');
  }

  /** "白色/M"; an empty text for goods without specifications. */
  get specifications() {
    return (this.skuModelList ?? []).map(({ v }) => v).join('/');
  }
}

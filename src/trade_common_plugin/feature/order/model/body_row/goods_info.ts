import { bool, codeOf, id, list, listOf, model, snakeKeys, text } from '@/toolkit/model';
import { PriceInfoColor } from './price_info_color';

/** What a price of a goods line is. */
export enum PriceType {
  unknown = 'unknown',
  normal = 'normal',
  unitPrice = 'unitPrice',
  unitOriginPrice = 'unitOriginPrice',
}

/** A button of a goods line; without an event it does nothing. */
export class GoodsButton extends model('GoodsButton', { title: text, event: text }) {}

export class OtherInfo extends model('OtherInfo', {
  title: text,
  buttons: listOf(() => GoodsButton),
  tags: list(text.required),
}) {}

export class PriceInfo extends model(
  'PriceInfo',
  snakeKeys({
    content: text,
    toColumn: bool,
    /** Struck through, as a former price. */
    needUnderline: bool.or(false),
    color: codeOf(PriceInfoColor, PriceInfoColor.unknown),
    priceType: codeOf(PriceType, PriceType.unknown),
  }),
) {}

/** One line of goods in an order's detail. */
export class GoodsInfo extends model(
  'GoodsInfo',
  snakeKeys({
    imageUrl: text,
    title: text,
    otherInfos: listOf(() => OtherInfo),
    leftPriceInfos: listOf(() => PriceInfo),
    rightPriceInfos: listOf(() => PriceInfo),
    operations: listOf(() => GoodsButton),
    event: text,
    itemId: id,
    unit: text,
    numStr: text,
    isSelect: bool,
  }),
) {}

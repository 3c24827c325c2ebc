/*
 * Models the amounts in an order's detail, each with an optional popover that breaks it down into
 * nested lines and a result.
 */
import { bool, codeOf, listOf, type ModelType, model, modelOf, snakeKeys, text } from '@/toolkit/model';
import { PriceInfoColor } from './price_info_color';

export enum OrderPriceFontSize {
  Big = 'Big',
  Normal = 'Normal',
}

/**
 * The class refers to itself: the arrow delays that until the class exists, and the written return
 * type keeps TypeScript from inferring the type in a circle.
 */
export class OPIDetailData extends model(
  'OPIDetailData',
  snakeKeys({
    title: text,
    content: text,
    subDetailList: listOf((): ModelType<OPIDetailData> => OPIDetailData),
  }),
) {}

/** How an amount comes about; opens beside it. */
export class OPIPopoverData extends model(
  'OPIPopoverData',
  snakeKeys({
    title: text,
    detailList: listOf(() => OPIDetailData),
    result: modelOf(() => OPIDetailData),
  }),
) {}

/**
 * Both amount classes spread these fields, whose keys are converted already; fields added beside
 * the spread name their snake-case key themselves.
 */
const AMOUNT = snakeKeys({
  title: text,
  content: text,
  contentFontSize: codeOf(OrderPriceFontSize, OrderPriceFontSize.Normal).or(OrderPriceFontSize.Normal),
  needHighlight: bool.or(false),
  popoverData: modelOf(() => OPIPopoverData),
  color: codeOf(PriceInfoColor, PriceInfoColor.unknown).or(PriceInfoColor.unknown),
});

/** An amount of an order, such as its total. */
export class OrderPriceInfo extends model('OrderPriceInfo', {
  ...AMOUNT,
  subInfo: text.key('sub_info'),
}) {}

/** What was paid in one way. */
export class OrderPayInfo extends model('OrderPayInfo', {
  ...AMOUNT,
  extraContent: text.key('extra_content'),
}) {}

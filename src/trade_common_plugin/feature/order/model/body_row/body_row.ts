import { any, list, model, record, rule, text } from '@/toolkit/model';
import { GoodsInfo } from './goods_info';
import { NormalInfo } from './normal_info';
import { OrderInfo } from './order_info';
import { OrderPayInfo, OrderPriceInfo } from './order_price_info';

export class BlockInfo extends model('BlockInfo', { content: text, desc: text, event: text }) {}
export class TextInfo extends model('TextInfo', { title: text }) {}
export class SplitLine extends model('SplitLine', {}) {}

/** The sections that a detail is made of, by the names that the server gives them. */
const TYPES = {
  normalInfo: NormalInfo,
  splitLine: SplitLine,
  goodsInfo: GoodsInfo,
  orderInfo: OrderInfo,
  blockInfo: BlockInfo,
  orderPriceInfo: OrderPriceInfo,
  orderPayInfo: OrderPayInfo,
  textInfo: TextInfo,
};

export type BodyRow = InstanceType<(typeof TYPES)[keyof typeof TYPES]>;

const bodyRow = rule<BodyRow | null>((value, where) => {
  const { type: name } = record(any).required.read(value, where);
  const type = Object.entries(TYPES).find(([known]) => known === name)?.[1];
  return (type?.fromJson(value) ?? null) as BodyRow;
});

/** Sections of kinds that this version doesn't know are left out. */
export const bodyRows = rule<BodyRow[]>((value, where) =>
  list(bodyRow)
    .required.read(value, where)
    .filter((row) => row !== null),
);

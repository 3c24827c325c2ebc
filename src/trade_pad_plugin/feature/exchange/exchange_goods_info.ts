/*
 * Turns a line of an exchange into the GoodsInfo that a goods row is drawn from. isExchangeItem
 * decides on the minus sign, the prefix 退 and the colour, which sets goods taken back apart from
 * the others. Price and quantity are made as texts first, and an empty one is dropped at the end.
 */
import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import {
  GoodsInfo,
  OtherInfo,
  PriceInfo,
} from '@/trade_common_plugin/feature/order/model/body_row/goods_info';
import { PriceInfoColor } from '@/trade_common_plugin/feature/order/model/body_row/price_info_color';
import type { KQTradeListItemInfo } from '@/trade_common_plugin/feature/order/model/list/kq_trade_list_data_model';
import { KQTradePricingStrategy } from '@/trade_common_plugin/feature/order/model/list/order_codes';

function priceOf({ isExchangeItem, payPrice, realPay }: KQTradeListItemInfo) {
  // A line taken back with a payPrice of 1500 fen reads as minus 15 yuan. If its payPrice is null,
  // it goes on to realPay like any other line, where null, 0 or less gives no text.
  if (isExchangeItem && payPrice !== null) return `¥ -${AmountUtils.toYuanByFen(payPrice)}`;
  return realPay && realPay > 0 ? `¥ ${AmountUtils.toYuanByFen(realPay)}` : '';
}

/**
 * Digits after the point for each strategy. One that isn't listed here shows neither number nor
 * unit.
 */
const decimals: Partial<Record<KQTradePricingStrategy, number>> = {
  [KQTradePricingStrategy.count]: 0,
  [KQTradePricingStrategy.weight]: 2,
};

function quantityOf({ isExchangeItem, pricingStrategy, num, unit }: KQTradeListItemInfo) {
  const fractionDigits = decimals[pricingStrategy ?? KQTradePricingStrategy.unknown];
  // The test is for undefined because 0 is a valid entry: a plain truth test would lose the
  // quantity of goods that are counted.
  const text =
    fractionDigits === undefined ? '' : ` ${AmountUtils.down1000(num, { fractionDigits })} ${unit}`;
  // A line taken back whose strategy has no entry still reads 退; any other such line gives an
  // empty text.
  return `${isExchangeItem ? '退' : ''}${text}`;
}

/** A line of an exchange as the details of all orders show it; what was taken back is red. */
export function exchangeGoodsInfo(line: KQTradeListItemInfo): GoodsInfo {
  const color = line.isExchangeItem ? PriceInfoColor.failed : PriceInfoColor.unknown;
  const texts = [
    new PriceInfo({ content: priceOf(line), color: PriceInfoColor.highlighted }),
    new PriceInfo({ content: quantityOf(line), color }),
  ];
  return new GoodsInfo({
    title: line.title,
    imageUrl: line.imgUrl,
    otherInfos: [line.skuDesc, line.skuCode].flatMap((title) => (title ? new OtherInfo({ title }) : [])),
    rightPriceInfos: texts.filter(({ content }) => content),
  });
}

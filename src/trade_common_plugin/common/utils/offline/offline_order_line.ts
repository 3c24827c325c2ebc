/*
 * Converts one line of an offline order for the two places that show it: listItemOf keeps raw
 * numbers for the list, while goodsInfoOf makes finished texts for the detail page. Both share the
 * specification text and the quantity in thousandths. The amount in fen is worked out once in
 * amountOf, which also feeds the former price's percentage.
 */
import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import { removeSurplusZero } from '@/common_plugin/utils/number_text';
import { PromotionType } from '../../../feature/offline_order/offline_codes';
import type { OrderItemVO } from '../../../feature/offline_order/offline_order_goods';
import { GoodsInfo, OtherInfo, PriceInfo } from '../../../feature/order/model/body_row/goods_info';
import { PriceInfoColor } from '../../../feature/order/model/body_row/price_info_color';
import { KQTradeListItemInfo } from '../../../feature/order/model/list/kq_trade_list_data_model';
import { KQTradePricingStrategy } from '../../../feature/order/model/list/order_codes';

const isWeighed = ({ pricingStrategy }: OrderItemVO) => pricingStrategy === KQTradePricingStrategy.weight;

/** In thousandths of the unit. */
function numOf(item: OrderItemVO): number {
  // A weight is already in thousandths, so only a count is scaled: 2 pieces give 2000, and 1.5 kg
  // stays 1500. Another strategy gives 0.
  if (isWeighed(item)) return item.weight;
  return item.pricingStrategy === KQTradePricingStrategy.count ? item.amount * 1000 : 0;
}

/**
 * Properties without a value name are dropped before joining, so they leave no stray separators.
 */
const specOf = ({ specifications, properties }: OrderItemVO) =>
  [...(specifications ? [specifications] : []), ...(properties ?? []).map(({ valName }) => valName)]
    .filter((part) => part !== null)
    .join('，');

/** The line as lists of orders have it. */
export const listItemOf = (item: OrderItemVO) =>
  new KQTradeListItemInfo({
    title: item.productName,
    skuDesc: specOf(item),
    unitPrice: item.salePrice,
    num: numOf(item),
    unit: item.unit || '件',
    pricingStrategy: item.pricingStrategy,
  });

const TAGS: Partial<Record<PromotionType, string>> = {
  [PromotionType.bale]: '一口价',
  [PromotionType.timeLimitedDiscount]: '限时',
  [PromotionType.plusBuy]: '换购',
  [PromotionType.memberCard]: '会员',
  [PromotionType.customMemberPrice]: '会员',
};

/**
 * The order matters: a changed price hides the tag of a promotion on the same line. An empty text
 * means no tag.
 */
function tagOf({ isReduce, promotionType, manual }: OrderItemVO): string {
  if (isReduce === 1) return '改价';
  if (promotionType === PromotionType.gift) return manual ? '赠品' : '满赠';
  return TAGS[promotionType ?? PromotionType.unknown] ?? '';
}

/** In fen. What isn't a gift costs something. */
function amountOf(item: OrderItemVO): number {
  const { promotionType, weight, amount, salePrice } = item;
  // Fractions of a fen are cut off: a weight of 1255 at 999 fen is 1253.745 and becomes 1253.
  const sum = isWeighed(item) ? Math.trunc((weight * salePrice) / 1000) : amount * salePrice;
  return sum > 0 || promotionType === PromotionType.gift ? sum : 1;
}

/** The price before promotions, and what the line costs as a share of it. */
function formerPriceOf(item: OrderItemVO): string[] {
  const { promotionType, originPrice, salePrice } = item;
  if (promotionType === PromotionType.gift || !originPrice || originPrice === salePrice) return [];
  // The share compares the whole line with the former price of one unit, so it can pass 100: two
  // pieces at 800 against 1000 give 160%.
  const share = Math.round((amountOf(item) * 100) / originPrice);
  return [`¥${AmountUtils.toYuanByFen(originPrice)}x${share}%`];
}

function quantityOf(item: OrderItemVO): string {
  const unit = item.unit || '件';
  // Kilograms keep up to three decimals, other units up to two; the unit's case doesn't matter.
  return removeSurplusZero(numOf(item) / 1000, unit.toLowerCase() === 'kg' ? 3 : 2) + unit;
}

/** The line as details of orders have it. */
export function goodsInfoOf(item: OrderItemVO): GoodsInfo {
  const [spec, tag] = [specOf(item), tagOf(item)];
  return new GoodsInfo({
    title: item.productName,
    otherInfos: [
      ...(spec ? [new OtherInfo({ title: spec })] : []),
      new OtherInfo({ title: item.skuNo ?? '-' }),
      ...(tag ? [new OtherInfo({ tags: [tag] })] : []),
    ],
    rightPriceInfos: [
      new PriceInfo({
        content: `￥${AmountUtils.toYuanByFen(amountOf(item))}`,
        color: PriceInfoColor.highlighted,
      }),
      ...[...formerPriceOf(item), quantityOf(item)].map((content) => new PriceInfo({ content })),
    ],
  });
}

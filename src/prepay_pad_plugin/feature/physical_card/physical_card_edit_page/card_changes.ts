import { decimalOrZero } from '@/toolkit/decimal';
import { copyWith } from '@/toolkit/page_store';
import { PrepayUtils } from '../../../common/definition/prepay_utils';
import type { PhysicalCardDenominationModel } from '../model/physical_card_denomination_model';
import { PhysicalCardModel, PhysicalCardModeType } from '../model/physical_card_model';
import type { PhysicalCardTemplateModel } from '../model/physical_card_template_model';
import { PurchaseItemResponse } from '../model/purchase_response';

/** The form for the next sale. */
export const resetData = (type: PhysicalCardModeType) =>
  new PhysicalCardModel({ type, count: type === PhysicalCardModeType.single ? 1000 : 0 });

function inRange(card: PhysicalCardModel, change: Partial<PhysicalCardModel>) {
  const next = copyWith(card, change);
  next.endCardNumber = PrepayUtils.getEndCardNumber(next.startCardNumber, next.count / 1000);
  return next;
}

export function withNumber(
  card: PhysicalCardModel,
  startCardNumber: string,
  cardInputType: 'input' | 'readCard',
) {
  // What was typed before there was a number, or while it is being typed, is meant for the card that comes.
  const isNext = card.startCardNumber !== '' && (card.isPriced || cardInputType === 'readCard');
  const typedAmounts = isNext ? new Set<never>() : card.typedAmounts;
  return inRange(card, { startCardNumber, cardInputType, typedAmounts });
}

export const withCount = (card: PhysicalCardModel, text: string) =>
  inRange(card, { count: Number(text) * 1000 });

const noAmounts = { singlePrincipal: 0, singleDenomination: 0, singleFreeGold: 0 };

const amountsOf = ({ salePrice, originalPrice }: PhysicalCardDenominationModel) => ({
  singlePrincipal: salePrice,
  singleDenomination: originalPrice,
  singleFreeGold: Math.max(0, originalPrice - salePrice),
});

/** Amounts for a number whose price is not known yet are not those of the one before, should that come back. */
const withAmounts = (card: PhysicalCardModel, amounts: Partial<PhysicalCardModel>) =>
  copyWith(card, { pricedFor: card.isPriced ? card.pricedFor : '', ...amounts });

export const withDenomination = (card: PhysicalCardModel, denominationModel: PhysicalCardDenominationModel) =>
  withAmounts(card, { denominationModel, ...amountsOf(denominationModel) });

/** The shop's own amounts in place of what has been typed before it said that nobody may change them. */
export const withFixedAmounts = (card: PhysicalCardModel) =>
  copyWith(card, {
    typedAmounts: new Set(),
    ...(card.denominationModel ? amountsOf(card.denominationModel) : noAmounts),
  });

/** The template, the first of what it can be worth, and its customer, unless the cashier has chosen one. */
export function handleCardTemplateChange(card: PhysicalCardModel, templateModel: PhysicalCardTemplateModel) {
  const { tagId, tagName, productInfos } = templateModel;
  const [first] = productInfos;
  if (!first) return card;
  const itemResponse = tagId === null ? null : new PurchaseItemResponse({ tagId, tagName });
  return copyWith(withDenomination(card, first), {
    templateModel,
    pricedFor: card.startCardNumber,
    ...(!card.isCustomClick && { itemResponse }),
  });
}

/** The server knows no template for the card: what belonged to the one before goes. */
function withoutTemplate(card: PhysicalCardModel) {
  const pricedFor = card.startCardNumber;
  if (!card.templateModel) return copyWith(card, { pricedFor });
  return copyWith(card, {
    pricedFor,
    templateModel: null,
    denominationModel: null,
    ...noAmounts,
    ...(!card.isCustomClick && { itemResponse: null }),
  });
}

/** The template that the card turns out to have, or null for none: what has been typed as an amount stays. */
export function withFoundTemplate(
  card: PhysicalCardModel,
  template: PhysicalCardTemplateModel | null,
): [card: PhysicalCardModel, warning?: string] {
  const found = template ? handleCardTemplateChange(card, template) : withoutTemplate(card);
  const typed = [...card.typedAmounts];
  const [first] = typed;
  if (!first) return [found];
  // Two typed amounts have been held within the limit together: neither may be cut for one of the template.
  const kept = copyWith(found, Object.fromEntries(typed.map((part) => [part, card[part]])));
  return withAmount(kept, first, String(card[first] / 100));
}

/** 50,000 yuan. */
const MOST = 5_000_000;
const names = { singlePrincipal: '单张本金', singleFreeGold: '单张赠送金' };

/** What has been typed as an amount, held within the limit of a card; then with why. */
export function withAmount(
  card: PhysicalCardModel,
  part: keyof typeof names,
  text: string,
): [card: PhysicalCardModel, warning?: string] {
  const other = card[part === 'singlePrincipal' ? 'singleFreeGold' : 'singlePrincipal'];
  const amount = decimalOrZero(text).times(100).toNumber();
  const sum = amount + other;
  const typedAmounts = new Set([...card.typedAmounts, part]);
  if (sum <= MOST) return [withAmounts(card, { [part]: amount, singleDenomination: sum, typedAmounts })];
  return [
    withAmounts(card, { [part]: Math.max(0, MOST - other), singleDenomination: MOST, typedAmounts }),
    `${amount > MOST ? names[part] : '实际面额'}不能超过5万元`,
  ];
}

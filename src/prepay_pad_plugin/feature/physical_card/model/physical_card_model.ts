import { bool, codeOf, list, model, modelOf, number, text } from '@/toolkit/model';
import { PhysicalCardDenominationModel } from './physical_card_denomination_model';
import { PhysicalCardTemplateModel } from './physical_card_template_model';
import { PurchaseItemResponse } from './purchase_response';

/** One card, or a range of them. */
export enum PhysicalCardModeType {
  single = 'single',
  multiple = 'multiple',
}

/** One sale of cards. Amounts are in fen, and those of one card. */
export class PhysicalCardModel extends model('PhysicalCardModel', {
  type: codeOf(PhysicalCardModeType).or(PhysicalCardModeType.single),
  /** How the number came: "input" or "readCard". */
  cardInputType: text.or(''),
  startCardNumber: text.or(''),
  endCardNumber: text.or(''),
  /** In thousandths. */
  count: number.or(1000),
  templateModel: modelOf(() => PhysicalCardTemplateModel),
  denominationModel: modelOf(() => PhysicalCardDenominationModel),
  /** What can be bought with it. */
  singleDenomination: number.or(0),
  /** What the customer pays. */
  singlePrincipal: number.or(0),
  /** What he gets on top. */
  singleFreeGold: number.or(0),
  /** Only for the host. */
  allCardNumber: list(text.required),
  itemResponse: modelOf(() => PurchaseItemResponse),
  /** The cashier has chosen the customer: another template doesn't change him. */
  isCustomClick: bool.or(false),
}) {
  /** The card number that template and amounts were found or chosen for. They hold for no other card. */
  pricedFor = '';
  /** Which amounts have been typed for this card: a template that comes later leaves them. */
  typedAmounts: ReadonlySet<'singlePrincipal' | 'singleFreeGold'> = new Set();

  get isPriced(): boolean {
    return this.pricedFor === this.startCardNumber;
  }
}

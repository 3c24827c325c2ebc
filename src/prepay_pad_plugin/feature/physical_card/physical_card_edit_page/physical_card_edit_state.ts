import { NumAmountUtils } from '@/common_plugin/utils/amount_utils';
import { any, int, model } from '@/toolkit/model';
import { actionTypes, copyWith, payload, reducerTable } from '@/toolkit/page_store';
import { TextEditingController } from '@/toolkit/text';
import { PhysicalCardModel, type PhysicalCardModeType } from '../model/physical_card_model';

/** How the page looks in the host's own. */
const PhysicalCardPageStyleModel = model('PhysicalCardPageStyleModel', {
  themeColor: any,
  corner: int.or(2),
});

export class PhysicalCardEditState {
  readonly themeColor: string;
  readonly corner: number;
  model = new PhysicalCardModel();
  /** Whether the shop lets the cashier change the amounts. */
  fundsEditable = true;
  /** Ends when the shop itself has answered that. */
  fundsKnown: Promise<unknown> = Promise.resolve();

  cardNo = new TextEditingController();
  cardCount = new TextEditingController();
  principal = new TextEditingController(amountText(0));
  freeGold = new TextEditingController(amountText(0));

  /** The search for the template of a number, as long as it runs; shared by all copies of the state. */
  readonly lookUp = { cardNo: '', end: Promise.resolve(true) };

  constructor(args: object) {
    const { themeColor, corner } = PhysicalCardPageStyleModel.fromJson(args);
    this.themeColor = /^#[\da-f]{6}$/i.test(String(themeColor)) ? String(themeColor) : 'var(--kq-blue)';
    this.corner = corner;
  }
}

export const amountText = NumAmountUtils.realPriceDisplay;

/** What stands in the typed fields. */
export const typedTexts = ({
  startCardNumber,
  count,
  singlePrincipal,
  singleFreeGold,
}: PhysicalCardModel) => ({
  cardNo: startCardNumber,
  cardCount: count ? String(count / 1000) : '',
  principal: amountText(singlePrincipal),
  freeGold: amountText(singleFreeGold),
});

export interface Typed {
  text: string;
  /** The field, for what opens below it. */
  field: Element;
}

export const PhysicalCardEditAction = actionTypes('PhysicalCardEditAction', {
  selectModeAction: payload<PhysicalCardModeType>(),
  inputCardNo: payload<Typed>(),
  /** The field is tapped. */
  searchCardNo: payload<Element>(),
  /** The number is complete: its template is looked up. */
  focusCardNo: payload(),
  inputCardCount: payload<string>(),
  inputPrincipalAction: payload<string>(),
  inputFreeGoldAction: payload<string>(),
  chooseCardTemplate: payload(),
  chooseDenomination: payload(),
  choosePurchaseCustomer: payload(),
  addCardAction: payload(),
  queryFundsEditable: payload(),
  updateFundsEditable: payload<boolean>(),
  updateDataModel: payload<PhysicalCardModel>(),
});

export const physicalCardEditReducers = reducerTable<PhysicalCardEditState>()
  .on(PhysicalCardEditAction.updateFundsEditable, (state, fundsEditable) =>
    copyWith(state, { fundsEditable }),
  )
  .on(PhysicalCardEditAction.updateDataModel, (state, card) => copyWith(state, { model: card }));

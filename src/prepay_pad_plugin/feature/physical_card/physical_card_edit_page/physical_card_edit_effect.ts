/*
 * Ties the page's actions to the work behind them: filling the form, asking the shop's server and
 * opening the host's pages. Each handler reads the sale from context.state, works out a changed
 * copy and passes it to changeCard, which stores it and refreshes the fields. Handlers that wait
 * read the state anew afterwards, because a card may be read at any moment. Choosing a
 * denomination and typing an amount first have the template looked up, through the search that
 * card_number_effect shares between callers.
 */
import { PresentModalType, RetailHomeChannel } from '@/common_plugin/service/channel/retail_home_channel';
import { RetailReadCardChannel } from '@/common_plugin/service/channel/retail_read_card_channel';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { writeJson } from '@/toolkit/host_link';
import { isObject } from '@/toolkit/model';
import { copyWith, effectTable, Lifecycle } from '@/toolkit/page_store';
import { FundsUtils } from '../../../common/definition/funds_utils';
import { PhysicalCardService } from '../../../common/service/physical_card_service';
import { PhysicalCardDenominationModel } from '../model/physical_card_denomination_model';
import { PhysicalCardTemplateModel } from '../model/physical_card_template_model';
import { choosePurchaseCustomer } from '../widget/purchase_customer_card';
import { addCardAction } from './add_card_effect';
import { resetData, withAmount, withCount, withDenomination, withFixedAmounts } from './card_changes';
import {
  applyTemplate,
  fillCardNo,
  findTemplate,
  focusCardNo,
  inputCardNo,
  searchCardNo,
} from './card_number_effect';
import { type Context, changeCard, showAlertDiaLog } from './change_card';
import { LONGEST_NUMBER } from './is_valid_data';
import { amountText, PhysicalCardEditAction, type PhysicalCardEditState } from './physical_card_edit_state';

export const physicalCardEditEffects = effectTable<PhysicalCardEditState>()
  .on(Lifecycle.initState, (context) => {
    RetailReadCardChannel.register(context, (code) => void fillCardNo(context, code));
    // The promise goes straight into the state, without an action. queryFundsEditable waits for
    // the tablet's memory before it dispatches anything, so the field is filled before its first
    // answer makes a new state.
    context.state.fundsKnown = Promise.resolve(context.dispatch(PhysicalCardEditAction.queryFundsEditable()));
  })
  .on(PhysicalCardEditAction.queryFundsEditable, queryFundsEditable)
  .on(PhysicalCardEditAction.selectModeAction, (context, mode) => changeCard(context, resetData(mode)))
  .on(PhysicalCardEditAction.inputCardNo, inputCardNo)
  .on(PhysicalCardEditAction.searchCardNo, searchCardNo)
  .on(PhysicalCardEditAction.focusCardNo, focusCardNo)
  .on(PhysicalCardEditAction.inputCardCount, (context, text) => {
    const card = withCount(context.state.model, text);
    changeCard(context, card, 'cardCount');
    // The count is already taken over at this point; the alert only informs. An end number of 18
    // digits passes, one of 19 is reported.
    if (card.endCardNumber.length > LONGEST_NUMBER)
      return showAlertDiaLog(context, '检测到截止卡号异常，卡号需小于等于18位');
  })
  .on(PhysicalCardEditAction.inputPrincipalAction, (context, text) =>
    inputAmount(context, 'principal', 'singlePrincipal', text),
  )
  .on(PhysicalCardEditAction.inputFreeGoldAction, (context, text) =>
    inputAmount(context, 'freeGold', 'singleFreeGold', text),
  )
  .on(PhysicalCardEditAction.chooseCardTemplate, chooseCardTemplate)
  .on(PhysicalCardEditAction.chooseDenomination, chooseDenomination)
  .on(PhysicalCardEditAction.choosePurchaseCustomer, async (context) => {
    const itemResponse = await choosePurchaseCustomer(context.anchor);
    // The model is read after the wait, so what was entered while the customer was being chosen is
    // kept.
    if (itemResponse)
      changeCard(context, copyWith(context.state.model, { itemResponse, isCustomClick: true }));
  })
  .on(PhysicalCardEditAction.addCardAction, addCardAction);

/** What the tablet remembers is there at once; the shop's own answer holds. */
async function queryFundsEditable(context: Context) {
  // Runs once or twice. With true remembered and false answered, the amounts are open at first,
  // then withFixedAmounts sets them back in whatever sale is in the form by then.
  const take = (isEditable: boolean) => {
    context.dispatch(PhysicalCardEditAction.updateFundsEditable(isEditable));
    if (!isEditable) changeCard(context, withFixedAmounts(context.state.model));
  };
  const local = await FundsUtils.isFundsEditable();
  take(local);
  // A failed request counts as the remembered value, so the comparison below ends the work and
  // nothing is stored.
  const isEditable = await PhysicalCardService.queryFundsEditable().catch(() => local);
  if (isEditable === local) return;
  take(isEditable);
  await FundsUtils.updateFundsEditable(isEditable);
}

function inputAmount(
  context: Context,
  field: 'principal' | 'freeGold',
  part: 'singlePrincipal' | 'singleFreeGold',
  text: string,
) {
  // Of a card that was read, nobody has asked for the template yet.
  void focusCardNo(context);
  const [card, warning] = withAmount(context.state.model, part, text);
  changeCard(context, card, field);
  if (!warning) return;
  // changeCard has left this field alone as the one being typed in, so the amount that withAmount
  // settled on must be written into it here.
  context.state[field].text = amountText(card[part]);
  return showAlertDiaLog(context, warning);
}

/** What has been chosen on a page that the host shows at the right; null when nothing was. */
async function chosen(route: string, args: Record<string, unknown>, key: string): Promise<unknown> {
  const result = await RetailHomeChannel.openModal(route, args, { presentModalType: PresentModalType.right });
  return isObject(result) ? result[key] : null;
}

async function chooseCardTemplate(context: Context) {
  const { startCardNumber: cardNo } = context.state.model;
  if (!cardNo) return KQToast.showError(context.anchor, '请先输入卡号');
  // The host's page can stay open for long, so the number noted above is compared again before the
  // template is applied.
  const template = PhysicalCardTemplateModel.fromDynamicJson(
    await chosen('//prepay/template', { cardNo }, 'templateModel'),
  );
  // Another card may have been read before the host has opened the page, or this one added.
  if (template && context.state.model.startCardNumber === cardNo) applyTemplate(context, template);
}

async function chooseDenomination(context: Context) {
  // Until its own template is there, the form has that of the card before.
  const { startCardNumber: cardNo, isPriced } = context.state.model;
  if (cardNo && !isPriced) {
    // False means that the search failed and the cashier has already been told, so no second
    // message follows.
    if (!(await KQLoading.reading(context.anchor, () => findTemplate(context)))) return;
    // Another card was read meanwhile.
    if (!context.state.model.isPriced) return chooseDenomination(context);
  }
  const { templateModel } = context.state.model;
  // Without a number it is that of the card before.
  if (!templateModel || !context.state.model.isPriced)
    return KQToast.showError(context.anchor, '请先选择卡模板');
  // The list goes to the host as one JSON string, not as an array.
  const denominationList = writeJson(templateModel.productInfos.map((info) => info.toJson()));
  const denomination = PhysicalCardDenominationModel.fromDynamicJson(
    await chosen('//prepay/denomination', { denominationList }, 'denominationModel'),
  );
  // Another card may have been read before the host has opened the page.
  const { model } = context.state;
  // The template is compared by identity: the denomination must come from the very list that was
  // offered. isPriced also rules out a newly read number that still has the former card's template
  // in the form.
  if (denomination && model.isPriced && model.templateModel === templateModel)
    changeCard(context, withDenomination(model, denomination));
}

/*
 * Puts the card of the form into the cart and readies the form for the next sale. addCardAction
 * first makes sure that the amounts on show belong to this card, then looks for faults, has the
 * server check the sale, passes it to PrepayPadChannel and resets the form. A fault or an error
 * ends in a message and leaves the form as it is. The state is read anew after the waits, because
 * another card can be read during them.
 */
import { PresentModalType, RetailHomeChannel } from '@/common_plugin/service/channel/retail_home_channel';
import { showAlert } from '@/common_plugin/widget/alert/show_alert';
import { ServiceError } from '@/qel_net_plugin';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { readJson } from '@/toolkit/host_link';
import { PhysicalCardService } from '../../../common/service/physical_card_service';
import { PrepayPadChannel } from '../../../module/prepay_pad_channel';
import type { PhysicalCardModel } from '../model/physical_card_model';
import { resetData, withNumber } from './card_changes';
import { findTemplate } from './card_number_effect';
import { type Context, changeCard, showAlertDiaLog } from './change_card';
import { faultIn } from './is_valid_data';

/** Some of the numbers are not free; the message lists them. */
const UNSELLABLE = 118703254;

export async function addCardAction(context: Context): Promise<unknown> {
  const { anchor } = context;
  const { startCardNumber: cardNo, isPriced } = context.state.model;
  // An empty number skips the search and is left to faultIn.
  if (cardNo && !isPriced) {
    // Nobody has seen yet what this card costs: it is sold with the next tap.
    if (!(await findTemplate(context))) return;
    // Another card was read meanwhile.
    if (!context.state.model.isPriced) return addCardAction(context);
    // With a template there are now amounts to look at, so this tap ends here. Without one it goes
    // on, and faultIn says what is missing.
    if (context.state.model.templateModel) return;
  }
  // The same card is checked, sent and added, whatever the form shows by then.
  const card = context.state.model;
  if (card.typedAmounts.size > 0) {
    await KQLoading.during(anchor, () => context.state.fundsKnown);
    // The shop's own amounts stand there now, and nobody has seen them yet.
    if (!context.state.fundsEditable) return;
  }
  const fault = faultIn(card);
  if (fault?.alert) return showAlertDiaLog(context, fault.alert);
  if (fault) return KQToast.showError(anchor, fault.toast);
  try {
    const isAdded = await KQLoading.during(anchor, () => addToCart(card));
    if (!isAdded) return await showAlertDiaLog(context, '未能添加，请检查后重试');
  } catch (thrown) {
    // A failure of the channel ends here as well, not just one of the server.
    return sayRefusal(context, ServiceError.error(thrown));
  }
  // Single or range stays as it was, but a range starts again with a count of 0.
  const next = resetData(card.type);
  // A card that was read meanwhile is the next one.
  const { startCardNumber } = context.state.model;
  changeCard(
    context,
    startCardNumber === card.startCardNumber ? next : withNumber(next, startCardNumber, 'readCard'),
  );
}

/**
 * The order matters: the cart gets nothing that the server has not agreed to. False is a refusal,
 * while errors go on to the caller.
 */
async function addToCart(card: PhysicalCardModel): Promise<boolean> {
  if (!(await PhysicalCardService.addCardCheck(card))) return false;
  await PrepayPadChannel.addPhysicalCard(card);
  return true;
}

async function sayRefusal(context: Context, { code, message }: ServiceError) {
  const cardNoArray = code === UNSELLABLE ? numbersIn(message) : null;
  if (!cardNoArray) return showAlertDiaLog(context, message || '未能添加，请重试');
  const title = `该号段有${cardNoArray.length}张卡不可售，请检查重新输入`;
  if ((await showAlert(context.anchor, title, ['取消', '查看'])) !== '查看') return;
  await RetailHomeChannel.openModal(
    '//prepay/card_physical_card_error',
    { cardNoArray },
    { presentModalType: PresentModalType.right },
  );
}

/**
 * Null for anything but a JSON list, so that sayRefusal shows the message itself.
 */
function numbersIn(message: string): string[] | null {
  try {
    const numbers = readJson(message || '[]');
    return Array.isArray(numbers) ? numbers.map(String) : null;
  } catch {
    return null;
  }
}

import { sayError } from '@/common_plugin/utils/say_reply';
import { writeJson } from '@/toolkit/host_link';
import { hideSoftKeyboard } from '@/toolkit/text';
import { PhysicalCardService } from '../../../common/service/physical_card_service';
import { PrepayPadChannel } from '../../../module/prepay_pad_channel';
import { PhysicalCardModeType } from '../model/physical_card_model';
import type { PhysicalCardTemplateModel } from '../model/physical_card_template_model';
import { handleCardTemplateChange, withFoundTemplate, withNumber } from './card_changes';
import { type Context, changeCard, showAlertDiaLog } from './change_card';
import { PhysicalCardEditAction, type Typed } from './physical_card_edit_state';
import { SelectCardNumberOverlay } from './select_card_number_overlay';

/** So many digits are the last ones of a number that is looked for. */
const LAST_DIGITS = 5;

export function inputCardNo(context: Context, { text, field }: Typed) {
  changeCard(context, withNumber(context.state.model, text, 'input'), 'cardNo');
  SelectCardNumberOverlay.dismiss();
  return searchCardNo(context, field);
}

/** Lists the numbers that end in the typed digits. */
export async function searchCardNo(context: Context, field: Element) {
  const text = context.state.model.startCardNumber;
  if (text.length !== LAST_DIGITS) return;
  // Whoever types all digits needs no list.
  const numbers = await PhysicalCardService.queryEntityCardsNo(text).catch(() => []);
  if (!context.mounted || context.state.model.startCardNumber !== text || numbers.length === 0) return;
  SelectCardNumberOverlay.show(field, numbers, (number) => {
    hideSoftKeyboard();
    changeCard(context, withNumber(context.state.model, number, 'input'));
    void context.dispatch(PhysicalCardEditAction.focusCardNo());
  });
}

/** A complete number has its template looked up. */
export async function focusCardNo(context: Context) {
  if (context.state.model.startCardNumber.length > LAST_DIGITS) await findTemplate(context);
}

/**
 * The template of the number in the field fills the form, unless that is done. False when it could not be found out,
 * which the cashier hears.
 */
export function findTemplate(context: Context): Promise<boolean> {
  const { model, lookUp } = context.state;
  if (model.isPriced) return Promise.resolve(true);
  if (lookUp.cardNo === model.startCardNumber) return lookUp.end;
  // No box blocks the page: it would take the tap that has ended the typing.
  const end = askForTemplate(context, model.startCardNumber)
    .then(() => true)
    .catch((error) => {
      sayError(context.anchor, error);
      return false;
    })
    .finally(() => {
      if (lookUp.end === end) lookUp.cardNo = '';
    });
  Object.assign(lookUp, { cardNo: model.startCardNumber, end });
  return end;
}

async function askForTemplate(context: Context, cardNo: string) {
  const { items } = await PhysicalCardService.queryCardTemplate(cardNo);
  const [own] = items ?? [];
  const { model } = context.state;
  if (model.startCardNumber !== cardNo || model.isPriced) return;
  const [card, warning] = withFoundTemplate(model, own?.productInfos[0]?.select ? own : null);
  changeCard(context, card);
  PrepayPadChannel.clearFocus();
  if (warning) void showAlertDiaLog(context, warning);
}

export function applyTemplate(context: Context, template: PhysicalCardTemplateModel) {
  const { model } = context.state;
  const isSame = model.isPriced && writeJson(model.templateModel) === writeJson(template);
  // Chosen again, it leaves what has been entered since.
  if (!isSame) changeCard(context, handleCardTemplateChange(model, template));
  PrepayPadChannel.clearFocus();
}

/** A card has been held to the reader. */
export function fillCardNo(context: Context, code: string | null) {
  const { model } = context.state;
  if (!code || code === model.startCardNumber) return;
  SelectCardNumberOverlay.dismiss();
  if (model.type === PhysicalCardModeType.multiple && !/^\d+$/.test(code))
    return showAlertDiaLog(context, '读到的卡号含有数字以外的字符，只能单卡销售');
  changeCard(context, withNumber(model, code, 'readCard'));
}

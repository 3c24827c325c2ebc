import { showAlert } from '@/common_plugin/widget/alert/show_alert';
import type { EffectContext } from '@/toolkit/page_store';
import type { TextEditingController } from '@/toolkit/text';
import type { PhysicalCardModel } from '../model/physical_card_model';
import { PhysicalCardEditAction, type PhysicalCardEditState, typedTexts } from './physical_card_edit_state';

export type Context = EffectContext<PhysicalCardEditState>;
type Field = keyof ReturnType<typeof typedTexts>;

/** Takes over a changed sale. A field shows what has changed its value, but for its own typing. */
export function changeCard({ dispatch, state }: Context, card: PhysicalCardModel, typedIn?: Field) {
  const [before, now] = [typedTexts(state.model), typedTexts(card)];
  dispatch(PhysicalCardEditAction.updateDataModel(card));
  for (const field of Object.keys(now) as Field[])
    if (field !== typedIn && now[field] !== before[field]) replaceText(state[field], now[field]);
}

/** A text that the next key would have replaced stays selected. */
function replaceText(controller: TextEditingController, text: string) {
  const { start, end } = controller.selection;
  const isSelected = end > start && end - start === controller.text.length;
  controller.edit(text, isSelected ? { start: 0, end: text.length } : undefined);
}

/** Says what the cashier must see. */
export const showAlertDiaLog = ({ anchor }: Context, text: string) => showAlert(anchor, text, ['我知道了']);

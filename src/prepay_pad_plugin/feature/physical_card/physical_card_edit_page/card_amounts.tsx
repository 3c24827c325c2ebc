/*
 * Draws the two amount rows of the physical card form. The amounts come from the model and are
 * shown as text; where the shop allows changes, a row also gets its controller from the state and
 * a callback that dispatches what is typed. Nothing is worked out or kept here, so limits and sums
 * are up to whoever handles the actions.
 */
import { DecimalTextInputFormatter } from '@/qelkitplugins_ui';
import { decimalOrZero } from '@/toolkit/decimal';
import type { Dispatch } from '@/toolkit/page_store';
import type { TextEditingController } from '@/toolkit/text';
import { BasicItemWidget } from '../widget/basic_item_widget';
import {
  PhysicalCardEditAction as Action,
  amountText,
  type PhysicalCardEditState,
} from './physical_card_edit_state';

interface Props {
  state: PhysicalCardEditState;
  dispatch: Dispatch;
}

/**
 * Two decimals, since amounts are kept in fen. Both fields share the formatter.
 */
const amount = [new DecimalTextInputFormatter(2)];

/** What a card costs, and what the customer gets on top: typed where the shop lets the cashier change it. */
export function CardAmounts({ state, dispatch }: Props) {
  const { model, fundsEditable, principal, freeGold } = state;
  // Undefined where amounts are fixed, so that the row gets neither controller nor callback.
  const typed = (controller: TextEditingController, onChanged: (text: string) => void) =>
    fundsEditable
      ? {
          controller,
          onChanged,
          keyboardType: 'decimal' as const,
          maxLength: 8,
          inputFormatters: amount,
          // The first digit takes the place of "0.00".
          onTap: () => {
            const { text } = controller;
            // "0.00" is selected from 0 to 4, while "12.50" is left alone.
            if (decimalOrZero(text).eq(0)) controller.edit(text, { start: 0, end: text.length });
          },
        }
      : undefined;
  return (
    <>
      <BasicItemWidget
        title="单张本金"
        placeholder="请输入单张本金"
        text={amountText(model.singlePrincipal)}
        typed={typed(principal, (text) => dispatch(Action.inputPrincipalAction(text)))}
      />
      <BasicItemWidget
        title="单张赠送金"
        placeholder="请输入单张赠送金"
        text={amountText(model.singleFreeGold)}
        typed={typed(freeGold, (text) => dispatch(Action.inputFreeGoldAction(text)))}
      />
    </>
  );
}

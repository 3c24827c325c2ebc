/*
 * Draws the physical card form from the page state it is given and keeps nothing of its own: what
 * a clerk types or taps goes out as an action, and the new values come back with the next `state`.
 * One field serves a single card's number and the first number of a range alike. The count and the
 * end number are drawn for a range only. The typed rows are bound to controllers held in the
 * state, while the chosen and computed rows show plain text from the model.
 */
import { DecimalTextInputFormatter, OnlySignsFormatter } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import { PhysicalCardModeType } from '../model/physical_card_model';
import { BasicItemWidget } from '../widget/basic_item_widget';
import { CardAmounts } from './card_amounts';
import { LONGEST_NUMBER } from './is_valid_data';
import {
  PhysicalCardEditAction as Action,
  amountText,
  type PhysicalCardEditState,
} from './physical_card_edit_state';
import style from './physical_card_form.module.css';

interface Props {
  state: PhysicalCardEditState;
  dispatch: Dispatch;
}

/**
 * Made once for the module, so each render hands the fields the same formatters.
 */
const cardNumber = [new OnlySignsFormatter(/\d/)];
const digits = [new DecimalTextInputFormatter(0)];

export function PhysicalCardForm({ state, dispatch }: Props) {
  const { model, cardNo, cardCount } = state;
  // Switches the wording of the first row and the two extra rows together. Any type but `multiple`
  // gets the single card's form.
  const isRange = model.type === PhysicalCardModeType.multiple;
  return (
    <div className={style.form}>
      <BasicItemWidget
        title={isRange ? '起始卡号' : '卡号'}
        placeholder={isRange ? '请输入起始卡号/起始卡号后5位' : '请输入卡号/卡号后5位'}
        typed={{
          controller: cardNo,
          keyboardType: 'numeric',
          maxLength: LONGEST_NUMBER,
          inputFormatters: cardNumber,
          // The field's element travels with the text, so that what opens below the row can be
          // placed against it.
          onChanged: (text, field) => dispatch(Action.inputCardNo({ text, field })),
          onTap: (field) => dispatch(Action.searchCardNo(field)),
          onBlur: () => dispatch(Action.focusCardNo()),
        }}
      />
      {isRange && (
        <>
          <BasicItemWidget
            title="销售数量"
            placeholder="请输入销售数量"
            typed={{
              controller: cardCount,
              keyboardType: 'numeric',
              maxLength: 3,
              inputFormatters: digits,
              // With `maxLength` 3 the largest count that can be typed is 999. The end number
              // below is only read from the model, so it changes once this action has changed the
              // state.
              onChanged: (text) => dispatch(Action.inputCardCount(text)),
            }}
          />
          <BasicItemWidget
            title="截止卡号"
            placeholder="根据起始卡号和销售数量自动生成"
            text={model.endCardNumber}
          />
        </>
      )}
      <BasicItemWidget
        title="卡模版"
        placeholder="请选择卡模版"
        text={model.templateModel?.templateName}
        onTap={() => dispatch(Action.chooseCardTemplate())}
      />
      <BasicItemWidget
        title="初始面额"
        placeholder="请选择初始面额"
        text={model.denominationModel && amountText(model.denominationModel.originalPrice)}
        onTap={() => dispatch(Action.chooseDenomination())}
      />
      <BasicItemWidget title="实际面额" text={amountText(model.singleDenomination)} />
      <CardAmounts state={state} dispatch={dispatch} />
      <BasicItemWidget
        title="购卡客户"
        placeholder="请选择购卡客户"
        text={model.itemResponse?.tagName}
        onTap={() => dispatch(Action.choosePurchaseCustomer())}
      />
    </div>
  );
}

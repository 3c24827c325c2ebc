/*
 * Draws the step of the phone check that `mobileStep` names: the missing digits of the number, the
 * SMS code, or a line saying that the check was skipped. It holds no state itself: the typed
 * digits are in controllers of the page state, and buttons and a full code just dispatch actions.
 * The effects for those actions send and check the code and move the focus.
 */
import { KQButton, keepFocus } from '@/qelkitplugins_ui';
import type { ViewProps } from '@/toolkit/page_store';
import { DigitBoxes } from '../../widget/digit_boxes';
import {
  VerifyThirdCouponConfirmAction as Action,
  type MobileStep,
  type VerifyThirdCouponConfirmState,
} from './verify_third_coupon_confirm_state';
import style from './verify_third_coupon_confirm_view.module.css';

type Props = Pick<ViewProps<VerifyThirdCouponConfirmState>, 'state' | 'dispatch'>;

/**
 * Partial on purpose: a step without an entry shows no such line.
 */
const said: Partial<Record<MobileStep, string>> = {
  unsupported: '当前手机号不支持验证，已跳过',
  skipped: '已跳过验证',
};

/**
 * Asks for the customer's number, then for the code that was sent to it. Its buttons leave the focus where it is: without it
 * "验证核销" comes back, and they slip from under the finger.
 */
export function MobileVerifyCard({ state, dispatch }: Props) {
  const { mobileStep } = state;
  const text = said[mobileStep];
  return (
    <section className={style.mobile} aria-label="验证手机号">
      <h2>验证手机号</h2>
      {text && <p className={style.said}>{text}</p>}
      {mobileStep === 'number' && <MobileInput state={state} dispatch={dispatch} />}
      {(mobileStep === 'code' || mobileStep === 'verified') && <SmsInput state={state} dispatch={dispatch} />}
    </section>
  );
}

/**
 * The boxes stand for the characters at index 3 to 6. Of "138****5678" the text before them is
 * "138" and the text after them "5678".
 */
const MobileInput = ({ state, dispatch }: Props) => (
  <>
    <div className={style.number}>
      {state.maskedMobile.slice(0, 3)}
      <DigitBoxes
        controller={state.middleMobileController}
        focusNode={state.middleMobileFocusNode}
        label="手机号中间四位"
        length={4}
      />
      {state.maskedMobile.slice(7)}
    </div>
    <div className={style.buttons} {...keepFocus}>
      <KQButton
        title="发送验证码"
        size="normal"
        type="fill"
        expanded
        onPressed={() => dispatch(Action.onSendSms())}
      />
      <KQButton
        title="跳过"
        size="normal"
        type="text"
        onPressed={() => dispatch(Action.onSkipMobileVerify())}
      />
    </div>
  </>
);

/**
 * "重新发送" doesn't send at once: its effect empties both inputs and puts the focus back on the
 * number.
 */
const SmsInput = ({ state, dispatch }: Props) => (
  <>
    <p>请输入验证码</p>
    <DigitBoxes
      controller={state.smsCodeController}
      focusNode={state.smsCodeFocusNode}
      label="验证码"
      length={6}
      onChanged={(code) => {
        // Each change goes into the state, and the sixth digit also starts the check: "12345" is
        // just stored, "123456" is stored and checked.
        dispatch(Action.updateSmsCode(code));
        return code.length === 6 && dispatch(Action.onCheckSmsCode());
      }}
      onSubmitted={(code) => {
        // The keyboard stays for the digits that are still to come.
        if (state.mobileStep === 'code') state.smsCodeFocusNode.requestFocus();
        // Enter after the sixth digit asks a second time; the effect runs the check through
        // `inHand.once` for that reason. A shorter code is passed over without a message.
        return code.length === 6 && dispatch(Action.onCheckSmsCode());
      }}
    />
    <div {...keepFocus}>
      <KQButton title="重新发送" size="normal" type="text" onPressed={() => dispatch(Action.onResendSms())} />
    </div>
  </>
);

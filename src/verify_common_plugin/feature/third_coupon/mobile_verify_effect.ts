import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { type EffectContext, effectTable, Lifecycle } from '@/toolkit/page_store';
import { MobileVerifyService } from '../scan_verify/service/mobile_verify_service';
import {
  VerifyThirdCouponConfirmAction as Action,
  type MobileStep,
  type VerifyThirdCouponConfirmState,
} from './verify_third_coupon_confirm_state';

const MOBILE_LENGTH = 11;
const SMS_LENGTH = 6;

/** Has the customer prove that the number behind the coupon is his. */
export const mobileVerifyEffects = effectTable<VerifyThirdCouponConfirmState>()
  .on(Lifecycle.initState, async ({ dispatch, state }) => {
    dispatch(Action.initMobileVerify(await firstStep(state)));
  })

  .on(Action.onSendSms, async (context) => {
    const { anchor, dispatch, state } = context;
    const { mobile, middleMobileController } = state;
    const digits = middleMobileController.text;
    if (!/^\d{11}$/.test(mobile)) return KQToast.showError(anchor, '请输入11位手机号');
    await KQLoading.during(anchor, () => MobileVerifyService.sendMobileVerifySms(mobile));
    // What was typed meanwhile would make it another number than the one that has got the code.
    middleMobileController.text = digits;
    state.smsCodeController.clear();
    dispatch(Action.smsSent());
    state.smsCodeFocusNode.requestFocus();
  })

  .on(Action.onResendSms, ({ dispatch, state }) => {
    state.middleMobileController.clear();
    state.smsCodeController.clear();
    dispatch(Action.resetMobileVerifyInput());
    state.middleMobileFocusNode.requestFocus();
  })

  .on(Action.onCheckSmsCode, (context) => {
    const { anchor, state } = context;
    const code = state.smsCodeController.text;
    if (state.isMobileDone) return;
    if (code.length !== SMS_LENGTH) return KQToast.showError(anchor, '请输入6位验证码');
    // The last digit and the Enter after it both ask for the check.
    return state.inHand.once('sms', () => checkCode(context, code));
  });

async function firstStep({ couponInfo, maskedMobile }: VerifyThirdCouponConfirmState): Promise<MobileStep> {
  if (!maskedMobile || couponInfo?.memberInfo) return 'none';
  // Where the setting can't be read, nobody is asked: the shop must be able to sell.
  const isNeeded = await MobileVerifyService.queryMobileVerifyConfig().catch(() => false);
  if (!isNeeded) return 'none';
  return maskedMobile.length === MOBILE_LENGTH ? 'number' : 'unsupported';
}

/** A right code verifies the coupon at once; any other is typed in anew. */
async function checkCode(
  { anchor, dispatch, state }: EffectContext<VerifyThirdCouponConfirmState>,
  code: string,
) {
  const { mobile, couponInfo, smsCodeController, smsCodeFocusNode } = state;
  const ask = () => MobileVerifyService.checkMobileVerifySmsCode(mobile, code, couponInfo?.userId ?? null);
  const customer = await KQLoading.during(anchor, ask).catch((error) => {
    smsCodeController.clear();
    throw error;
  });
  dispatch(Action.smsChecked(customer));
  if (customer === null) {
    smsCodeController.clear();
    return KQToast.showError(anchor, '验证码错误');
  }
  smsCodeFocusNode.unfocus();
  return dispatch(Action.onVerify());
}

import type { Id } from '@/toolkit/model';
import { actionTypes, copyWith, payload, reducerTable } from '@/toolkit/page_store';
import { FocusNode, TextEditingController } from '@/toolkit/text';
import { InHand } from '../../utils/in_hand';
import { readHandedOver, storeArgument, textArgument } from '../../utils/page_arguments';
import { Data } from '../scan_verify/model/verify_third_coupon_model';
import { mostOf } from './third_coupon_texts';

/** How far the check of the customer's number has come. */
export type MobileStep =
  /** The shop or the coupon wants none. */
  | 'none'
  /** The hidden digits are asked for. */
  | 'number'
  /** The code has been sent. */
  | 'code'
  | 'verified'
  | 'skipped'
  /** The number can't be completed, so the check was left out. */
  | 'unsupported';

export const VerifyThirdCouponConfirmAction = actionTypes('VerifyThirdCouponConfirmAction', {
  updateVerifyNum: payload<number>(),
  onVerify: payload(),
  initMobileVerify: payload<MobileStep>(),
  onSendSms: payload(),
  smsSent: payload(),
  /** Begins again with the hidden digits. */
  onResendSms: payload(),
  resetMobileVerifyInput: payload(),
  updateSmsCode: payload<string>(),
  onCheckSmsCode: payload(),
  /** The customer of the number; null for a wrong code. */
  smsChecked: payload<Id | null>(),
  onSkipMobileVerify: payload(),
});

/** A coupon of another platform that is about to be verified. */
export class VerifyThirdCouponConfirmState {
  readonly couponInfo: Data | null;
  readonly code: string | null;
  readonly storeLpnId: Id | null;
  verifyNum: number;
  mobileStep: MobileStep = 'none';
  verifiedUserId: Id | null = null;
  /** The hidden digits in the middle of the customer's number. */
  readonly middleMobileController = new TextEditingController();
  readonly middleMobileFocusNode = new FocusNode();
  readonly smsCodeController = new TextEditingController();
  readonly smsCodeFocusNode = new FocusNode();
  readonly inHand = new InHand();

  constructor(args: Record<string, unknown>) {
    this.couponInfo = readHandedOver<Data>(Data, args);
    this.code = textArgument(args.code) ?? this.couponInfo?.couponCode ?? null;
    this.storeLpnId = storeArgument(args.storeLpnId);
    this.verifyNum = this.couponInfo ? mostOf(this.couponInfo) : 1;
  }

  get maskedMobile() {
    return this.couponInfo?.maskedMobile?.trim() ?? '';
  }

  /** The whole number, as far as the hidden digits are there. */
  get mobile() {
    const { maskedMobile } = this;
    return maskedMobile.slice(0, 3) + this.middleMobileController.text + maskedMobile.slice(7);
  }

  get needMobileVerify() {
    return this.mobileStep !== 'none';
  }

  get isMobileDone() {
    return this.mobileStep !== 'number' && this.mobileStep !== 'code';
  }
}

const stepTo = (mobileStep: MobileStep) => (state: VerifyThirdCouponConfirmState) =>
  copyWith(state, { mobileStep, verifiedUserId: null });

const Action = VerifyThirdCouponConfirmAction;

export const verifyThirdCouponConfirmReducers = reducerTable<VerifyThirdCouponConfirmState>()
  .on(Action.updateVerifyNum, (state, verifyNum) => copyWith(state, { verifyNum }))
  .on(Action.initMobileVerify, (state, mobileStep) => copyWith(state, { mobileStep }))
  .on(Action.smsSent, stepTo('code'))
  .on(Action.resetMobileVerifyInput, stepTo('number'))
  .on(Action.onSkipMobileVerify, stepTo('skipped'))
  .on(Action.updateSmsCode, (state, code) => (code.length < 6 ? stepTo('code')(state) : state))
  .on(Action.smsChecked, (state, verifiedUserId) =>
    copyWith(state, { mobileStep: verifiedUserId === null ? 'code' : 'verified', verifiedUserId }),
  );

import { any, bool, codeOf, int, listOf, model, modelOf, record, snakeKeys, text } from '@/toolkit/model';

/** What a code can be, as the server calls it. */
export enum VerifyType {
  selfFetch = 'self_fetch',
  virtualOrder = 'virtual_order',
  virtualTicket = 'virtual_ticket',
  couponCode = 'coupon_code',
  benefitCard = 'benefit_card',
  blindBox = 'blind_box',
  speaker = 'speaker',
  selfFetchSimple = 'self_fetch_simple',
  tiktok = 'tiktok_coupon',
  thirdPartyCoupon = 'third_party_coupon',
  kqTimesCard = 'kq_times_card',
}

export enum VerifyResultStatus {
  unknown = 'unknown',
  stayVerify = 'stay_verify',
  disabled = 'disabled',
  expired = 'expired',
  refunding = 'refunding',
  alreadyVerify = 'already_verify',
}

/** A button that the server offers with a code that can't be used. */
export class Buttons extends model(
  'Buttons',
  snakeKeys({ hintText: text.required, router: text.required, isCancel: bool.required }),
) {}

/** Why a code can't be used; without a title it can. */
export class RepetitionResponse extends model('RepetitionResponse', {
  buttons: listOf(() => Buttons).lenient,
  title: text,
  content: text,
}) {}

/** One thing that a code is. */
export class Data extends model(
  'VerifyResultModel.data',
  snakeKeys({
    repetitionResponse: modelOf(() => RepetitionResponse).required,
    /** The page for such a code. */
    routerUrl: text.required,
    verifyCodeType: text.required,
    /** The name of the type, for the clerk. */
    verifyText: text.required,
    verifyStatus: codeOf(VerifyResultStatus, VerifyResultStatus.unknown).or(VerifyResultStatus.unknown),
    /** What the page takes. */
    extInfo: record(any).required,
  }),
) {}

export class VerifyResultModel extends model('VerifyResultModel', {
  code: int,
  data: listOf(() => Data),
  success: bool,
  message: text,
}) {}

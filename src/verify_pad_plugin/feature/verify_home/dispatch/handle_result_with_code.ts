/*
 * Takes a code from the query to its end. The server's entries are asked for with two of the
 * clerk's permissions; none is an error, one is handled at once, and among several the clerk
 * picks. The chosen entry is then either refused with the server's reason or given to the handler
 * of its type.
 */
import { RetailLogChannel } from '@/common_plugin/service/channel/retail_log_channel';
import { QelBizMenuPlugin } from '@/qel_biz_menu_plugin';
import { KQActionSheet, KQLoading, KQToast } from '@/qelkitplugins_ui';
import { lastFour } from '@/toolkit/host_link';
import { VerifyType } from '@/verify_common_plugin/feature/scan_verify/model/verify_result_model';
import { VerifyScanService } from '@/verify_common_plugin/feature/scan_verify/service/verify_scan_service';
import type { InputWay } from '../verify_home_state';
import { verifyBenefitCard } from './benefit_card';
import { checkBlindBoxVerify } from './blind_box';
import { verifyCouponCode } from './coupon_code';
import type { FoundCode, HomeContext } from './found_code';
import {
  isTooLate,
  openRouter,
  openVerifyError,
  playFailedVoice,
  refuseLate,
  verifyTrackResult,
} from './open_router';
import { handleThirdPartyCoupon } from './third_party_coupon';

/**
 * `openRouter` fits this shape too, as its third parameter has a default. That lets it stand in
 * for types without a handler.
 */
type Handler = (context: HomeContext, found: FoundCode) => unknown;

/** What happens to a code that can be used. Any other type has a page, which the server names. */
const handlers: Partial<Record<string, Handler>> = {
  [VerifyType.couponCode]: verifyCouponCode,
  [VerifyType.benefitCard]: verifyBenefitCard,
  [VerifyType.blindBox]: checkBlindBoxVerify,
  [VerifyType.thirdPartyCoupon]: handleThirdPartyCoupon,
};

/** Asks the server what a code is, and does what belongs to it. */
export async function handleResultWithCode(context: HomeContext, code: string, inputWay: InputWay) {
  // `lastFour` masks the rest of the code: 2699912345 is logged as ******2345.
  RetailLogChannel.info('VerifyHomeEffect', `onScanResult: code = ${lastFour(code)}`);
  // `queryCode` gives an array or throws, so a missing value can only come from the loading around
  // it, and ends here without a message.
  const entries = await KQLoading.reading(context.anchor, () => queryCode(code, inputWay));
  if (!entries) return;
  const [first] = entries;
  const { typed } = context.state;
  // The next customer's digits take its place. An unknown code can still be corrected.
  if (first && inputWay === 'input') typed.edit(typed.text, { start: 0, end: typed.text.length });
  // Checked after the query, during which another page may have opened. The typed digits are
  // already selected by then, so that holds for a refused code too.
  if (isTooLate(context)) return refuseLate(context, code);
  if (!first) {
    const reason = '核销返回信息为空';
    playFailedVoice(inputWay);
    KQToast.showError(context.anchor, reason);
    return verifyTrackResult('unknow', reason);
  }
  if (entries.length === 1) return handleSpecificCode(context, { code, inputWay, entry: first });
  const titles = entries.map(({ verifyText }) => verifyText);
  // The index counts in the order of `entries`, from which the titles are made. One outside the
  // list falls back to the first entry.
  return KQActionSheet.showActionSheet('核销码重复，请选择核销类型', titles, (index) =>
    handleSpecificCode(context, { code, inputWay, entry: entries[index] ?? first }),
  );
}

async function queryCode(code: string, inputWay: InputWay) {
  try {
    // Both permissions are asked at once. If either question fails, the code isn't queried and the
    // catch below sounds the voice.
    const [verifyBenefit, cashOrderTake] = await Promise.all([
      QelBizMenuPlugin.hasPermission('PERM_MEMBER_RIGHTS_VERIFY'),
      QelBizMenuPlugin.hasPermission('PERM_CASH_ORDER_TAKE'),
    ]);
    const { data } = await VerifyScanService.queryVerifyCodeInfo(code, { verifyBenefit, cashOrderTake });
    return data ?? [];
  } catch (error) {
    playFailedVoice(inputWay);
    throw error;
  }
}

function handleSpecificCode(context: HomeContext, found: FoundCode) {
  const { repetitionResponse, verifyCodeType } = found.entry;
  const { title, content, buttons } = repetitionResponse;
  // Only a null title lets the code through; with a title the entry is a refusal. A coupon code
  // gets a toast for it, the other types go to `openVerifyError`.
  if (title === null) return (handlers[verifyCodeType] ?? openRouter)(context, found);
  if (verifyCodeType === VerifyType.couponCode) {
    playFailedVoice(found.inputWay);
    KQToast.showError(context.anchor, title);
    return verifyTrackResult(verifyCodeType, title);
  }
  return openVerifyError(context, found, { error: title, explanation: content, buttons });
}

import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { RetailHomeChannel } from '@/common_plugin/service/channel/retail_home_channel';
import {
  RetailScannerChannel,
  RetailVerifyChannel,
} from '@/common_plugin/service/channel/retail_scanner_channel';
import { MapExt } from '@/common_plugin/utils/map_ext';
import { QelNavigator } from '@/qel_route_plugin';
import { DialogButtonStyle, KQDialog, KQToast } from '@/qelkitplugins_ui';
import { isOnTop, openPage } from '@/toolkit/page_container';
import { wait } from '@/toolkit/wait';
import type { Buttons } from '@/verify_common_plugin/feature/scan_verify/model/verify_result_model';
import type { InputWay } from '../verify_home_state';
import { type FoundCode, type HomeContext, mixParamsOf } from './found_code';

/** Tells the host's tracking how a code ended; `reason` says why it can't be used. */
export function verifyTrackResult(type: string, reason: string | null = null) {
  const eventParam = { verify_type: type, success: reason === null ? 1 : 0, reason: reason ?? '' };
  void EventTracker.trackEvent('verify_query_result', {
    eventName: '核销结果',
    pageType: 'verify_home_hd',
    eventParam,
  });
}

/** Who has typed the code looks at the screen anyway. */
export function playFailedVoice(inputWay: InputWay) {
  if (inputWay !== 'input') RetailVerifyChannel.playVerifyFailVoiceIfNeeded().catch(() => {});
}

/** Stands in `inHand` while the host opens the page of a code. */
const OPENING = 'opening';

/**
 * Whether the page of another code stands above the home by now, or is about to: with one more the clerk would close both
 * for one. So it is where a coupon has closed the home on its way into the cart: the next one may be another customer's.
 * Asked again after each question to the clerk, as that may have stood for long.
 */
export const isTooLate = ({ anchor, state }: HomeContext) => !isOnTop(anchor) || state.inHand.has(OPENING);

export function refuseLate({ anchor }: HomeContext, code: string) {
  KQToast.showError(anchor, `券码…${code.slice(-4)}未核销，请稍后重新扫码`);
  return RetailScannerChannel.playVoiceError();
}

/**
 * Waits until a page has closed, or has covered this one and hears the scans itself. No longer: the host may never
 * answer, and the code could not be scanned again.
 */
const coveredBy = (opened: Promise<unknown>) => Promise.race([opened, wait(1000)]);

/** Opens the page that the server names for a code. */
export async function openRouter(context: HomeContext, found: FoundCode, params = mixParamsOf(found)) {
  const { routerUrl, verifyCodeType } = found.entry;
  if (!routerUrl) return;
  if (isTooLate(context)) return refuseLate(context, found.code);
  const closed = RetailHomeChannel.openModal(routerUrl, MapExt.snakeToCamelCase(params));
  verifyTrackResult(verifyCodeType);
  await context.state.inHand.once(OPENING, () => coveredBy(closed));
}

interface Failure {
  error: string;
  explanation: string | null;
  /** What a simple shop offers to do about it. */
  buttons?: readonly Buttons[] | null;
}

/** Says why a code can't be used: on a page, or in the host's dialog when a simple shop can do something about it. */
export async function openVerifyError(context: HomeContext, found: FoundCode, failure: Failure) {
  const { code, inputWay, entry } = found;
  const { error, explanation, buttons } = failure;
  playFailedVoice(inputWay);
  verifyTrackResult(entry.verifyCodeType, explanation ?? '');
  if (!buttons?.length || !(await RetailAccount.isWangShop())) {
    if (isTooLate(context)) return refuseLate(context, code);
    const args = { verifyType: entry.verifyCodeType, errorContent: error, errorSub: explanation, code };
    return coveredBy(openPage(context.anchor, '//verify/verify_erro', args));
  }
  const actions = buttons.map(({ hintText, router, isCancel }) => ({
    title: hintText,
    style: isCancel ? DialogButtonStyle.main : DialogButtonStyle.common,
    onPressed: () => (router ? QelNavigator.push(router, {}, true) : null),
  }));
  return KQDialog.showNormalDialog(error, explanation, actions);
}

import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { RetailHomeChannel } from '@/common_plugin/service/channel/retail_home_channel';
import { MapExt } from '@/common_plugin/utils/map_ext';
import { QelNavigator } from '@/qel_route_plugin';
import { DialogButtonStyle, KQDialog } from '@/qelkitplugins_ui';
import { layersOf, openPage } from '@/toolkit/page_container';
import { wait } from '@/toolkit/wait';
import type {
  Buttons,
  VerifyType,
} from '@/verify_common_plugin/feature/scan_verify/model/verify_result_model';
import { VerifyHomeAction } from '../verify_home_state';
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

/**
 * Waits until a page has closed, or has covered this one and hears the scans itself. No longer: an opening that
 * counts as the second tap of a double tap never ends, and its code could not be scanned again.
 */
const coveredBy = (opened: Promise<unknown>) => Promise.race([opened, wait(1000)]);

/** Opens the page that the server names for a code. */
export async function openRouter(found: FoundCode, params = mixParamsOf(found)) {
  const { routerUrl, verifyCodeType } = found.entry;
  if (!routerUrl) return;
  const closed = RetailHomeChannel.openModal(routerUrl, MapExt.snakeToCamelCase(params));
  verifyTrackResult(verifyCodeType);
  await coveredBy(closed);
}

interface Failure {
  code: string;
  type: VerifyType;
  error: string;
  explanation: string | null;
  /** What a simple shop offers to do about it. */
  buttons?: readonly Buttons[] | null;
}

/** For a code that was read while a refusal was shown. No earlier refusal may stand over what becomes of it. */
async function takeUp({ anchor, dispatch }: HomeContext, code: string) {
  layersOf(anchor).closeAll();
  // What has closed may have been about the same code, and lets go of it first.
  await wait(0);
  return dispatch(VerifyHomeAction.handleResultWithCode({ code, input_way: 'gun' }));
}

/** Says why a code can't be used: on a page, or in the host's dialog when a simple shop can do something about it. */
export async function openVerifyError(context: HomeContext, failure: Failure) {
  const { code, type, error, explanation, buttons } = failure;
  verifyTrackResult(type, explanation ?? '');
  if (!buttons?.length || !(await RetailAccount.isWangShop())) {
    const args = { verifyType: type, errorContent: error, errorSub: explanation, code };
    const closed = openPage(context.anchor, '//verify/verify_erro', args);
    void closed.then((next) => typeof next === 'string' && takeUp(context, next));
    return coveredBy(closed);
  }
  const actions = buttons.map(({ hintText, router, isCancel }) => ({
    title: hintText,
    style: isCancel ? DialogButtonStyle.main : DialogButtonStyle.common,
    onPressed: () => (router ? QelNavigator.push(router, {}, true) : null),
  }));
  return KQDialog.showNormalDialog(error, explanation, actions);
}

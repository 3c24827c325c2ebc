/*
 * Handles what the verification home page does beyond changing its own state: it tracks entering
 * and leaving, asks the host what the shop supports, and passes codes on to be verified. Codes
 * from the gun and from the scan modal are dispatched as the same action that the input field
 * uses, so one effect checks them all. A chosen activity takes a path of its own, by its id. Both
 * paths end in the state's inHand, which is keyed by that code or id.
 */
import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { PresentModalType, RetailHomeChannel } from '@/common_plugin/service/channel/retail_home_channel';
import { RetailVerifyChannel } from '@/common_plugin/service/channel/retail_scanner_channel';
import { RetailShopCartChannel } from '@/common_plugin/service/channel/retail_shop_cart_channel';
import { RetailVirtualInputChannel } from '@/common_plugin/service/channel/retail_virtual_input_channel';
import { QelNavigator } from '@/qel_route_plugin';
import { KQToast } from '@/qelkitplugins_ui';
import { isObject } from '@/toolkit/model';
import { type EffectContext, effectTable, Lifecycle } from '@/toolkit/page_store';
import { handleResultWithCode } from './dispatch/handle_result_with_code';
import { handleThirdActivity } from './dispatch/third_party_coupon';
import { VerifyHomeAction, type VerifyHomeState } from './verify_home_state';

export const verifyHomeEffects = effectTable<VerifyHomeState>()
  .on(Lifecycle.initState, (context) => {
    void EventTracker.trackEvent('verify_home_enter', { eventName: '进入核销首页' });
    RetailVirtualInputChannel.register(context, (code) =>
      context.dispatch(VerifyHomeAction.handleResultWithCode({ code, input_way: 'gun' })),
    );
    askHost(context);
  })
  .on(Lifecycle.dispose, ({ state }) => {
    // Milliseconds since the state was created, as enteredAt is set along with its other fields.
    const eventParam = { duration: Date.now() - state.enteredAt };
    void EventTracker.trackEvent('verify_home_leave', { eventName: '离开核销页面', eventParam });
  })
  .on(VerifyHomeAction.handleResultWithCode, (context, { code, input_way }) => {
    if (!code) return KQToast.showError(context.anchor, '请输入核销码');
    const { inHand, lastReading } = context.state;
    // Only gun and camera readings can be dropped as echoes, and without a message. A typed code
    // passes, so the clerk can enter the same one again on purpose.
    if (input_way !== 'input' && lastReading.isEcho(code, input_way)) return;
    return inHand.once(code, () => handleResultWithCode(context, code, input_way));
  })
  .on(VerifyHomeAction.handleSelectThirdPlatformCoupon, (context, { id, invalidReason }) => {
    if (invalidReason) return KQToast.showError(context.anchor, invalidReason);
    if (!id) return KQToast.showError(context.anchor, '请输入核销码');
    return context.state.inHand.once(id, () => handleThirdActivity(context, id));
  })
  .on(VerifyHomeAction.navigateToScan, async ({ dispatch }) => {
    const result = await RetailHomeChannel.openModal(
      '//scanner/scan',
      { navigateRouter: '//verify/verify_history', navigateText: '查看核销记录', cancelText: '取消扫码' },
      { presentModalType: PresentModalType.right },
    );
    // The modal may answer with an object or with the bare code: { input_content: 'A1' } and 'A1'
    // both lead to 'A1'. An empty answer dispatches nothing, so no error toast appears.
    const code = isObject(result) ? result.input_content : result;
    if (code)
      await dispatch(VerifyHomeAction.handleResultWithCode({ code: String(code), input_way: 'scan' }));
  })
  .on(VerifyHomeAction.verifyHistory, () => QelNavigator.push('//verify/verify_history', {}, true));

/** Each answer shows as it comes; what the host can't say stays off. */
function askHost({ dispatch }: EffectContext<VerifyHomeState>) {
  // The name becomes the key of a one-field patch, so it must match a field of the state: true for
  // supportTikTok dispatches { supportTikTok: true } and leaves the other fields alone. A failed
  // answer is swallowed here, which keeps the initial value.
  const take = <Value>(answer: Promise<Value>, name: string) =>
    answer.then(
      (value) => dispatch(VerifyHomeAction.configured({ [name]: value })),
      () => {},
    );
  void take(RetailVerifyChannel.supportTikTok(), 'supportTikTok');
  void take(RetailShopCartChannel.getEnabledCouponTypeList(), 'enabledCouponTypes');
  void take(
    RetailAccount.isWangShop().then((isWangShop) => isWangShop ?? false),
    'isWangShop',
  );
}

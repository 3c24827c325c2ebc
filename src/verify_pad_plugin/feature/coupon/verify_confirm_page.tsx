/*
 * Draws the page on which a clerk looks at a coupon before verifying it. `couponInfo` is loaded
 * into the shared state, the view makes its rows from the loaded coupon, and the button dispatches
 * an action for the shared effects, which are made here with `verifyOne`.
 */
import { LoadedView } from '@/common_plugin/load';
import { KQButton, KQCupertinoPageScaffold, KQNavigationBar } from '@/qelkitplugins_ui';
import { page, type ViewProps } from '@/toolkit/page_store';
import { couponTerm, couponUsage, couponValue } from '@/verify_common_plugin/feature/coupon/coupon_texts';
import {
  verifyCouponConfirmEffects,
  verifyOne,
} from '@/verify_common_plugin/feature/coupon/verify_coupon_confirm_effect';
import {
  couponInfo,
  VerifyCouponConfirmAction,
  VerifyCouponConfirmState,
} from '@/verify_common_plugin/feature/coupon/verify_coupon_confirm_state';
import { InfoRows } from '@/verify_common_plugin/widget/info_rows';

/**
 * The button appears only once `state.couponInfo` has a value, so nothing can be verified before
 * the coupon is there. Without a code the body stays empty. A row without a value stays blank,
 * because `none` replaces the usual "-".
 */
const VerifyConfirmView = ({ state, dispatch }: ViewProps<VerifyCouponConfirmState>) => (
  <KQCupertinoPageScaffold
    backgroundColor="var(--kq-white)"
    navigationBar={<KQNavigationBar title="验证卡券" leadingItems={[]} />}
    foot={
      state.couponInfo.value && (
        <KQButton
          title="验证卡券"
          size="primaryNormal"
          type="primary"
          expanded
          onPressed={() => dispatch(VerifyCouponConfirmAction.onverifyCoupon())}
        />
      )
    }
  >
    {state.code && (
      <LoadedView of={state.couponInfo} dispatch={dispatch}>
        {(coupon) => (
          <div style={{ paddingTop: 8 }}>
            <InfoRows
              none=""
              rows={[
                ['有效期', couponTerm(coupon)],
                ['面值', couponValue(coupon)],
                ['使用限制', coupon.promotionDesc],
                ['使用说明', couponUsage(coupon)],
                ['券码', state.code],
              ]}
            />
          </div>
        )}
      </LoadedView>
    )}
  </KQCupertinoPageScaffold>
);

/** Shows a coupon of the shop and verifies it. */
export const VerifyConfirmPage = page({
  // `storeLpnId` stands after the spread, so it is null here even when the arguments bring one.
  initState: ({ args }) => new VerifyCouponConfirmState({ ...args, storeLpnId: null }),
  view: VerifyConfirmView,
  loads: [couponInfo],
  effects: verifyCouponConfirmEffects(verifyOne),
});

/*
 * Draws the verification home page from its state and turns what the clerk does into actions; the
 * effects do the rest. Typed codes, the scan button, a chosen activity and the history button each
 * dispatch their own action.
 */
import { menuItem } from '@/common_plugin/widget/menu_item';
import { KeyboardInput, KQCupertinoPageScaffold, KQNavigationBar } from '@/qelkitplugins_ui';
import type { ViewProps } from '@/toolkit/page_store';
import { ThirdPartyPlatform } from '@/verify_common_plugin/feature/scan_verify/model/third_party_platform';
import { OWN_PLATFORM } from '@/verify_common_plugin/widget/platform_badges';
import { PlatformCouponRow } from './platform_coupon_row';
import { VerifyHomeAction, type VerifyHomeState } from './verify_home_state';
import { acceptedPlatforms, VerifyHomeTitle } from './verify_home_title';
import style from './verify_home_view.module.css';

/**
 * Joins the names with slashes, the own platform first: with two accepted platforms the hint lists
 * three names, and with none just the own one.
 */
const hintOf = (state: VerifyHomeState) => {
  const names = acceptedPlatforms(state).map(({ codeName }) => codeName);
  return `扫描或输入${[OWN_PLATFORM, ...names].join('/')}券码核销`;
};

/**
 * The coupon row depends on accepts, so it is hidden until the host's list of coupon types
 * includes otherPlatform, and a simple shop, which accepts only douyin, doesn't get it. Confirming
 * an empty field dispatches nothing.
 */
export const VerifyHomeWidget = ({ state, dispatch }: ViewProps<VerifyHomeState>) => (
  <KQCupertinoPageScaffold
    backgroundColor="var(--kq-white)"
    navigationBar={
      <KQNavigationBar
        leadingItems={state.showMenu ? [menuItem] : []}
        titleWidget={
          <VerifyHomeTitle state={state} onHistory={() => dispatch(VerifyHomeAction.verifyHistory())} />
        }
      />
    }
  >
    <div className={style.page}>
      <KeyboardInput
        hintText={hintOf(state)}
        controller={state.typed}
        onConfirm={({ code, input_way }) =>
          code && dispatch(VerifyHomeAction.handleResultWithCode({ code, input_way }))
        }
        tapScan={() => dispatch(VerifyHomeAction.navigateToScan())}
      />
      {state.accepts(ThirdPartyPlatform.otherPlatform) && (
        <PlatformCouponRow
          activities={state.activities}
          dispatch={dispatch}
          onChoose={(activity) => dispatch(VerifyHomeAction.handleSelectThirdPlatformCoupon(activity))}
        />
      )}
    </div>
  </KQCupertinoPageScaffold>
);

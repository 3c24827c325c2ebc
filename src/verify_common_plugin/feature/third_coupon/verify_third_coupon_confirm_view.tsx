/*
 * Draws the confirm page from the state and turns taps into actions; it verifies nothing itself.
 * Without a coupon the header, stepper and details stay away. A number chosen in the stepper goes
 * out as `updateVerifyNum` and comes back as `verifyNum`, from which the notice works out what is
 * left. The phone card joins in while the step is other than 'none'.
 */
import { KQButton, KQIcon, KQIcons } from '@/qelkitplugins_ui';
import type { ViewProps } from '@/toolkit/page_store';
import type { FocusNode } from '@/toolkit/text';
import { useStore } from '@/toolkit/use_store';
import { ConfirmPage, InfoItem, InfoList } from '../../widget/confirm_page';
import { CountStepper } from '../../widget/count_stepper';
import { PlatformBadges } from '../../widget/platform_badges';
import { platformOf } from '../scan_verify/model/third_party_platform';
import type { Data } from '../scan_verify/model/verify_third_coupon_model';
import { MobileVerifyCard } from './mobile_verify_card';
import { amountText, expiryText, mainAmount, mostOf, noticeText } from './third_coupon_texts';
import {
  VerifyThirdCouponConfirmAction,
  type VerifyThirdCouponConfirmState,
} from './verify_third_coupon_confirm_state';
import style from './verify_third_coupon_confirm_view.module.css';

/**
 * Focus is kept by the node and not by the page's state, so the view subscribes to it to be drawn
 * again on a change.
 */
const useHasFocus = (node: FocusNode) => useStore(node.subscribe, () => node.hasFocus);

const nameOf = (coupon: Data) => platformOf(coupon.platform)?.name ?? '未知平台';

export function VerifyThirdCouponConfirmView({ state, dispatch }: ViewProps<VerifyThirdCouponConfirmState>) {
  const { couponInfo: coupon, verifyNum } = state;
  const typesMobile = useHasFocus(state.middleMobileFocusNode);
  const typesCode = useHasFocus(state.smsCodeFocusNode);
  // With 0 or 1 there is nothing to choose, so the stepper shows from 2 on.
  const most = coupon ? mostOf(coupon) : 0;
  // Gone while either phone field has the focus; `ConfirmPage` then fills the foot with a blank.
  const button = !typesMobile && !typesCode && (
    <KQButton
      title="验证核销"
      size="normal"
      type="fill"
      expanded
      state={state.isMobileDone ? 'normal' : 'disable'}
      onPressed={() => dispatch(VerifyThirdCouponConfirmAction.onVerify())}
    />
  );
  // The title stays null without a coupon, as `ConfirmPage` leaves its header out for null alone;
  // an empty title becomes '-'.
  return (
    <ConfirmPage
      logo={coupon && <PlatformBadges names={[nameOf(coupon)]} size={48} />}
      title={coupon && (coupon.title || '-')}
      subtitle={coupon && expiryText(coupon)}
      amount={coupon ? mainAmount(coupon) : ''}
      stepper={
        most > 1 && (
          <CountStepper
            value={verifyNum}
            max={most}
            onChange={(count) => dispatch(VerifyThirdCouponConfirmAction.updateVerifyNum(count))}
          />
        )
      }
      button={button}
    >
      {coupon && <CouponInfo coupon={coupon} verifyNum={verifyNum} />}
      {state.needMobileVerify && <MobileVerifyCard state={state} dispatch={dispatch} />}
    </ConfirmPage>
  );
}

/**
 * A coupon without an end date gets no row for it, where `InfoItem` would show '-' for the empty
 * text.
 */
const CouponInfo = ({ coupon, verifyNum }: { coupon: Data; verifyNum: number }) => (
  <>
    <p className={style.notice}>
      <KQIcon icon={KQIcons.information} size={16} />
      {noticeText(coupon, verifyNum)}
    </p>
    <InfoList>
      <InfoItem label="渠道" value={nameOf(coupon)} />
      <InfoItem label="卡券名称" value={coupon.title} />
      <InfoItem label="金额" value={amountText(coupon)} />
      {expiryText(coupon) && <InfoItem label="有效期" value={expiryText(coupon)} />}
    </InfoList>
  </>
);

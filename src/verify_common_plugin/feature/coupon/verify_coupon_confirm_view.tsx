/*
 * Draws the confirm page from its state and keeps nothing itself. The verify button appears once
 * the coupon has a value, and without a code the body stays empty. The stepper for the number is
 * there only for coupons that support batch verification; its count goes out as updateVerifyNum
 * and comes back as state.verifyNum. Pressing the button only dispatches onverifyCoupon, which the
 * page's effects handle.
 */
import { LoadedView } from '@/common_plugin/load';
import { KQButton, KQCupertinoPageScaffold, KQNavigationBar } from '@/qelkitplugins_ui';
import type { ViewProps } from '@/toolkit/page_store';
import { CountStepper } from '../../widget/count_stepper';
import type { VerifyCouponDetail } from '../scan_verify/model/verify_coupon_detail';
import { couponTerm, couponUsage, couponValue } from './coupon_texts';
import { VerifyCouponConfirmAction, type VerifyCouponConfirmState } from './verify_coupon_confirm_state';
import style from './verify_coupon_confirm_view.module.css';

export const VerifyCouponConfirmView = ({ state, dispatch }: ViewProps<VerifyCouponConfirmState>) => (
  <KQCupertinoPageScaffold
    backgroundColor="var(--kq-fill)"
    navigationBar={<KQNavigationBar title="验证卡券" hasBack />}
    foot={
      state.couponInfo.value && (
        <KQButton
          title="验证卡券"
          size="normal"
          type="fill"
          expanded
          onPressed={() => dispatch(VerifyCouponConfirmAction.onverifyCoupon())}
        />
      )
    }
  >
    {state.code && (
      <LoadedView of={state.couponInfo} dispatch={dispatch}>
        {(coupon) => (
          <div className={style.page}>
            <CouponInfo coupon={coupon} />
            <section className={style.usage}>
              <h2>使用说明</h2>
              <p>{couponUsage(coupon)}</p>
            </section>
            {coupon.supportBatchVerify && (
              <VerifyNum
                coupon={coupon}
                value={state.verifyNum}
                onChange={(count) => dispatch(VerifyCouponConfirmAction.updateVerifyNum(count))}
              />
            )}
          </div>
        )}
      </LoadedView>
    )}
  </KQCupertinoPageScaffold>
);

const CouponInfo = ({ coupon }: { coupon: VerifyCouponDetail }) => (
  <section className={style.card}>
    <h2>{coupon.name}</h2>
    <strong>{couponValue(coupon)}</strong>
    <p>{coupon.promotionDesc}</p>
    <small>有效日期：{couponTerm(coupon)}</small>
  </section>
);

interface VerifyNumProps {
  coupon: VerifyCouponDetail;
  value: number;
  onChange: (count: number) => void;
}

function VerifyNum({ coupon, value, onChange }: VerifyNumProps) {
  // A coupon without a quantity is shown as having 0 left.
  const quantity = coupon.quantity ?? 0;
  // The limit is the smaller of what may be verified at once and what is left, but at least 1.
  // With 5 left and a maximum of 3 it is 3; with 2 left it is 2; with 0 left the inner result 0 is
  // raised to 1, so it doesn't fall below the initial verifyNum of 1. A missing maximum counts as
  // 1.
  const most = Math.max(1, Math.min(coupon.maxVerifyQuantity ?? 1, quantity));
  return (
    <section className={style.count}>
      <span>
        核销张数
        <span className={style.left}>
          （剩余可核销<em>{quantity}</em>张）
        </span>
      </span>
      <CountStepper value={value} max={most} onChange={onChange} />
    </section>
  );
}

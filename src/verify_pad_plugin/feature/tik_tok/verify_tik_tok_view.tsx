/*
 * Draws the voucher held in the page state, with both prices, its expiry and, where more than one
 * is left, a stepper for how many to verify. The stepper and the button share the state's `count`
 * controller, so the number goes to the action as text, and `onChanged` has no work to do.
 */
import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import { KQCupertinoPageScaffold, KQNavigationBar, KQStepperView } from '@/qelkitplugins_ui';
import type { ViewProps } from '@/toolkit/page_store';
import { VerifyButton } from '@/verify_common_plugin/widget/verify_button';
import { expiredDate } from './tik_tok_texts';
import { VerifyTikTokAction, type VerifyTikTokState } from './verify_tik_tok_state';
import style from './verify_tik_tok_view.module.css';

/**
 * With `remainCount` at 0 or 1 no stepper is drawn and the controller keeps its initial '1', so
 * one is sent. With 5 left the stepper is bounded by '1' and '5'. A field that the clerk has
 * emptied is sent as '1'.
 */
export const VerifyTikTokWidget = ({ state, dispatch }: ViewProps<VerifyTikTokState>) => (
  <KQCupertinoPageScaffold
    navigationBar={<KQNavigationBar title="抖音核销" />}
    resizeToAvoidBottomInset
    foot={
      <VerifyButton
        title="确定核销"
        size="large"
        type="fill"
        width={357}
        onPressed={() => dispatch(VerifyTikTokAction.confirmVerifyCoupon(state.count.text || '1'))}
      />
    }
  >
    <section className={style.voucher}>
      <div>
        <h2>{state.title}</h2>
        <p>
          <strong>{AmountUtils.toAmountPrice(state.originalAmount)}</strong>{' '}
          <del>{AmountUtils.toAmountPrice(state.marketPrice)}</del>
        </p>
        {state.expireTime !== null && <p>{expiredDate(state.expireTime)}到期</p>}
        {state.remainCount > 1 && <p>剩余数量：{state.remainCount}</p>}
      </div>
      {state.remainCount > 1 && (
        <KQStepperView
          type="Square"
          stepperHeight={48}
          controller={state.count}
          value="1"
          minValue="1"
          maxValue={String(state.remainCount)}
          decimalRange={0}
          adjustsFontSizeToFitWidth
          onChanged={() => {}}
        />
      )}
    </section>
  </KQCupertinoPageScaffold>
);

/*
 * Lets a clerk choose how many vouchers of one scan to verify, and verifies them. The scanned data
 * becomes the state, whose `count` controller is shared by the stepper and the button. The button
 * reads it on a press and dispatches the number, which goes through the confirm dialog to the
 * request; the outcome then decides which page opens.
 */
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { AmountUtils } from '@/common_plugin/utils/amount_utils';
import {
  DialogButtonStyle,
  KQCupertinoPageScaffold,
  KQDialog,
  KQLoading,
  KQNavigationBar,
  KQStepperView,
} from '@/qelkitplugins_ui';
import { eitherKeys, int, isObject, model, snakeKeys, text } from '@/toolkit/model';
import { closePage, openPage } from '@/toolkit/page_container';
import { actionTypes, effectTable, page, payload, type ViewProps } from '@/toolkit/page_store';
import { TextEditingController } from '@/toolkit/text';
import { VerifyTikTokStatus } from '@/verify_common_plugin/feature/scan_verify/model/verify_tik_tok_result';
import { VerifyCouponService } from '@/verify_common_plugin/feature/scan_verify/service/verify_coupon_service';
import { VerifyButton } from '@/verify_common_plugin/widget/verify_button';
import { expiredDate } from './tik_tok_texts';
import style from './verify_tik_tok_page.module.css';

/**
 * The payload is the number of vouchers as text, the form in which the controller holds it and the
 * request takes it.
 */
export const VerifyTikTokAction = actionTypes('VerifyTikTokAction', {
  confirmVerifyCoupon: payload<string>(),
});

/** The voucher that a scan has found; amounts in fen, the time in seconds. */
class VerifyTikTokState extends model(
  'VerifyTikTokPage',
  eitherKeys(
    snakeKeys({
      title: text,
      originalAmount: int,
      marketPrice: int,
      expireTime: int,
      remainCount: int.or(0),
      verifyToken: text,
    }),
  ),
) {
  /** How many to verify. */
  readonly count = new TextEditingController('1');
}

/**
 * The stepper appears only when more than one voucher is left: with a `remainCount` of 3 it runs
 * from 1 to 3, with 1 or 0 the controller keeps its "1". The button also falls back to "1" when
 * the field is empty. `onChanged` has nothing to do, because the number is read from the
 * controller.
 */
const VerifyTikTokWidget = ({ state, dispatch }: ViewProps<VerifyTikTokState>) => (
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

const effects = effectTable<VerifyTikTokState>().on(
  VerifyTikTokAction.confirmVerifyCoupon,
  async ({ anchor, state }, count) => {
    // A callback for the dialog, so that nothing is sent before the clerk has confirmed.
    const verify = async () => {
      // Errors are left uncaught on purpose of the button's rule: `VerifyButton` turns itself off
      // only when an `UnansweredError` comes back to it through the dispatch.
      const result = await KQLoading.during(anchor, async () =>
        VerifyCouponService.verifyTikTokCoupon(count, await RetailAccount.nickName(), state.verifyToken),
      );
      const { all, some } = VerifyTikTokStatus;
      // The success page needs no arguments here. The error page takes every other status, also
      // when some vouchers were verified, and gets the whole result, which holds the counts and
      // the reason.
      if (result.verifyStatus === all) await openPage(anchor, '//verify/verify_tik_tok_success');
      else await openPage(anchor, '//verify/verify_tik_tok_error', { tikTokVerifyResult: result });
      // Whoever goes back would find the used vouchers as if they were still good.
      if (result.verifyStatus === all || result.verifyStatus === some) closePage(anchor);
    };
    // The question repeats the chosen number, since a verification of "3" uses up three vouchers
    // at once. The cancel button has no callback and so changes nothing.
    await KQDialog.showNormalDialog(`本次核销${count}张，确认核销吗？`, null, [
      { title: '取消' },
      { title: '确认', style: DialogButtonStyle.main, onPressed: verify },
    ]);
  },
);

/** Verifies one or more vouchers of that platform, which a customer has bought together. */
export const VerifyTikTokPage = page({
  // Data that is no object is read as an empty one: `remainCount` becomes 0, and the page opens
  // without a stepper.
  initState: ({ args }) => VerifyTikTokState.fromJson(isObject(args.data) ? args.data : {}),
  view: VerifyTikTokWidget,
  effects,
});

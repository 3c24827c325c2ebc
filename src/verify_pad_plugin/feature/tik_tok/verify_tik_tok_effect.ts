/*
 * Asks the clerk to confirm, verifies the given number of vouchers and opens the page that fits
 * the outcome. The request sits in the callback of the confirm button, so a cancel sends nothing.
 * The state gives the token for the request and the code for the success page.
 */
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { KQDialog, KQLoading, orCancel } from '@/qelkitplugins_ui';
import { closePage, openPage } from '@/toolkit/page_container';
import { effectTable } from '@/toolkit/page_store';
import { VerifyTikTokStatus } from '@/verify_common_plugin/feature/scan_verify/model/verify_tik_tok_result';
import { VerifyCouponService } from '@/verify_common_plugin/feature/scan_verify/service/verify_coupon_service';
import { VerifyTikTokAction, type VerifyTikTokState } from './verify_tik_tok_state';

export const verifyTikTokEffects = effectTable<VerifyTikTokState>().on(
  VerifyTikTokAction.confirmVerifyCoupon,
  async ({ anchor, state }, count) => {
    const verify = async () => {
      const result = await KQLoading.during(anchor, async () =>
        VerifyCouponService.verifyTikTokCoupon(count, await RetailAccount.nickName(), state.verifyToken),
      );
      const { all, some } = VerifyTikTokStatus;
      // A partial success goes to the error page as well, which gets the whole result to tell the
      // counts from. After a complete failure this page is not closed.
      if (result.verifyStatus === all)
        await openPage(anchor, '//verify/verify_tik_tok_success', { code: state.code });
      else await openPage(anchor, '//verify/verify_tik_tok_error', { tikTokVerifyResult: result });
      // Whoever goes back would find the used vouchers as if they were still good.
      if (result.verifyStatus === all || result.verifyStatus === some) closePage(anchor);
    };
    await KQDialog.showNormalDialog(`本次核销${count}张，确认核销吗？`, null, orCancel('确认', verify));
  },
);

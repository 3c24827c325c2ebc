import { lazyPage, type RouteTable } from '@/toolkit/page_container';
import { pageOf } from '@/toolkit/page_store';

/** The verification pages of the tablet. Where the common table has the same name, these count. */
export const verifyRouters: RouteTable = {
  '//verify/verify_scan': lazyPage(async () => (await import('./feature/verify_scan/verify_scan_page')).VerifyScanPage),
  '//verify/verify_gift_card': lazyPage(async () => pageOf((await import('./feature/gift_card/verify_gift_card_page')).VerifyGiftCardPage)),
  '//verify/verify_tik_tok': lazyPage(async () => pageOf((await import('./feature/tik_tok/verify_tik_tok_page')).VerifyTikTokPage)),
  '//verify/verify_tik_tok_success': lazyPage(async () => pageOf((await import('./feature/tik_tok/verify_tik_tok_result_pages')).VerifyTikTokSuccessPage)),
  '//verify/verify_tik_tok_error': lazyPage(async () => pageOf((await import('./feature/tik_tok/verify_tik_tok_result_pages')).VerifyTikTokErrorPage)),
  '//verify/verify_coupons': lazyPage(async () => pageOf((await import('./feature/coupon/verify_confirm_page')).VerifyConfirmPage)),
  '//verify/verify_coupon_result': lazyPage(async () => pageOf((await import('./feature/coupon/verify_result_page')).VerifyResultPage)),
  '//verify/verify_home': lazyPage(async () => pageOf((await import('./feature/verify_home/verify_home_page')).VerifyHomePage)),
  '//verify/verify_erro': lazyPage(async () => pageOf((await import('./feature/verify_error/verify_error_page')).VerifyErrorPage)),
};

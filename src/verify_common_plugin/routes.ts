import { lazyPage, type RouteTable } from '@/toolkit/page_container';
import { pageOf } from '@/toolkit/page_store';

/** The verification pages that other devices share. */
export const verifyCommonRouters: RouteTable = {
  '//verify/verify_store_list': lazyPage(async () => pageOf((await import('./feature/store_list/verify_store_list_page')).VerifyStoreListPage)),
  '//verify/third_party_verify_detail': lazyPage(async () => pageOf((await import('./feature/third_coupon/third_party_verify_detail_page')).ThirdPartyVerifyDetailPage)),
  '//verify/verify_card_item_confirm': lazyPage(async () => pageOf((await import('./feature/card_item/card_item_verify_confirm_page')).CardItemVerifyConfirmPage)),
  '//verify/verify_card_item_detail': lazyPage(async () => pageOf((await import('./feature/card_item/card_item_verify_detail_page')).CardItemVerifyDetailPage)),
  '//verify/verify_third_coupon': lazyPage(async () => pageOf((await import('./feature/third_coupon/verify_third_coupon_confirm_page')).VerifyThirdCouponConfirmPage)),
  '//verify/verify_coupons_detail': lazyPage(async () => pageOf((await import('./feature/coupon/verify_coupons_detail_page')).VerifyCouponsDetailPage)),
  '//verify/verify_coupons': lazyPage(async () => pageOf((await import('./feature/coupon/verify_coupon_confirm_page')).VerifyCouponConfirmPage)),
  '//verify/verify_coupon_result': lazyPage(async () => pageOf((await import('./feature/coupon/verify_coupon_result_page')).VerifyCouponResultPage)),
};

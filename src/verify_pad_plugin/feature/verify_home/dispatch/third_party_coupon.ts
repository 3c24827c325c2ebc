/*
 * Brings coupons of other platforms into the host's cart, from an activity that was picked or from
 * a code that was scanned. Both ways end in `handOver`, which asks the cart about the platforms in
 * use, then about a conflict, then about the number already in it. The first objection is shown as
 * a toast and ends the way.
 */
import { RetailShopCartChannel } from '@/common_plugin/service/channel/retail_shop_cart_channel';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { writeJson } from '@/toolkit/host_link';
import type { Anchor } from '@/toolkit/page_container';
import { ThirdPartyPlatform } from '@/verify_common_plugin/feature/scan_verify/model/third_party_platform';
import { ThirdPartyCouponType } from '@/verify_common_plugin/feature/scan_verify/model/third_party_verify_detail_model';
import { Data } from '@/verify_common_plugin/feature/scan_verify/model/verify_third_coupon_model';
import { VerifyScanService } from '@/verify_common_plugin/feature/scan_verify/service/verify_scan_service';
import { type FoundCode, type HomeContext, mixParamsOf } from './found_code';

/** An activity that was picked stands for a coupon without a code. */
export async function handleThirdActivity({ anchor }: HomeContext, code: string) {
  const platform = ThirdPartyPlatform.otherPlatform;
  const found = await KQLoading.reading(anchor, () => VerifyScanService.veryfyThirdCoupon(code, platform));
  if (!found) return;
  // Keeps what stands before the first underscore, so '123_4' becomes '123'. Where that leaves
  // nothing, the activity's own code is used, hence `||` and not `??`.
  const couponCode = found.data?.couponCode?.split('_')[0] || code;
  return handOver(anchor, { coupon: found.data, platform, code, couponCode });
}

/** A code of another platform. */
export async function handleThirdPartyCoupon({ anchor }: HomeContext, found: FoundCode) {
  const coupon = readCoupon(found.entry.extInfo.data);
  if (!coupon) return KQToast.showError(anchor, '三方券数据解析异常，请重试');
  if (!(await RetailShopCartChannel.isShopCartModeSupportGoodsCouponVerify()))
    return KQToast.showError(anchor, '当前模式不支持核销平台券，请切换至收银模式');
  // `mixParamsOf` prefers the server's code to the scanned one. Its values are typed as unknown,
  // hence the String.
  const code = String(mixParamsOf(found).code);
  return handOver(anchor, { coupon, platform: coupon.platform, code, couponCode: code });
}

/**
 * `fromJson` may throw on data that it can't read; null lets the caller answer with a toast.
 */
function readCoupon(data: unknown): Data | null {
  try {
    return Data.fromJson(data);
  } catch {
    return null;
  }
}

interface Offered {
  coupon: Data | null;
  platform: number;
  /** Under which the cart counts it. */
  code: string;
  /**
   * Goes to the cart with the coupon. It equals `code` for a scanned coupon, but may differ for an
   * activity.
   */
  couponCode: string;
}

/** Puts the coupon into the host's cart, unless what is in there speaks against it. */
async function handOver(anchor: Anchor, { coupon, platform, code, couponCode }: Offered) {
  const used = await RetailShopCartChannel.getUsedGroupCouponPlatforms();
  // An empty cart takes any platform. With only platform 1 in it, a coupon of platform 2 stops
  // here.
  if (used.length > 0 && !used.includes(platform))
    return KQToast.showError(anchor, '不支持同时核销不同平台券！');
  const conflict = await meituanConflict(coupon);
  if (conflict) return KQToast.show(anchor, conflict);
  const subCoupons = coupon?.thirdSubCouponInfo ?? [];
  // The sub-coupons travel as JSON text, with `nulls` keeping the keys that have no value.
  const inCart = await RetailShopCartChannel.getUsedActivityIds({
    code,
    thirdSubCouponInfo:
      subCoupons.length > 0 ? writeJson(subCoupons.map((sub) => sub.toJson({ nulls: true }))) : '',
    thirdOrderId: coupon?.thirdOrderId ?? null,
  });
  // With a `count` of 2, a coupon passes while 0 or 1 are in the cart and is refused at 2. A null
  // coupon ends here as well, so the line below can rely on having one.
  if (!coupon || inCart >= coupon.count) return KQToast.showError(anchor, '当前券码已添加至最大数量!');
  return RetailShopCartChannel.goToAaddGroupCouponInfo(couponCode, writeJson(coupon.toJson({ nulls: true })));
}

/** Only a cash coupon of that platform may not go with what is in the cart. */
const meituanConflict = async (coupon: Data | null) =>
  coupon?.platform === ThirdPartyPlatform.meituan && coupon.couponType === ThirdPartyCouponType.cash
    ? RetailShopCartChannel.getMeituanCouponConflictMessageInCart(coupon.oneClickPayCoupon === true)
    : null;

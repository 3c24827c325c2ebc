import { hostChannel, invoke, keepSecret, takes } from '@/toolkit/host_link';
import { any, bool, int, list, text } from '@/toolkit/model';
import { jsonText } from './json_text';

interface CouponUse {
  code: string | null;
  thirdSubCouponInfo: string | null;
  thirdOrderId: string | null;
}

const codes = jsonText(list(int.required).or([]));
const channel = hostChannel('retail_shopcart_channel', {
  exchangeGiftCard: takes<{ inputStr: string }>().gives(text),
  usedGroupCouponPlatforms: takes().gives(codes),
  getMeituanCouponConflictMessage: takes<{ oneClickPayCoupon: boolean }>().gives(text),
  usedActivityIds: takes<CouponUse>().gives(jsonText(list(any).or([]))),
  addGroupCouponInfo: takes<{ code: string; verifyCouponInfo: string }>().gives(any),
  isShopCartModeSupportGoodsCouponVerify: takes().gives(bool.or(true)),
  enabledCouponTypeList: takes().gives(codes),
  addCouponInfo: takes<Record<string, unknown>>().gives(any),
});
/** The codes of gift cards and coupons are money. */
keepSecret(channel.name, 'inputStr', 'code', 'codes', 'couponCode', 'encryptedCode', 'voucher', 'cardNo');

/** The host's shopping cart, as far as coupons and gift cards go into it. */
export const RetailShopCartChannel = {
  /** Takes the entered or scanned code of a gift card; gives the host's answer as JSON text. */
  exchangeGiftCard: (inputStr: string) => invoke(channel, 'exchangeGiftCard', { inputStr }),

  /** The platforms whose coupons are in the cart. */
  getUsedGroupCouponPlatforms: () => invoke(channel, 'usedGroupCouponPlatforms', null),

  /** Why a coupon of that platform doesn't go with what is in the cart; null when it does, or nobody knows. */
  getMeituanCouponConflictMessageInCart: (oneClickPayCoupon: boolean) =>
    invoke(channel, 'getMeituanCouponConflictMessage', { oneClickPayCoupon }).catch(() => null),

  /** How often the cart uses the coupon already. */
  getUsedActivityIds: async (use: CouponUse) => (await invoke(channel, 'usedActivityIds', use)).length,

  /** `verifyCouponInfo` is the coupon as JSON text. */
  async goToAaddGroupCouponInfo(code: string, verifyCouponInfo: string) {
    await invoke(channel, 'addGroupCouponInfo', { code, verifyCouponInfo });
  },

  /** Whether the cart, as it is now, takes goods coupons. The host checks again when it gets one. */
  isShopCartModeSupportGoodsCouponVerify: () =>
    invoke(channel, 'isShopCartModeSupportGoodsCouponVerify', null).catch(() => true),

  getEnabledCouponTypeList: () => invoke(channel, 'enabledCouponTypeList', null),

  /** Puts a verified coupon into the cart. */
  callNative: (coupon: Record<string, unknown>) => invoke(channel, 'addCouponInfo', coupon),
};

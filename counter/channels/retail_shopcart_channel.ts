/*
 * Puts the gift cards and coupons that the app hands over into the demo's one cart, and answers
 * questions about what is in it. Additions change `cart.value` in place and are announced at the
 * till. The questions about platforms, codes and conflicts read the same list of coupons, so each
 * addition shows in the next answer.
 */
import { readJson, writeJson } from '@/toolkit/host_link';
import { setting } from '../host/settings';
import { tillSays } from '../host/till_message';
import { twin } from '../host/twin';
import { type CartCoupon, cart, giftCards } from '../shop/cart/cart';

const takesGoodsCoupons = setting({
  name: 'cartTakesGoodsCoupons',
  domain: '核销',
  title: '购物车可核销商品券',
  initial: true,
});

/** The reply is JSON text, and the result in it is JSON text again. */
function exchangeGiftCard(code: string) {
  const card = giftCards.rows.find(({ cardNo }) => cardNo === code);
  if (!card) return writeJson({ error: `礼品卡 ${code} 不存在` });
  const { cardNo, denomination } = card;
  // Settled before the card is marked below; afterwards even a first exchange would look like a
  // second one.
  const outcome = card.exchangedAt
    ? { exchange_status: 3, exchange_fail_reason: '该卡已兑换' }
    : { exchange_status: 2 };
  // A card enters the cart once. A second try gets status 3 and the date of the first. The
  // denomination is in cents: 5000 is announced as 50元.
  if (!card.exchangedAt) {
    card.exchangedAt = Date.now();
    cart.value.giftCards.push({ cardNo, denomination });
    tillSays(`已加入购物车：${denomination / 100}元礼品卡`);
  }
  const result = { card_no: cardNo, denomination, exchange_date: card.exchangedAt, ...outcome };
  return writeJson({ result: writeJson(result) });
}

function add(coupon: CartCoupon) {
  cart.value.coupons.push(coupon);
  tillSays(`已加入购物车：${coupon.name}`);
}

// biome-ignore lint/suspicious/noExplicitAny: the app's own record of a coupon
function addGroupCoupon(code: string, coupon: any) {
  add({
    code,
    name: coupon.title ?? coupon.coupon_name ?? '团购券',
    platform: coupon.platform ?? null,
    oneClickPay: coupon.one_click_pay_coupon === true,
  });
}

/** A coupon that is paid with in one tap goes with no other kind. */
function conflictMessage(oneClickPay: boolean) {
  // Only coupons of platform 1 are compared. With a one-tap coupon in the cart, another one-tap
  // coupon passes and an ordinary one gets the message.
  const others = cart.value.coupons.some(
    (coupon) => coupon.platform === 1 && coupon.oneClickPay !== oneClickPay,
  );
  return others ? '购物车中已有其他类型的美团券，不能同时使用' : null;
}

export default twin('retail_shopcart_channel', {
  exchangeGiftCard: ({ inputStr }) => exchangeGiftCard(inputStr),
  usedGroupCouponPlatforms: () => {
    const platforms = cart.value.coupons.map((coupon) => coupon.platform);
    // Names each platform once and leaves out coupons that have none.
    return writeJson([...new Set(platforms)].filter((platform) => platform !== null));
  },
  getMeituanCouponConflictMessage: ({ oneClickPayCoupon }) => conflictMessage(oneClickPayCoupon),
  // The reply holds the whole coupons with this code, and is an empty list if there are none.
  usedActivityIds: ({ code }) => writeJson(cart.value.coupons.filter((coupon) => coupon.code === code)),
  addGroupCouponInfo: ({ code, verifyCouponInfo }) => addGroupCoupon(code, readJson(verifyCouponInfo)),
  isShopCartModeSupportGoodsCouponVerify: () => takesGoodsCoupons.value,
  enabledCouponTypeList: () => writeJson([1, 2, 3, 5, 7, 8]),
  addCouponInfo: (coupon) => {
    // Without a platform, such a coupon stays out of both the platform list and the conflict
    // check.
    add({
      code: String(coupon.code ?? coupon.voucher ?? ''),
      name: coupon.title ?? coupon.name ?? '优惠券',
      platform: null,
      oneClickPay: false,
    });
    return true;
  },
});

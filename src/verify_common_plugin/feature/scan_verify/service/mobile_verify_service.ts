/*
 * Checks by SMS that a customer owns a phone number: a shop setting tells whether that is wanted,
 * one call has a code sent, and another trades number and code for the customer's id. Nothing is
 * kept between the calls, so the caller must pass the same number again for the check.
 */
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { ShopConfigService } from '@/common_plugin/service/shop_config_service';
import { callServer, ServiceError } from '@/qel_net_plugin';
import { keepSecret } from '@/toolkit/host_link';
import { type Id, isObject, parseInteger } from '@/toolkit/model';

const SEND = 'korvex.retail.verification.get.captcha/1.0.0';
const CHECK = 'korvex.retail.verification.verify.captcha/1.0.0';
const NEEDED = 'third_coupon_verify_complete_phone';

keepSecret(SEND, 'mobile');
keepSecret(CHECK, 'mobile', 'sms_captcha');

/**
 * Takes true, 1 and texts such as "1" or " TRUE " for yes; a missing setting is a no.
 */
const isYes = (value: unknown) =>
  value === true || value === 1 || (typeof value === 'string' && /^\s*(1|true)\s*$/i.test(value));

/** The check that a customer owns the number behind a coupon. */
export const MobileVerifyService = {
  /** Whether the shop wants it. */
  async queryMobileVerifyConfig() {
    const shopId = (await RetailAccount.getLpnId()) ?? 0;
    const configs = await ShopConfigService.getShopConfigsWithLpnId([NEEDED], shopId);
    return isYes(configs[NEEDED]);
  },

  sendMobileVerifySms: (mobile: string) =>
    callServer(SEND, { mobile }, (isSent) => {
      // Only a literal true counts as sent; a 1 or an object fails the call.
      if (isSent !== true) throw new ServiceError({ message: '发送短信验证码失败' });
    }),

  /** The customer of that number; null when the code is wrong. */
  checkMobileVerifySmsCode: (mobile: string, code: string, userId: Id | null) =>
    callServer(CHECK, { mobile, sms_captcha: code, user_id: userId }, (result) => {
      if (!isObject(result)) throw new ServiceError({ message: '校验短信验证码失败' });
      const { user_id } = result;
      if (typeof user_id === 'number') return Math.trunc(user_id);
      // A bigint id is passed on untouched, so that a long one keeps all its digits.
      return typeof user_id === 'bigint' ? user_id : parseInteger(String(user_id ?? ''));
    }),
};

import { members } from '../member/members';
import { refuse, serverApis } from '../shop';

export default serverApis({
  'korvex.retail.verification.get.captcha/1.0.0': ({ mobile }) =>
    /^1\d{10}$/.test(mobile) || refuse(1306, '手机号不正确'),

  /** The code is the last six digits of the number. */
  'korvex.retail.verification.verify.captcha/1.0.0': ({ mobile, sms_captcha }) => ({
    user_id: mobile.endsWith(sms_captcha)
      ? (members.rows.find(({ phone }) => phone === mobile)?.id ?? 3999)
      : null,
  }),
});

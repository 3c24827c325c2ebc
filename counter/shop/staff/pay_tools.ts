/*
 * Tells the till which ways to pay are switched on, and which marks a payment can be given. Every
 * switch is a setting that is read on each request, so a change shows in the next answer.
 */
import { setting } from '../../host/settings';
import { serverApis } from '../shop';
import { markPays } from './mark_pays';

const switchOf = (name: string, title: string) => setting({ name, domain: '收银', title, initial: true });

/** What the shop takes, by the keys of the server. */
const tools = {
  weixin_pay: switchOf('weixin_pay', '收微信支付'),
  ali_pay: switchOf('ali_pay', '收支付宝'),
  cash_pay: switchOf('cash_pay', '收现金'),
  prepaid_card_pay: switchOf('prepaid_card_pay', '收储值卡'),
  mark_pay: switchOf('mark_pay', '标记支付'),
  coupon_pay: switchOf('coupon_pay', '收卡券'),
};

/**
 * The keys of the tools become the keys of the answer, with 1 for on and 0 for off. A new switch
 * thus needs just an entry above; hebao_pay has none and stays 0.
 */
export default serverApis({
  'korvex.retail.trade.core.api.service.pay.paytoolswitch.get/1.0.0': () => ({
    ...Object.fromEntries(Object.entries(tools).map(([name, { value }]) => [name, value ? 1 : 0])),
    hebao_pay: 0,
    coupon_type_details: [{ code: 1, name: '优惠券' }],
  }),

  'korvex.retail.trade.symbolpayconfig.get/1.0.0': () => ({
    symbolPayConfigList: markPays.rows.map(({ id, name }) => ({
      symbolTypeId: id,
      symbolTypeName: `标记付款-${name}`,
    })),
  }),
});

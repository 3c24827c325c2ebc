/*
 * Takes a coupon of the shop one of two ways. A goods coupon from the menu, outside a `isWangShop`
 * shop, opens its page after a notice; other coupons go into the host's cart, and the home then
 * closes.
 */
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { RetailShopCartChannel } from '@/common_plugin/service/channel/retail_shop_cart_channel';
import { Velmor } from '@/mediator_common_plugin';
import { SaleModuleService } from '@/mediator_pad_plugin';
import { QelPersistencePlugin, remembered } from '@/qel_persistence_plugin';
import { DialogButtonStyle, KQDialog, KQToast } from '@/qelkitplugins_ui';
import { isObject } from '@/toolkit/model';
import { closePage } from '@/toolkit/page_container';
import type { FoundCode, HomeContext } from './found_code';
import { isTooLate, openRouter, refuseLate } from './open_router';

const GOODS_COUPON = 3;
const TABLES = 7;
const { main } = DialogButtonStyle;

/** A coupon of the shop goes into the host's cart; one for goods that comes from the menu is only written down. */
export async function verifyCouponCode(context: HomeContext, found: FoundCode) {
  const { data } = found.entry.extInfo;
  const fromMenu = context.state.source === 'home_menu';
  // `isWangShop` stands last, so the host is asked only about a goods coupon that comes from the
  // menu.
  if (
    fromMenu &&
    isObject(data) &&
    data.preferential_type === GOODS_COUPON &&
    !(await RetailAccount.isWangShop())
  )
    return openGoodsCoupon(context, found);
  if (!isObject(data)) return KQToast.showError(context.anchor, '券码不存在');
  const template = await Velmor.getService(SaleModuleService).getTemplateType();
  if (template === TABLES && fromMenu)
    return KQDialog.showNormalDialog('', '当前券核销失败，请在收银页选定桌台后核销', [
      { title: '确定', style: main },
    ]);
  // Asked right before the cart, since another code may have opened its page during the awaits
  // above.
  if (isTooLate(context)) return refuseLate(context, found.code);
  // If this rejects, the line after it isn't reached and the home stays open.
  await RetailShopCartChannel.callNative(data);
  return closePage(context.anchor, {});
}

/** Tells once that no stock is taken, until the clerk wants to hear it no more. */
async function openGoodsCoupon(context: HomeContext, found: FoundCode) {
  // The shop's id is part of the key, so silencing the notice in one shop leaves it on in the
  // others.
  const key = `GOODS_COUPON_VERIFY_SHOW_DIALOG_${await RetailAccount.getLpnId()}`;
  if (await remembered(QelPersistencePlugin.getBOOL(key))) return openRouter(context, found);
  const text = '当前页面仅做核销记录，不扣库，如需创建订单并扣库，请前往收银页入口核销';
  const goOn = () => {
    // Not awaited: the page opens without waiting for the flag to be stored.
    void QelPersistencePlugin.setBOOL(key, true);
    return openRouter(context, found);
  };
  // Cancelling has no handler, so no page opens and the flag stays unset.
  return KQDialog.showNormalDialog('', text, [
    { title: '继续，不再提醒', onPressed: goOn },
    { title: '取消', style: main },
  ]);
}

/*
 * Maps button texts to calls on the host that take no arguments, so that a page can list the keys
 * and run an entry by its name. Entries with fixed arguments wrap them in a function, while the
 * others are the channel's own functions. An entry may return a promise or a plain value, so the
 * caller has to cope with both.
 */
import { SelectOption } from '@/common_plugin/model/select_option';
import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { PresentModalType, RetailHomeChannel } from '@/common_plugin/service/channel/retail_home_channel';
import { RetailPrinterChannel } from '@/common_plugin/service/channel/retail_printer_channel';
import { RetailPrinterSettingChannel } from '@/common_plugin/service/channel/retail_printer_setting_channel';
import { RetailSaleChannel } from '@/common_plugin/service/channel/retail_sale_channel';
import { RetailScannerChannel } from '@/common_plugin/service/channel/retail_scanner_channel';
import { RetailShopCartChannel } from '@/common_plugin/service/channel/retail_shop_cart_channel';
import { RetailStaff } from '@/common_plugin/service/channel/retail_staff';
import { KQToast } from '@/qelkitplugins_ui';

const printer = RetailPrinterSettingChannel;

const openModal = (url: string, params: Record<string, unknown>) =>
  RetailHomeChannel.openModal(url, params, { presentModalType: PresentModalType.right });

/**
 * Turns the dialog's callback into a promise, so that the name picked, such as "80mm", comes back
 * like the answer of the other entries.
 */
const choose = () =>
  new Promise((resolve) => {
    // The id is the position in the list: 58mm gets 0 and 80mm gets 1.
    const sizes = ['58mm', '80mm'].map((name, id) => new SelectOption({ id, name }));
    void printer.showSelectDialog('纸张宽度', sizes, 0, ({ name }) => resolve(name));
  });

/** What the host can be asked for, by the text of a button. */
export const hostCalls: Record<string, () => unknown> = {
  // The four questions are asked one after another. If one fails, the whole entry rejects and no
  // partial answer is given.
  门店: async () => ({
    id: await RetailAccount.getLpnId(),
    name: await RetailAccount.getShopName(),
    type: await RetailAccount.getShopType(),
    joinType: await RetailAccount.getShopJoinType(),
  }),
  店员: RetailAccount.nickName,
  离线模式: RetailAccount.isOfflineMode,
  批次管理: () => RetailAccount.getBusinessConfig('PRODUCT', 'product_lot_manage', false),
  主题色: RetailSaleChannel.getIndustryThemeColor,
  // The caller gets the promise of openModal, so what it resolves to is shown as the reply.
  右侧弹窗: () => openModal('//sample/item', { item: '茶' }),
  选择会员: () => openModal('//member/association_search', {}),
  扫一扫: () =>
    openModal('//scanner/scan', { navigateRouter: '//verify/verify_history', navigateText: '核销记录' }),
  主程序菜单: RetailHomeChannel.showMenuBar,
  选择: choose,
  提示: () => KQToast.showSuccess(null, '已保存'),
  扫码提示音: RetailScannerChannel.playVoiceSuccess,
  测试打印: () =>
    printer.testPrint({ template: 'test-receipt', equipmentNumber: 'USB-80-0001', printData: {} }),
  日报打印: () =>
    RetailPrinterChannel.printDailyReport({ type: '1', billNo: null, queryDate: null, isLoginOut: null }),
  交班: () => RetailStaff.handOverAndPrint(null),
  兑换礼品卡: () => RetailShopCartChannel.exchangeGiftCard('880010001'),
  埋点: () => EventTracker.trackEvent('sample_page', { type: 'custom' }),
};

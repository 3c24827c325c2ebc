import { KQLoading, KQToast, showGeneralDialog } from '@/qelkitplugins_ui';
import { PrintPurpose } from '@/setting_common_plugin/common/definition/printer_definitions';
import { SettingGlobal } from '@/setting_common_plugin/common/definition/setting_global';
import type { Id } from '@/toolkit/model';
import type { Anchor } from '@/toolkit/page_container';
import { PrintRuleService } from '../../common/service/print_rule_service';
import { PrinterListDialog } from './printer_list_dialog';

const MOST_GOODS = 50;

/** Why nothing can be printed; null when it can. */
function problemWith(printers: readonly unknown[], goodsIds: readonly Id[], shopIds: readonly Id[]) {
  if (printers.length === 0) return '未找到可用的打印设备';
  if (goodsIds.length === 0) return '请选择商品后再试';
  if (goodsIds.length > MOST_GOODS) return '商品数量不能大于50';
  return shopIds.length === 0 ? '店铺信息错误' : null;
}

/** Prints a list of goods with their stock on a receipt printer of the shop. */
export const PrinterGoodsStockManager = {
  /** Lets the clerk choose the printer; done when the list has been sent or the dialog was left. */
  async showPrinterListDialog(anchor: Anchor, goodsIds: Id[], shopIds: Id[]) {
    const query = () => PrintRuleService.queryDeviceListWithFilter(PrintPurpose.receipt);
    const found = await KQLoading.reading(anchor, query).catch(() => 'failed' as const);
    if (found === 'failed') return KQToast.show(anchor, '查询打印机失败，请重试');
    if (!found) return;
    const problem = problemWith(found.items, goodsIds, shopIds);
    if (problem) return KQToast.show(anchor, problem);
    const print = (printerId: Id) => printGoodsStock(anchor, printerId, goodsIds, shopIds);
    await showGeneralDialog(
      anchor,
      (dialog) => <PrinterListDialog printers={found.items} onPrint={print} close={() => dialog.close()} />,
      { label: '打印设备' },
    );
  },
};

/** Whether the server has passed it on. */
async function printGoodsStock(anchor: Anchor, printerId: Id, goodsIds: Id[], shopIds: Id[]) {
  let isSuccess = false;
  try {
    const print = () => PrintRuleService.printGoodsStock(printerId, goodsIds, shopIds);
    isSuccess = await KQLoading.during(anchor, print);
  } catch {
    // The service has written it down.
  }
  KQToast.show(anchor, isSuccess ? '打印指令已推送' : '打印失败，请重试');
  SettingGlobal.deviceTrackEvent({ bizTypeKey: 'printGoodsStockKey', isSuccess }, '点击打印商品库存埋点');
  return isSuccess;
}

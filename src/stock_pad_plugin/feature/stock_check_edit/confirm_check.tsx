/*
 * Stands between the clerk and the finishing of a check: the permission is asked for first, then
 * the lines are summed and shown in an alert. The result is true only for '确定'; a missing
 * permission or any other answer gives false.
 */
import { showAlert } from '@/common_plugin/widget/alert/show_alert';
import { NO_PERMISSION, QelBizMenuPlugin } from '@/qel_biz_menu_plugin';
import { KQToast } from '@/qelkitplugins_ui';
import { StockCheckConfirmDialogContent } from '@/stock_common_plugin/common/widget/stock_dialog/stock_check_confirm_dialog_content';
import type { Anchor } from '@/toolkit/page_container';
import { computeTabData } from './check_figures';
import type { CheckEditState } from './check_order';

/** Shows what finishing the check does to the stock, to those who may do that. */
export async function confirmCheck({ goodsList, detail }: CheckEditState, anchor: Anchor): Promise<boolean> {
  if (!(await QelBizMenuPlugin.hasPermission('PERM_STOCK_CHECK_FINISH'))) {
    KQToast.showError(anchor, NO_PERMISSION);
    return false;
  }
  const { counted, gainAmount, lossAmount, evenAmount } = computeTabData(goodsList);
  // In a blind check the keys are left out, not set to 0, as even a zero would tell something of
  // the books. The sums are thousandths: 2500 is shown as 2.5.
  const differences = detail.isBlindCheck
    ? {}
    : { surplus: gainAmount / 1000, loss: lossAmount / 1000, even: evenAmount / 1000 };
  const content = (
    <StockCheckConfirmDialogContent kinds={goodsList.length} counted={counted / 1000} {...differences} />
  );
  return (await showAlert(anchor, content, ['取消', '确定'])) === '确定';
}

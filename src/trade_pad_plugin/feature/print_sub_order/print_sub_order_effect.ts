/*
 * Sends the ticked goods of an order to be printed again and tells the clerk what came of it. The
 * print is ordered first, and only then are the printer rules read for the message. A print that
 * fails rejects, so the page stays open with its ticks.
 */
import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { mayBeDone } from '@/common_plugin/service/unanswered';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { type Anchor, closePage } from '@/toolkit/page_container';
import { effectTable, Lifecycle } from '@/toolkit/page_store';
import { SaleOrderService } from '@/trade_common_plugin/feature/sale_order/sale_order_service';
import { PrintSubOrderAction, type PrintSubOrderState } from './print_sub_order_state';

const DONE = '打印指令已推送';

/** The server has taken the order to print; only its rules say whether a printer gets it. */
async function sayWhatCame(anchor: Anchor) {
  // A failed query counts as no rules: is_success is then undefined, not false, so DONE shows and
  // the page closes.
  const rules = await SaleOrderService.checkPrintConfiguration().catch(() => null);
  const tips = rules?.print_tips;
  const isPrinted = rules?.is_success !== false;
  // The page closes after a success, so that toast isn't tied to its anchor.
  KQToast.show(isPrinted ? null : anchor, typeof tips === 'string' && tips ? tips : DONE);
  return isPrinted;
}

export const printSubOrderEffects = effectTable<PrintSubOrderState>()
  .on(Lifecycle.initState, ({ anchor, state }) => {
    if (state.kind.type === 0) KQToast.show(anchor, '打印类型参数错误，请重试');
  })
  .on(PrintSubOrderAction.printSubOrder, async ({ anchor, dispatch, state }) => {
    const { itemIds, selected, kind, orderNo } = state;
    // Taken from itemIds, so ids are passed in line order, and goods on two lines twice: 7, 8, 7
    // with 7 ticked gives 7, 7.
    const ids = itemIds.filter((id) => selected.has(id));
    if (ids.length === 0) return KQToast.show(anchor, '请选择要打印的商品');
    const eventParam = {
      printType: kind.type,
      device_type: 0,
      printBizTypeKey: 'repairSubOrder',
      triggerScene: 'order',
    };
    void EventTracker.trackEvent('retail_device_info', { eventName: '补打分单统计"', eventParam });
    const print = () =>
      mayBeDone(SaleOrderService.subOrderPrint([kind.type], ids, orderNo), '是否已打印，请查看打印机');
    await KQLoading.during(anchor, print, '打印中...');
    // Gives null when the clerk stops waiting; the query still runs on and shows its toast.
    const isPrinted = await KQLoading.reading(anchor, () => sayWhatCame(anchor), '打印中...');
    // Who hasn't waited for it has more to print: these lines are done.
    if (isPrinted === null) return dispatch(PrintSubOrderAction.allSelectGoods(false));
    // On false the page stays open with its ticks, next to the tip that says why.
    if (isPrinted) closePage(anchor);
  });

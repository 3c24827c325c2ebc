import { askUntilDone } from '@/common_plugin/utils/ask_until_done';
import { KQDialog, KQToast, orCancel } from '@/qelkitplugins_ui';
import {
  type SupplyOrderRecertTaskStatusResponse,
  type SupplyOrderRevertCreateRequst,
  SupplyOrderRevertService,
  SupplyOrderRevertTaskStatus,
} from '@/stock_common_plugin/common/service/revert/revert_service';
import type { Anchor } from '@/toolkit/page_container';
import type { EffectContext } from '@/toolkit/page_store';
import { sendAboutOrder } from '../display_main/send_about_order';
import { showOrderErrorGoodsList } from '../edit/order_error_goods_list/show_order_error_goods_list';
import { refreshLists } from '../edit_main/refresh_lists';

/** How often the server is asked whether it is done, and how long it may take for it in between. */
const patience = { times: 15, pause: 1000 };

export const StockOrderRevertEffect = {
  /**
   * Asks the clerk, then has the server take back the open order, or copy it, too. Answers with the number that the
   * server gives, "" when it gives none, and null when nothing was taken back.
   */
  revert(
    context: EffectContext<{ order: { asked: unknown } }>,
    request: SupplyOrderRevertCreateRequst,
    message: string,
  ): Promise<string | null> {
    const { anchor, state } = context;
    const title = request.copySelf ? '撤回并复制' : '撤回';
    return KQDialog.showNormalDialog(
      title,
      message,
      orCancel(title, async () => {
        const listCopy = () => request.copySelf && refreshLists({ bizType: 'orderOut' });
        const task = await sendAboutOrder(context, state.order.asked, () =>
          runTask(request).catch((error) => {
            // It may be there all the same. Before the order is shown anew: a list that is read later opens its first one.
            listCopy();
            throw error;
          }),
        );
        if (task.status === SupplyOrderRevertTaskStatus.success) {
          listCopy();
          KQToast.show(anchor, `${title}成功`);
          return task.bizBillNo ?? '';
        }
        sayWhyNot(anchor, task);
        return null;
      }),
    );
  },
};

async function runTask(request: SupplyOrderRevertCreateRequst) {
  const key = await SupplyOrderRevertService.revertOrder(request);
  return askUntilDone(async () => {
    const task = await SupplyOrderRevertService.queryTaskStatus(key);
    const { success, failed } = SupplyOrderRevertTaskStatus;
    return task.status === success || task.status === failed ? task : undefined;
  }, patience);
}

function sayWhyNot(anchor: Anchor, { errorItems, errorMessage }: SupplyOrderRecertTaskStatusResponse) {
  if (!errorItems?.length) return KQToast.showError(anchor, errorMessage || '撤回失败');
  void showOrderErrorGoodsList(anchor, errorItems, {
    title: '撤回失败',
    hintMessage: `以下${errorItems.length}个商品存在问题，无法撤回`,
  });
}

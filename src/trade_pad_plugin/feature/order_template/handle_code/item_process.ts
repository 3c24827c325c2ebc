import { QelEventBus } from '@/common_plugin/qel_event_bus';
import { KQDialog, KQLoading, KQToast } from '@/qelkitplugins_ui';
import type { Anchor } from '@/toolkit/page_container';
import {
  FulfillOrderService,
  type ProcessingStep,
} from '@/trade_common_plugin/feature/fulfill_order/fulfill_order_service';
import { OrderDetailAction } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_action';
import type { OrderOperation } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_page';

/** Warnings that the clerk may overrule, such as that there is too little of a material. */
const CAN_BE_IGNORED: readonly (string | null)[] = ['manufacture', 'allot_list', 'allot', 'bom'];

/** Takes the next step in making the goods of one line, once the clerk has confirmed it. */
export const itemProcess: OrderOperation = async ({ anchor }, params) => {
  const { operation_name: name = '' } = params;
  const { order_no, fulfill_no, order_item_id, operation_code } = params;
  if (!order_no || !fulfill_no || !order_item_id || !operation_code) return;
  const step = {
    orderNo: order_no,
    fulfillNo: fulfill_no,
    orderItemId: order_item_id,
    operationCode: operation_code,
  };
  await confirm(`确认${name}操作吗？`, name, () => take(anchor, step, false));
};

const confirm = (question: string | null, name: string, onPressed: () => unknown) =>
  KQDialog.showNormalDialog('提示', question, [{ title: '取消' }, { title: name, onPressed }]);

const showWhatBecame = () => QelEventBus.eventBus.fire(OrderDetailAction.refreshPage());

async function take(anchor: Anchor, step: ProcessingStep, isForced: boolean): Promise<unknown> {
  const request = () => FulfillOrderService.handleGoodsProcessStatus(step, isForced);
  // When only the reply is lost, the step is taken, and the order offers the next one.
  const { success, operateCode, msg } = await KQLoading.during(anchor, request).catch((error) => {
    showWhatBecame();
    throw error;
  });
  if (!success && CAN_BE_IGNORED.includes(operateCode))
    return confirm(msg, '忽略，继续操作', () => force(anchor, step));
  showWhatBecame();
  if (success) KQToast.showSuccess(anchor, '操作成功');
  else KQToast.showError(anchor, '操作失败');
}

/** When somebody else has taken the step meanwhile, another one is next: the clerk hasn't confirmed that. */
async function force(anchor: Anchor, step: ProcessingStep) {
  const request = () => FulfillOrderService.requestFulfillDetailSource(step.fulfillNo);
  const source = await KQLoading.during(anchor, request).catch(() => null);
  if (!source) return KQToast.showError(anchor, '获取发货单详情失败，请刷新页面后重试');
  if (!source.itemInfo) return;
  const item = source.itemInfo.find(({ itemId }) => String(itemId) === step.orderItemId);
  if (item?.processOperationCode === step.operationCode) return take(anchor, step, true);
  showWhatBecame();
  if (!item) return KQToast.showError(anchor, '未查询到操作商品，请刷新页面重试');
  const { processOperationCode: operationCode, processOperationDesc } = item;
  if (!operationCode) return KQToast.showError(anchor, '商品操作码为空，请刷新页面重试');
  const name = processOperationDesc || '继续';
  await confirm(`商品状态已变更，确认${name}操作吗？`, name, () =>
    take(anchor, { ...step, operationCode }, false),
  );
}

import { KQDialog, KQToast } from '@/qelkitplugins_ui';
import type { AllotInGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_in_goods';
import type { EffectContext } from '@/toolkit/page_store';
import { OrderEditAction, type OrderEditKind } from '../../../common/widget/stock_receipt/edit_main';
import { allScansAreIn, batchSubmit } from '../../../common/widget/stock_receipt/edit_main/batch_submit';
import { showPreCheck } from '../../../common/widget/stock_receipt/pre_check/show_pre_check';
import { isSending } from '../../../common/widget/stock_receipt/sending';
import { allotInPreCheckColumns } from './allot_in_columns';
import type { AllotInOutOrder } from './allot_in_out_order';
import { allGoodsForCommit } from './receive_transfer';

type Order = AllotInOutOrder<AllotInGoods>;
type Kind = OrderEditKind<Order>;

/** Asks why other quantities have come than were sent. The clerk commits again afterwards. */
function selectDiffReasons(
  kind: Kind,
  { anchor, state, dispatch }: EffectContext<Order>,
  lines: AllotInGoods[],
) {
  const asking = {
    ...kind,
    initGoodsSegment: allotInPreCheckColumns,
    orderItemIsMatchCheck: (_: Order, line: AllotInGoods) => line.isExplained,
  };
  return showPreCheck(anchor, asking as Kind, state, {
    failedItems: lines,
    orderLines: () => state.goodsList,
    // Also lines that were not scanned: without them on the page their reasons would be lost.
    update: (goodsList) => dispatch(OrderEditAction.insertOrUpdateList({ goodsList })),
  });
}

/** Receives a transfer, as far as each difference is allowed and explained. */
export async function commitReceipt(kind: Kind, context: EffectContext<Order>) {
  if (!(await allScansAreIn(context))) return;
  const { state, anchor } = context;
  if (isSending(context) || kind.checkGoods?.(state, false)) return batchSubmit(kind, context, false);
  const all = allGoodsForCommit(state);
  const unexplained = all.filter(({ isExplained }) => !isExplained);
  if (unexplained.length > 0 && !state.shop.discrepancyConfig) {
    const text = `${unexplained.length}个商品存在实收数量与预计入库数量不等，请重新检查后再入库`;
    return KQDialog.showNormalDialog('提示', text, [{ title: '确定' }]);
  }
  const torn = all.find(({ isSerialItem, difference }) => isSerialItem && difference !== 0);
  if (torn) return KQToast.showError(anchor, `${torn.productName ?? torn.name ?? ''}的唯一码数量不匹配`);
  if (unexplained.length === 0) return batchSubmit(kind, context, false);
  void state.scans.next(() => selectDiffReasons(kind, context, unexplained));
}

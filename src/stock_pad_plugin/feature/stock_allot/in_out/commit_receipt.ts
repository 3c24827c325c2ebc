import { KQDialog, KQLoading, KQToast } from '@/qelkitplugins_ui';
import type { AllotInGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_in_goods';
import { AllotService } from '@/stock_common_plugin/feature/stock_allot/service/allot_service';
import { copyWith, type EffectContext } from '@/toolkit/page_store';
import {
  OrderEditAction,
  type OrderEditKind,
  type StartingOrder,
} from '../../../common/widget/stock_receipt/edit_main';
import { allScansAreIn, batchSubmit } from '../../../common/widget/stock_receipt/edit_main/batch_submit';
import { tellOfOthers } from '../../../common/widget/stock_receipt/edit_main/changed_by_others';
import { showPreCheck } from '../../../common/widget/stock_receipt/pre_check/show_pre_check';
import { keepAsItIs } from '../../../common/widget/stock_receipt/sending';
import { allotInPreCheckColumns } from './allot_in_columns';
import { type AllotInOutOrder, changedRemark } from './allot_in_out_order';
import { linesFor } from './open_transfer';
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

/**
 * Whether the page shows what is on its way. The sender can have taken it back and sent other goods since: as many as
 * the page has would come in, and the rest would be in neither store.
 */
async function showsWhatWasSent(kind: Kind, context: EffectContext<Order>): Promise<boolean> {
  const { anchor, state, dispatch } = context;
  const { bizBillNo, detail } = state;
  const begun = await keepAsItIs(context, () =>
    KQLoading.reading(anchor, async (): Promise<StartingOrder<Order>> => {
      const { outBizBillNo } = await AllotService.allotOrderDetail(bizBillNo ?? '');
      const isSame = !outBizBillNo || outBizBillNo === detail.orderDetail.outBizBillNo;
      return isSame ? {} : kind.requestOrderDetail(state, anchor);
    }),
  );
  // Null once the clerk has left it.
  if (!begun?.detail) return begun !== null;
  const { detail: sent, originalItems = [] } = begun;
  const { receivingGoodsTime } = detail.orderDetail;
  const remark = changedRemark(detail) ?? sent.orderDetail.remark;
  const orderDetail = copyWith(sent.orderDetail, { receivingGoodsTime, remark });
  const now = { ...sent, orderDetail, addMode: detail.addMode };
  dispatch(OrderEditAction.update({ detail: now, originalItems, goodsList: linesFor(now, originalItems) }));
  tellOfOthers(anchor);
  return false;
}

/** Receives a transfer, as far as each difference is allowed and explained. */
export async function commitReceipt(kind: Kind, context: EffectContext<Order>) {
  if (!(await allScansAreIn(context))) return;
  if (!(await showsWhatWasSent(kind, context))) return;
  const { state, anchor } = context;
  if (kind.checkGoods?.(state, false)) return batchSubmit(kind, context, false);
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

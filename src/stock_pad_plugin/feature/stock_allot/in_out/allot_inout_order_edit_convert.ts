/*
 * Describes one direction of a transfer to the shared order edit page: how it opens, draws its
 * header, guards its goods and commits. What differs between sending and receiving comes in
 * through `side`. `requestOrder` reads the shop's last add mode, so the result of `init` has to be
 * in the state before the order is requested. A successful commit stores the add mode under
 * `side.modeKey`, where the next `init` finds it again.
 */
import { ServiceError } from '@/qel_net_plugin';
import { QelPersistencePlugin } from '@/qel_persistence_plugin';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { StockReceiptSubmitTracker } from '@/stock_common_plugin/common/utils/event_tracker/event_tracker';
import type { OrderErrorItems } from '@/stock_common_plugin/feature/stock/model/order_error_items';
import type { AllotInOutGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_in_out_goods';
import { checkStockTotalConstraint } from '../../../common/in_out_edit/check_stock_total_constraint';
import { commitButton } from '../../../common/widget/stock_receipt/edit/bottom_bar_state';
import { countText } from '../../../common/widget/stock_receipt/edit/line_texts';
import type { OrderEditKind } from '../../../common/widget/stock_receipt/edit_main';
import { confirmed } from '../../../common/widget/stock_receipt/popup/confirmed';
import { AllotInOutOrderEditMainAction } from './allot_in_out_effects';
import { buildAllotInOutBasicInfo } from './allot_in_out_header';
import {
  type AllotInOutOrder,
  type AllotInOutOrderInfoState,
  type AllotInOutSide,
  isByScan,
} from './allot_in_out_order';
import { allotInOutReceipt } from './allot_in_out_receipt';
import { allotInOutShop, linesFor, openTransfer, requestOrder } from './open_transfer';

/** Another way to add goods begins anew, if the clerk wants that. */
async function onModifyBasic<Line extends AllotInOutGoods>(
  { detail: before, originalItems }: AllotInOutOrder<Line>,
  detail: AllotInOutOrderInfoState,
  way: string,
) {
  // An empty change lets edits of other header fields pass without a question, while null stands
  // for the clerk's refusal. After a yes the lines are built anew from `originalItems`: fresh
  // copies in list mode, an empty list in scan mode.
  if (before.addMode === detail.addMode) return {};
  const question = `切换${way}方式，对商品的操作记录不会保留, 是否确认切换?`;
  return (await confirmed(question, '切换')) ? { goodsList: linesFor(detail, originalItems) } : null;
}

/** What keeps a transfer from being sent or received as it is. */
export const checkAllotGoods = (lines: readonly AllotInOutGoods[]): string | null =>
  lines.some(({ appAmount }) => appAmount > 0)
    ? checkStockTotalConstraint(lines)
    : '该单据商品出入库总数量不可为0，请调整后重新操作';

/** A refused thing is named by its serial number, too. */
function namingSerialNos(thrown: unknown): never {
  // Changes the messages in place and throws the converted error, so a failed request still fails
  // for the caller. Serial number A1 with the message "x" becomes "A1,x"; items without a serial
  // number keep their message.
  const error = ServiceError.error<OrderErrorItems>(thrown);
  for (const item of error.errorDataInfo?.errorItems ?? [])
    if (item.serialNo) item.errorMsg = `${item.serialNo},${item.errorMsg ?? ''}`;
  throw error;
}

/** Makes the kind of a page on which a transfer is sent, or received. */
export const allotInoutOrderEditConvert = <Line extends AllotInOutGoods>(
  side: AllotInOutSide<Line>,
): OrderEditKind<AllotInOutOrder<Line>> => ({
  bizType: 'stockAllot',
  trackedBizType: side.trackedBizType,
  initState: openTransfer,
  init: () => allotInOutShop(side.modeKey),
  requestOrderDetail: (order) => requestOrder(order, side),
  title: () => `调拨${side.way}`,
  buildBasicInfo: ({ detail }) => buildAllotInOutBasicInfo(detail, side),
  initReceiptView: ({ detail }, change) => allotInOutReceipt(detail, change, side),
  onModifyBasic: (order, detail) => onModifyBasic(order, detail, side.way),
  editActions: ({ detail }) =>
    isByScan(detail)
      ? [{ title: '手动录入商品', action: AllotInOutOrderEditMainAction.onShowInputDialog() }]
      : [],
  emptyTips: ({ detail }) => `请${isByScan(detail) ? '扫码' : ''}添加商品`,
  initGoodsSegment: side.initGoodsSegment,
  bottomBar: ({ goodsList }) => ({
    desc: countText(goodsList, StockNumberConvert.decimalText),
    buttons: [commitButton(`确认${side.way}`)],
  }),
  scanPresenter: side.scanPresenter,
  newLinesOnTop: 'scanned',
  // No line is held back here. `commitReceipt` puts its own test in this place while it asks for
  // reasons.
  orderItemIsMatchCheck: () => true,
  // An empty list gets its own message, as in scan mode before the first scan; the side's check
  // then only sees lists with lines.
  checkGoods: (order) => (order.goodsList.length === 0 ? '单据明细不能为空' : side.checkGoods(order)),
  removal: side.removal,
  onRefused: side.onRefused,
  async createCommitRequest(order) {
    StockReceiptSubmitTracker.markNumber(await side.createCommitRequest(order).catch(namingSerialNos));
    // Reached only once the request has succeeded, so a refused commit leaves the remembered mode
    // alone. The write is not awaited, and the success text does not wait for it.
    void QelPersistencePlugin.setInt(side.modeKey, order.detail.addMode);
    return '提交成功';
  },
});

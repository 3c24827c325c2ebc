/*
 * Answers what happens on an order page: it starts the tracking, takes goods in, switches tabs,
 * edits the header and hands the order to `batchSubmit`. New values go into the order by
 * `OrderEditAction.update`, whose reducer copies them in. Header changes take their turn in
 * `state.scans`, the queue that `batchSubmit` waits for before it sends, so an order does not go
 * up with half of such a change.
 */
import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { RetailScannerChannel } from '@/common_plugin/service/channel/retail_scanner_channel';
import { showAlert } from '@/common_plugin/widget/alert/show_alert';
import { KQNumberInputOverlay } from '@/qelkitplugins_ui';
import { StockReceiptSubmitTracker } from '@/stock_common_plugin/common/utils/event_tracker/event_tracker';
import { SupplyReceiptAddGoodsTracker } from '@/stock_common_plugin/common/utils/event_tracker/supply_receipt_add_goods_track';
import { closePage } from '@/toolkit/page_container';
import { copyWith, type EffectContext, effectTable, Lifecycle } from '@/toolkit/page_store';
import { StockReceiptOrderEditType } from '../../../definition/stock_receipt_order_edit_type';
import { StockReceiptCreate } from '../create';
import { BottomBarEffectAction } from '../edit/bottom_bar_state';
import { ImageDetailPage } from '../image_detail/image_detail_page';
import { isSending } from '../sending';
import { batchSubmit } from './batch_submit';
import type { AnyKind } from './order_edit_kind';
import { type AnyOrder, type GoodsForOrder, OrderEditAction, OrderEditBasicAction } from './order_edit_state';
import { putIntoOrder } from './put_into_order';
import { refreshLists } from './refresh_lists';
import { withSavedLines } from './with_saved_lines';

const { create, copy } = StockReceiptOrderEditType;

/** What every page that edits a stock order does. */
export const orderEditEffects = (kind: AnyKind) =>
  effectTable<AnyOrder>()
    .on(Lifecycle.initState, ({ state: { editType, bizBillNo } }) => {
      // This tracker is one object for all pages, so what an earlier order left in it is set back
      // before goods come in.
      Object.assign(SupplyReceiptAddGoodsTracker, {
        receiptBizType: kind.trackedBizType ?? kind.bizType,
        receiptSubBizType: null,
        receiptAddType: null,
        itemAmount: 1,
      });
      StockReceiptSubmitTracker.create(kind.bizType);
      StockReceiptSubmitTracker.markValue((receipt) => {
        receipt.openTime = Date.now();
        // Any type besides new and copy counts as an edit. The number is told for an edit alone: a
        // copy carries that of the order it was made from.
        receipt.action = editType === create ? 'new' : editType === copy ? 'again' : 'edit';
        receipt.bizBillNo = editType === StockReceiptOrderEditType.edit ? bizBillNo : null;
      });
    })
    // It may be in the list, which the clerk looks at next.
    .on(Lifecycle.deactivate, ({ state }) => {
      if (state.openRequests.size > 0) refreshLists(kind);
    })
    .on(OrderEditAction.insertOrUpdateList, (context, coming) => {
      // With 'scanned', a scanned line comes in on top and a tapped one at the end; with 'all',
      // both come in on top.
      const onTop = kind.newLinesOnTop === 'all' || (kind.newLinesOnTop === 'scanned' && !!coming.isScanned);
      kind.onGoodsIn?.(context, coming);
      insertOrUpdateList(context, coming, onTop);
    })
    .on(OrderEditAction.showSegment, ({ state, dispatch }, segment) => {
      const chosen = kind.segments?.(state)?.find(({ key }) => key === segment);
      // An unknown key, or a tab without lines of its own, gives null, which shows all. Otherwise
      // the ids are fixed at this moment: a line that is counted under "未盘" stays in sight until a
      // tab is chosen again.
      const shown = chosen?.lines ? new Set(chosen.lines.map(({ uniqueId }) => uniqueId)) : null;
      dispatch(OrderEditAction.update({ segment, goods: copyWith(state.goods, { shown }) }));
      state.goods.scrollGroup.jumpTo(0);
    })
    // Another header can bring other lines: scans wait behind it.
    .on(OrderEditBasicAction.onModifyBasic, (context) =>
      context.state.scans.next(() => modifyBasic(kind, context)),
    )
    .on(OrderEditBasicAction.viewAttachment, ({ anchor }, photos) => {
      void ImageDetailPage.showModalPopup(anchor, photos);
    })
    .on(OrderEditAction.leave, async ({ anchor }) => {
      // Whatever other answer comes back leaves the page open with its edits.
      if ((await showAlert(anchor, '确定放弃编辑吗?', ['取消', '确定'])) === '确定') closePage(anchor);
    })
    .on(BottomBarEffectAction.onCommit, (context) => batchSubmit(kind, context, false))
    .on(BottomBarEffectAction.onDraft, (context) => batchSubmit(kind, context, true));

async function modifyBasic(kind: AnyKind, context: EffectContext<AnyOrder>) {
  const { anchor, state, dispatch } = context;
  // The function runs before the popup closes and reads `context.state` anew, so the kind judges
  // the order as it stands then.
  const changes = await StockReceiptCreate.edit(anchor, kind, state, async (detail, popup) => {
    const others = kind.onModifyBasic ? await kind.onModifyBasic(context.state, detail, popup) : {};
    // A null from the kind goes through as it is and keeps the popup open. Otherwise `others` is
    // spread last, so a `detail` that the kind answers with replaces the one from the popup.
    return others && withSavedLines({ detail, ...others });
  });
  if (!changes) return;
  const eventParam = { bizType: kind.trackedBizType ?? kind.bizType };
  void EventTracker.trackEvent('modify_receipt_basic', { eventName: '修改单据基本信息', eventParam });
  dispatch(OrderEditAction.update(changes));
}

function insertOrUpdateList(
  context: EffectContext<AnyOrder>,
  { goodsList, isNonSpec, isScanned, isLate }: GoodsForOrder,
  onTop: boolean,
) {
  // Lines that came in now would be missing from what is going up, so they are refused with a
  // sound.
  if (isSending(context)) return RetailScannerChannel.playVoiceError();
  const { state, dispatch } = context;
  const { goods, secondaryGoods } = state;
  // One tapped line is marked, three tapped together are not, and of three scanned together the
  // last one is.
  const isMarked = isNonSpec && (isScanned || goodsList.length === 1);
  const selected = (isMarked && goodsList[goodsList.length - 1]?.uniqueId) || null;
  const items = putIntoOrder(goods.items, goodsList, { onTop });
  // These lines come without the clerk aiming at their place, so both tables are told before the
  // update below moves anything.
  if (isScanned || isLate) for (const { position } of [goods, secondaryGoods]) position.restWhatMoves();
  // In another tab they could be out of sight.
  dispatch(
    OrderEditAction.update({ segment: null, goods: copyWith(goods, { items, selected, shown: null }) }),
  );
  // Who types on the keypad goes on where he is.
  if (KQNumberInputOverlay.isOpen) return;
  // To the top first; a marked line is then brought into view from there, as it may have come in
  // at the end.
  goods.scrollGroup.jumpTo(0);
  if (selected) goods.position.show(selected);
}

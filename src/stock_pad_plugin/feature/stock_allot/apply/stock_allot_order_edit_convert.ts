/*
 * Joins the parts of the transfer application into one kind of edit page and makes the three pages
 * from it, which differ only in their variant. openAllotOrder works out from the page arguments
 * what is being opened, allotShop loads the store's settings, and requestAllotOrder fills in the
 * saved transfer or a new header. Changes to the header pass through onModifyBasic, and checkGoods
 * names what keeps the lines from being submitted. The variant is captured when the kind is made,
 * so it stays the same for the life of a page.
 */
import { StockAbilityCode } from '@/stock_common_plugin/common/definition/stock_ability_code';
import { MAX_AMOUNT } from '@/stock_common_plugin/common/model/stock_numeric_constraint';
import { StockReceiptSubmitTracker } from '@/stock_common_plugin/common/utils/event_tracker/event_tracker';
import { AllotApplyGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_apply_goods';
import {
  AllotCheckConfig,
  StockAllotStatus,
  StockAllotType,
} from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import type { PageArguments } from '@/toolkit/page_container';
import { copyWith, effectTable, Lifecycle } from '@/toolkit/page_store';
import { StockReceiptOrderEditType } from '../../../common/definition/stock_receipt_order_edit_type';
import { checkStockTotalConstraint } from '../../../common/in_out_edit/check_stock_total_constraint';
import {
  type BottomBarButton,
  commitButton,
  draftButton,
} from '../../../common/widget/stock_receipt/edit/bottom_bar_state';
import { salePriceText } from '../../../common/widget/stock_receipt/edit/line_texts';
import {
  type OrderEditKind,
  type OrderOpening,
  orderEditPage,
  renewStock,
} from '../../../common/widget/stock_receipt/edit_main';
import { fromLibraryByStage } from '../../../common/widget/stock_receipt/goods_select/goods_select_state';
import { confirmed } from '../../../common/widget/stock_receipt/popup/confirmed';
import { type AllotVariant, allotVariants } from '../allot_variants';
import { allotColumns, allotSkuColumns } from './allot_columns';
import { type AllotEditOrder, descText, isInReview, lacksPriceType } from './allot_edit_order';
import { buildBasicInfo, missingOf, newAllotOrder } from './allot_header';
import { allotReceipt } from './allot_receipt';
import { AllotScanPresenter } from './allot_scan_presenter';
import { type AllotShop, allotShop } from './allot_shop';
import { queryAllotStock, requestAllotOrder } from './request_allot_order';
import { submitAllotOrder } from './submit_allot_order';

const MAX_LINES = 500;

/** The number of a saved transfer, or the header of a new one. */
function openAllotOrder(
  args: PageArguments,
  variant: AllotVariant,
  shop?: AllotShop,
): OrderOpening<AllotOrder> {
  const { create, edit, copy } = StockReceiptOrderEditType;
  const { orderDetail, orderRenew } = args;
  const detail = orderDetail instanceof AllotOrder ? orderDetail : null;
  // The number in the arguments wins over that of the passed header. One that is empty or missing
  // in both places makes this a new transfer, even if orderRenew is set.
  const bizBillNo = args.bizBillNo || detail?.bizBillNo;
  // Without a shop the header stays empty; requestAllotOrder sees that neither store is set and
  // then makes a proper one. A header that was passed in is kept as it is.
  return {
    editType: bizBillNo ? (orderRenew === true ? copy : edit) : create,
    bizBillNo: bizBillNo ? String(bizBillNo) : null,
    detail: detail ?? (shop ? newAllotOrder(shop, variant) : new AllotOrder()),
  };
}

function buttonsOf(order: AllotEditOrder): BottomBarButton[] {
  const { detail, shop } = order;
  // Review comes first: what was already handed in can only be saved, not stored as a draft. A
  // rejected one can be submitted again, also without a draft.
  if (isInReview(order)) return [commitButton('保存')];
  if (detail.status === StockAllotStatus.rejected) return [commitButton()];
  // Both are needed for the goods to leave on submitting: no confirmation of outgoing transfers
  // and no check of the application. If either is on, the button promises only the submission.
  const isSentAtOnce = !shop.shopConfig.transferOutNeedConfirm && shop.checkType === AllotCheckConfig.close;
  return [commitButton(isSentAtOnce ? '提交并出库' : '提交'), draftButton];
}

/** The goods of the order are those of its sender: with others they begin anew, if the clerk wants that. */
async function onModifyBasic({ detail: before, shop }: AllotEditOrder, detail: AllotOrder) {
  // What the popup shows while quick transfers are off.
  const shown = shop.canInnerAllot ? detail : copyWith(detail, { businessType: StockAllotType.between });
  // With the same two stores the lines stay, as their stock and prices were queried for exactly
  // this pair. Changing the remark or the date therefore asks nothing.
  if (before.fromLpnId === detail.fromLpnId && before.toLpnId === detail.toLpnId) return { detail: shown };
  const question = '切换仓库，未保存的商品数据将不再保留，是否确定切换？';
  // A refusal returns null rather than a header, so neither the new stores nor the emptied list
  // are handed on.
  return (await confirmed(question, '切换')) ? { detail: shown, goodsList: [] } : null;
}

function checkGoods({ detail, goodsList, editType }: AllotEditOrder) {
  if (goodsList.length === 0) return '单据明细不能为空';
  // 500 lines pass and 501 are refused.
  if (goodsList.length > MAX_LINES) return `单据提交最多${MAX_LINES}个sku`;
  // What a saved one lacks may be locked by now.
  const missing = editType === StockReceiptOrderEditType.edit ? null : missingOf(detail);
  // A gap in the header is named before the totals are checked, so the clerk sees one message at a
  // time.
  return missing ?? checkStockTotalConstraint(goodsList);
}

/** Makes the kind of a page on which a transfer is applied for. */
export const stockAllotOrderEditConvert = (variant: AllotVariant): OrderEditKind<AllotEditOrder> => ({
  bizType: 'stockAllot',
  // The shop is optional here, as openAllotOrder can do without it.
  initState: (args, shop) => openAllotOrder(args, variant, shop),
  init: allotShop,
  requestOrderDetail: (order, anchor) => requestAllotOrder(order, anchor, variant),
  title: ({ editType }) =>
    editType === StockReceiptOrderEditType.edit ? variant.editTitle : variant.newTitle,
  buildBasicInfo: ({ detail, shop }) => buildBasicInfo(detail, shop, variant),
  initReceiptView: (order, change) => allotReceipt(order, change, variant),
  onModifyBasic,
  initGoodsSegment: allotColumns,
  bottomBar: (order) => ({ desc: descText(order), buttons: buttonsOf(order) }),
  scanPresenter: AllotScanPresenter,
  newLinesOnTop: 'scanned',
  // An amount of 0 doesn't match, while MAX_AMOUNT itself does. Scans stop at the same bound, so
  // they can't push a line beyond it.
  orderItemIsMatchCheck: (_, { applyNum }) => applyNum > 0 && applyNum <= MAX_AMOUNT,
  checkGoods,
  removal: { last: '至少保留一条商品明细' },
  onRefused: renewStock,
  createCommitRequest: submitAllotOrder,

  abilityCode: StockAbilityCode.stockAllot,
  lineModel: AllotApplyGoods,
  // Sender first, then receiver; either is null while it isn't chosen.
  warehouseIds: ({ detail }) => [detail.fromLpnId, detail.toLpnId],
  queryLineStock: ({ detail }, skuIds) => queryAllotStock(detail, skuIds),
  picker: (order) => ({
    // The missing price type is named first, since it holds for all goods alike. After that, goods
    // without stock are refused unless the shop allows asking for them; an unknown stockNum counts
    // as 0.
    unavailableText: ({ stockNum }) =>
      lacksPriceType(order) ??
      (order.shop.canAllotNoStock || (stockNum ?? 0) > 0 ? null : '库存不足，不可选择'),
    createGoodsRequest: fromLibraryByStage,
  }),
  getMaxValue: () => MAX_AMOUNT,
  convertSkuHeaderItem: allotSkuColumns,
  skuSubText: salePriceText,
  skuDesc: descText,
});

/**
 * A copy is submitted like any new transfer, so only this mark tells them apart in the tracking.
 * Other edit types leave the receipt unmarked.
 */
const trackingEffects = effectTable<AllotEditOrder>().on(Lifecycle.initState, ({ state: { editType } }) => {
  if (editType !== StockReceiptOrderEditType.copy) return;
  StockReceiptSubmitTracker.markValue((receipt) =>
    Object.assign(receipt, { action: 'new', isCopyReceipt: true }),
  );
});

/**
 * Each call makes a kind of its own, while the tracking effects are shared by the pages.
 */
const editPage = (variant: AllotVariant) =>
  orderEditPage(stockAllotOrderEditConvert(variant), trackingEffects);

export const StockAllotOrderEditMainPage = editPage(allotVariants.apply);
export const StockAllotSendOrderEditMainPage = editPage(allotVariants.send);
export const StockAllotAcceptOrderEditMainPage = editPage(allotVariants.accept);

/*
 * Tells the shared order editor how a loss report is opened, shown, priced and submitted. Opening
 * either resumes a local draft from draftsOfNew or requests the saved order, and the lines of both
 * then go through withTodaysStock. Goods added later get their retail prices from bringPrices,
 * which nothing here waits for. Drafts are keyed by order.scans: the page's effects put them in,
 * this code resumes them, and a successful submission takes them out again.
 */
import { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { StockPermUtils } from '@/stock_common_plugin/common/utils/stock_perm_utils';
import { StockOutOrderDetailModel } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_detail_model';
import { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import {
  LOSS_OUT_API,
  StockOtherOutService,
} from '@/stock_common_plugin/feature/other_out/service/other_out_service';
import { StockReceiptOrderEditType } from '../../common/definition/stock_receipt_order_edit_type';
import { ErrorMarks } from '../../common/in_out_edit/error_marks';
import { inOutSummary, retailTotalColumn, unitColumn } from '../../common/in_out_edit/in_out_columns';
import { openInOutOrder } from '../../common/in_out_edit/in_out_header';
import { type InOutOrder, queryInOutShop } from '../../common/in_out_edit/in_out_order';
import { inOutOrderKind } from '../../common/in_out_edit/in_out_order_kind';
import { requestSavedOrder, savedOutOrder } from '../../common/in_out_edit/request_saved_order';
import { saveInOutOrder } from '../../common/in_out_edit/save_in_out_order';
import { commitButton, draftButton } from '../../common/widget/stock_receipt/edit/bottom_bar_state';
import { removeColumn } from '../../common/widget/stock_receipt/edit/cells';
import { countText } from '../../common/widget/stock_receipt/edit/line_texts';
import {
  StockReceiptEditBasicInfoBuilder as Builder,
  type OrderEditKind,
  renewStock,
} from '../../common/widget/stock_receipt/edit_main';
import { fromLibrary } from '../../common/widget/stock_receipt/goods_select/goods_select_state';
import type { LossDraft } from './loss_draft';
import { amountColumn, goodsColumn, priceColumn, stockColumn, stockText } from './loss_out_cells';
import { lossOutReceipt } from './loss_out_receipt';
import { lossOutRules } from './loss_out_rules';
import { LossOutScanPresenter } from './loss_out_scan_presenter';
import { bringPrices, withTodaysStock } from './loss_stock';

type Line = StockOutOrderGoods;
export type LossOrder = InOutOrder<Line>;

/** Of reports that the server doesn't have yet, by what stays the same object however an order changes. */
export const draftsOfNew = new WeakMap<LossOrder['scans'], LossDraft>();

/**
 * A function and not a constant, so that each new report gets its own opening time and its own
 * photo array. customType and customTypeName belong together: the name is what the basic info
 * shows, so whoever changes one must change the other, as the receipt does.
 */
const newLoss = () =>
  new StockOutOrderDetailModel({
    businessTime: Date.now(),
    customType: 201,
    customTypeName: '质量问题',
    attachmentPhotos: [],
  });

/** Goods that were spoiled, broken or lost. */
export const LossOutOrderEditConvert: OrderEditKind<LossOrder> = {
  ...inOutOrderKind({
    rules: lossOutRules,
    saved: savedOutOrder,
    DetailModel: StockOutOrderDetailModel,
    bizType: StockOrderBizType.lossOut,
    receiptBiz: 'lossOut',
    receiptName: '报损单',
  }),
  trackedBizType: 'orderOut',
  lineModel: StockOutOrderGoods,
  scanPresenter: LossOutScanPresenter,
  initState: ({ bizBillNo }) =>
    openInOutOrder(StockOutOrderDetailModel, { bizBillNo, orderDetail: newLoss() }),
  init: () => queryInOutShop(({ lossOutCheck }) => lossOutCheck),

  async requestOrderDetail(order, anchor) {
    // The page registers a draft only where the order is not opened for editing, so a missing
    // entry leads to the request for a saved order.
    const draft = draftsOfNew.get(order.scans);
    const start = draft ? await draft.resume(anchor) : await requestSavedOrder(order, savedOutOrder);
    // With nothing to start from, the result is an empty object and no stock is queried. Otherwise
    // goodsList must follow the spread, so that the refreshed list replaces the one in start. A
    // missing list counts as an empty one. withTodaysStock changes the lines in place and sets
    // their price to null where the stock answer has none.
    return start ? { ...start, goodsList: await withTodaysStock(start.goodsList ?? []) } : {};
  },

  title({ editType }) {
    // Without the new supply chain the title is the same for new and edited reports, so this test
    // has to come before the one for editType.
    if (!StockPermUtils.isNewSupplyChain) return '商品报损';
    return editType === StockReceiptOrderEditType.edit ? '编辑库存报损单' : '新建报损单';
  },
  buildBasicInfo: ({ detail }) => [
    Builder.businessTime('报损日期', detail.businessTime),
    { label: '报损原因', value: detail.customTypeName ?? '-' },
    Builder.attachment('报损凭证', detail.attachmentPhotos),
    Builder.remark(detail.remark),
  ],
  initReceiptView: ({ detail }, change) => lossOutReceipt(detail, change),

  /** Where lines are mended, what they cost together stands in place of their price. */
  initGoodsSegment: (order) => [
    goodsColumn,
    amountColumn(order, new ErrorMarks(true)),
    stockColumn,
    order.goods.showError ? retailTotalColumn : priceColumn,
    removeColumn,
  ],
  convertSkuHeaderItem: (order) => [amountColumn(order, null), unitColumn, stockColumn],
  skuSubText: undefined,
  skuDesc: (_, lines) => countText(lines),
  // One line without a retail price is enough for the notice, since null and the empty string are
  // both falsy. The text '0.00' is truthy and counts as a known price. An empty list has no line
  // that fails the test, so it shows no notice.
  bottomBar: ({ goodsList, shop }) => ({
    desc: inOutSummary(goodsList),
    noticeDesc: goodsList.every(({ salePriceStr }) => salePriceStr)
      ? null
      : '(部分商品无法获取零售价，合计会存在少许误差)',
    buttons: [commitButton(shop.needCheck ? '提交审核' : '完成报损'), draftButton],
  }),

  // For goods without specs, prices are asked only for SKUs that the order doesn't hold yet: with
  // A in the order and A and B coming in, the request is for B alone. It depends on the state as
  // it is before the new lines join it, because a SKU found there is skipped.
  onGoodsIn(context, { goodsList, isNonSpec }) {
    const known = new Set(context.state.goodsList.map(({ skuId }) => skuId));
    // One that is counted once more has its price, or will get it. Copies from a panel can be older than that.
    const unpriced = isNonSpec ? goodsList.filter(({ skuId }) => !known.has(skuId)) : goodsList;
    // Left to run by itself, so adding goods isn't held up. bringPrices returns at once for an
    // empty list, and a failed price query counts there as no prices found.
    void bringPrices(context, unpriced);
  },
  // The three members share the order they are made for: createGoodsRequest prepares its
  // tileStock, and stockText reads from it.
  picker: (order) => ({
    async createGoodsRequest(request) {
      const found = await fromLibrary(request);
      // Must be awaited before the goods are returned, or the picker could ask for the stock of a
      // tile that isn't prepared yet. A result without items is prepared as an empty list.
      await order.tileStock.prepareForSale(order, found.items ?? []);
      return found;
    },
    // Goods without specs show what tileStock knows of their first SKU. Goods with specs, or
    // without a SKU, fall back on the stock figure that came with them.
    stockText: ({ isNonSpec, skus, stockNum }) =>
      isNonSpec && skus?.[0]
        ? stockText(order.tileStock.known(order, skus[0].skuId))
        : StockNumberConvert.toAmountStr(stockNum),
    // The first reason that applies wins: a serial item with a stock of 0 is reported as out of
    // stock, not as a serial item. A missing stock figure counts as 0. Null means that the goods
    // can be chosen.
    unavailableText({ stockNum, isSerialItem, isLotCodeItem }) {
      if ((stockNum ?? 0) <= 0) return '库存不足，无法报损';
      if (isSerialItem) return '唯一码商品，无法报损';
      return isLotCodeItem ? '批号商品，无法报损' : null;
    },
  }),

  onRefused: renewStock,
  createCommitRequest: (order, isDraft) =>
    saveInOutOrder(order, isDraft, {
      bizType: StockOrderBizType.lossOut,
      // The draft goes only after the server call has succeeded. If that call throws, the lines
      // below it don't run, and both the draft and its entry remain for another try.
      async createOrder(request) {
        await StockOtherOutService.createOrder(request, { api: LOSS_OUT_API });
        // Nobody waits for it: the report is booked, whatever becomes of its draft.
        void draftsOfNew.get(order.scans)?.remove();
        // Without this, keepDraft would still find the draft when the page is disposed and would
        // store the booked report again. The entry must be read for remove() before it is deleted.
        draftsOfNew.delete(order.scans);
      },
      ...savedOutOrder,
    }),
};

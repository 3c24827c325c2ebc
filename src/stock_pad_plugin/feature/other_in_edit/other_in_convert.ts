/*
 * Defines how an other stock-in order is edited: its columns, its checks and how it is saved. The
 * shared kind from inOutOrderKind comes first and the members after it add to it or replace its
 * own. checkDates serves three times, for the mark on a single line, for chosen goods and for the
 * whole order. On the whole order the dates come before the total, and a draft skips only the
 * dates.
 */
import { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import { StockInOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_in_order_goods';
import { StockInOrderDetailModel } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_detail_model';
import { StockOtherInService } from '@/stock_common_plugin/feature/other_in/service/other_in_service';
import { checkStockTotalConstraint } from '../../common/in_out_edit/check_stock_total_constraint';
import { ErrorMarks } from '../../common/in_out_edit/error_marks';
import { goodsColumn, retailTotalColumn, unitColumn } from '../../common/in_out_edit/in_out_columns';
import { type InOutOrder, queryInOutShop } from '../../common/in_out_edit/in_out_order';
import { inOutOrderKind } from '../../common/in_out_edit/in_out_order_kind';
import { savedInOrder } from '../../common/in_out_edit/request_saved_order';
import { saveInOutOrder } from '../../common/in_out_edit/save_in_out_order';
import type { OrderEditKind } from '../../common/widget/stock_receipt/edit_main';
import { checkDates } from './check_goods';
import { OtherInCells } from './other_in_cells';
import { otherInRules } from './other_in_rules';
import { StockScanPresenter } from './stock_scan_presenter';

/** An order into stock for a reason of the shop's own: goods that turn up, or come back. */
export const OtherInConvert: OrderEditKind<InOutOrder<StockInOrderGoods>> = {
  ...inOutOrderKind({
    rules: otherInRules,
    saved: savedInOrder,
    DetailModel: StockInOrderDetailModel,
    bizType: StockOrderBizType.overFlowIn,
    receiptBiz: 'orderIn',
    receiptName: '其他入库单',
  }),
  lineModel: StockInOrderGoods,
  scanPresenter: StockScanPresenter,
  // Runs before there are columns to draw: initGoodsSegment reads order.shop.
  init: () => queryInOutShop(({ consumerInCheck }) => consumerInCheck),

  // Here the shop decides about the lot column, as the table holds lines with and without lots.
  // The goods column checks each line as a list of one, so a line is marked by the same rule that
  // stops the commit.
  initGoodsSegment(order) {
    const cells = new OtherInCells(otherInRules, order, new ErrorMarks(false));
    // The dates can be seen without a scroll.
    return [
      goodsColumn((line: StockInOrderGoods) => checkDates([line])),
      ...(order.shop.lotSupport ? [{ title: '批号', width: 150, cell: cells.lotCodeCell }] : []),
      { title: '入库数量', width: 178, cell: cells.goodsAmountCell },
      { title: '生产日期', width: 156, cell: cells.productionDateCell },
      { title: '过期日期', width: 156, cell: cells.expiryDateCell },
      retailTotalColumn,
      { title: '操作', fixed: 'right', width: 60, cell: cells.removeCell },
    ];
  },

  // This table is about one product, so the product itself decides about the lot column and the
  // shop is not asked. The cells get no error marks here.
  convertSkuHeaderItem(order, { isLotCodeItem }) {
    const cells = new OtherInCells(otherInRules, order, null);
    return [
      ...(isLotCodeItem ? [{ title: '批号', width: 150, cell: cells.lotCodeCell }] : []),
      { title: '入库数量', width: 178, cell: cells.goodsAmountCell },
      { title: '生产日期', width: 156, cell: cells.productionDateCell },
      { title: '过期日期', width: 156, cell: cells.expiryDateCell },
      unitColumn,
    ];
  },

  checkSkus: checkDates,
  /** A draft may still lack its dates. */
  checkGoods: ({ goodsList }, isDraft) =>
    (isDraft ? null : checkDates(goodsList)) ?? checkStockTotalConstraint(goodsList),

  // The saved-order functions are those that inOutOrderKind was given above, so loading and saving
  // go by the same set. They are spread last and would win over a member of the same name.
  createCommitRequest: (order, isDraft) =>
    saveInOutOrder(order, isDraft, {
      bizType: StockOrderBizType.overFlowIn,
      createOrder: StockOtherInService.createOrder,
      ...savedInOrder,
    }),
};

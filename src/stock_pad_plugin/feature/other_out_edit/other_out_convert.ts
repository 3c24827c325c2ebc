/*
 * Defines how an order of goods going out is edited, from loading the shop to saving. The shared
 * in-out kind supplies the common behaviour, and the members here add the columns, the picker, the
 * scanner and the reaction to a refusal. Both tables build their cells from otherOutRules, so an
 * amount follows the same rules in the order and in the popup for kinds. savedOutOrder is used for
 * loading as well as saving, which keeps the two in step.
 */
import type { GoodsColumn } from '@/common_plugin/widget/goods_grid';
import { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { StockOutOrderDetailModel } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_detail_model';
import { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import { StockOtherOutService } from '@/stock_common_plugin/feature/other_out/service/other_out_service';
import { ErrorMarks } from '../../common/in_out_edit/error_marks';
import { InOutCells } from '../../common/in_out_edit/in_out_cells';
import { goodsColumn, retailTotalColumn, unitColumn } from '../../common/in_out_edit/in_out_columns';
import { type InOutOrder, queryInOutShop } from '../../common/in_out_edit/in_out_order';
import { inOutOrderKind } from '../../common/in_out_edit/in_out_order_kind';
import { renewLots } from '../../common/in_out_edit/renew_lots';
import { savedOutOrder } from '../../common/in_out_edit/request_saved_order';
import { saveInOutOrder } from '../../common/in_out_edit/save_in_out_order';
import { type OrderEditKind, renewStock } from '../../common/widget/stock_receipt/edit_main';
import { otherOutRules } from './other_out_rules';
import { StockScanPresenter } from './stock_scan_presenter';

type Line = StockOutOrderGoods;

const { removeTailingZero } = StockNumberConvert;

/** Of a line with lots, what is left of each. */
export function stockNumCell({ appLotCodes, appStockInfo, isLotCodeItem }: Line): string | string[] {
  // Empty text where the stock is not known, which is not the same as '0'.
  const ofGoods = removeTailingZero(appStockInfo?.inSaleStockStr ?? '');
  if (!isLotCodeItem || appLotCodes.length === 0) return ofGoods;
  // One entry per lot, in the order of the lots. Two lots, the first with '3' left and the second
  // with no figure, give '3' and '-'. A lone lot without a figure shows the stock of the goods
  // instead, since nothing has to be divided.
  return appLotCodes.map(({ lotCode, surplusNumStr }) => {
    if (lotCode && surplusNumStr) return removeTailingZero(surplusNumStr);
    return appLotCodes.length === 1 ? ofGoods : '-';
  });
}

const stockColumn = { title: '可用库存', width: 120, cell: stockNumCell } satisfies GoodsColumn<Line>;

/** An order out of stock for a reason of the shop's own: goods that were used, given away or sent as a sample. */
export const OtherOutConvert: OrderEditKind<InOutOrder<Line>> = {
  ...inOutOrderKind({
    rules: otherOutRules,
    saved: savedOutOrder,
    DetailModel: StockOutOrderDetailModel,
    bizType: StockOrderBizType.goodsOut,
    receiptBiz: 'orderOut',
    receiptName: '其他出库',
  }),
  lineModel: StockOutOrderGoods,
  scanPresenter: StockScanPresenter,
  init: () => queryInOutShop(({ consumerOutCheck }) => consumerOutCheck),

  initGoodsSegment(order) {
    // The cells of the order table get error marks, while those of the popup below get null.
    const cells = new InOutCells(otherOutRules, order, new ErrorMarks(true));
    // All of it stands side by side on a tablet.
    return [
      { ...goodsColumn(), width: 176 },
      ...(order.shop.lotSupport ? [{ title: '批号', width: 150, cell: cells.lotCodeCell }] : []),
      { title: '出库数量', width: 178, cell: cells.goodsAmountCell },
      { ...stockColumn, width: 90 },
      { ...retailTotalColumn, width: 100 },
      { title: '操作', fixed: 'right', width: 60, cell: cells.removeCell },
    ];
  },

  convertSkuHeaderItem(order, { isLotCodeItem }) {
    const cells = new InOutCells(otherOutRules, order, null);
    // Here the goods decides on the lot column, and not the shop as in the order table.
    return [
      ...(isLotCodeItem ? [{ title: '批号', width: 168, cell: cells.lotCodeCell }] : []),
      { title: '出库数量', width: 178, cell: cells.goodsAmountCell },
      unitColumn,
      stockColumn,
    ];
  },

  picker: () => ({
    // Null means that the goods can be picked. An unknown stock counts as 0 and blocks it, as a
    // negative one does, while 0.5 is enough.
    unavailableText: ({ stockNum }) => ((stockNum ?? 0) > 0 ? null : '库存不足，无法出库'),
  }),

  // Stock and lots are fetched anew side by side, so that the lines show current figures after a
  // refusal. If either fails, the whole promise rejects.
  onRefused: (context) =>
    Promise.all([renewStock(context), renewLots(context, context.state.shop.warehouseId)]),
  // savedOutOrder is spread last, so a member of the same name in it would replace bizType or
  // createOrder.
  createCommitRequest: (order, isDraft) =>
    saveInOutOrder(order, isDraft, {
      bizType: StockOrderBizType.goodsOut,
      createOrder: StockOtherOutService.createOrder,
      ...savedOutOrder,
    }),
};

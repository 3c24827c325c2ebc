/*
 * Builds the shared part of an editor definition for orders into and out of stock. The caller
 * passes `rules` for quantities, lots and wording, and `saved` for loading and comparing orders,
 * and the members hand their work to the helpers beside this one. An order is opened by
 * `initState`, filled from the server by `requestOrderDetail`, and compared with its saved lines
 * by `lineChanges`. Saving is not among these members, and since the result is checked against a
 * `Partial` of the kind, the rest has to be added where it is used.
 */
import type { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import type { SupplyReceiptBiz } from '@/stock_common_plugin/common/definition/receipt';
import { StockAbilityCode } from '@/stock_common_plugin/common/definition/stock_ability_code';
import type { StockInOutOrderDetailModel } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_detail_model';
import type { StockInOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_goods';
import { StockReceiptOrderEditType } from '../definition/stock_receipt_order_edit_type';
import { commitButton, draftButton } from '../widget/stock_receipt/edit/bottom_bar_state';
import type { OrderEditKind } from '../widget/stock_receipt/edit_main';
import { InOutCells } from './in_out_cells';
import { inOutSummary } from './in_out_columns';
import { inOutBasicInfo, openInOutOrder } from './in_out_header';
import type { InOutOrder } from './in_out_order';
import { inOutReceipt } from './in_out_receipt';
import type { InOutRules } from './in_out_rules';
import { querySavedTotals, requestSavedOrder, type SavedInOutOrder } from './request_saved_order';

interface Options<Line extends StockInOutOrderGoods> {
  rules: InOutRules<Line>;
  saved: SavedInOutOrder<Line>;
  DetailModel: new (values: { businessTime: number }) => StockInOutOrderDetailModel;
  /**
   * Picks the reasons offered in the header popup; `receiptBiz` is a separate value, and that one
   * becomes the `bizType` of the kind itself.
   */
  bizType: StockOrderBizType;
  receiptBiz: SupplyReceiptBiz;
  /** What the popup with the header calls the order; the page says "其他出库单". */
  receiptName: string;
}

/** What all orders into and out of stock for a reason of the shop's own have in common. */
export const inOutOrderKind = <Line extends StockInOutOrderGoods>({
  rules,
  saved,
  DetailModel,
  bizType,
  receiptBiz,
  receiptName,
}: Options<Line>) =>
  ({
    bizType: receiptBiz,
    abilityCode: StockAbilityCode.stockManageAbility,
    initState: (args) => openInOutOrder(DetailModel, args),
    requestOrderDetail: (order) => requestSavedOrder(order, saved),
    // The arguments swap places: the editor gives the old lines first, but the diff takes the
    // current ones first. Passed straight through, additions would look like removals.
    lineChanges: (before, now) => saved.diffOrderItemsForSubmit(now, before),
    savedTotals: (order) => querySavedTotals(order, saved),
    // For the way "出库" this gives "编辑其他出库单" when a saved order is edited, and "新建其他出库单" for any
    // other edit type.
    title: ({ editType }) =>
      `${editType === StockReceiptOrderEditType.edit ? '编辑' : '新建'}其他${rules.way}单`,
    buildBasicInfo: ({ detail }) => inOutBasicInfo(detail, rules.way),
    initReceiptView: (order, change) =>
      inOutReceipt(order, change, { name: receiptName, way: rules.way, bizType }),
    skuSubText: ({ salePriceStr }) => `零售价：${salePriceStr ?? '-'}元`,
    bottomBar: ({ goodsList, shop }) => ({
      desc: inOutSummary(goodsList),
      buttons: [commitButton(shop.needCheck ? '提交审核' : `确定${rules.way}`), draftButton],
    }),
    // A null lot asks for the limit of the line as a whole, in thousandths.
    getMaxValue: (_, line) => rules.maxOf(line, null),
    /** Goods in lots ask for them at once. */
    onSpuSelect: (order, anchor, line, row) =>
      line.isLotCodeItem && line.appLotCodes.length === 0
        ? new InOutCells(rules, order, null).chooseLots(anchor, line, row)
        : null,
    /** Each of its lots must have a quantity, or else the line itself. */
    orderItemIsMatchCheck: (_, { isLotCodeItem, appLotCodes, appAmount }) =>
      isLotCodeItem
        ? appLotCodes.length > 0 && appLotCodes.every(({ appLotCodeAmount }) => appLotCodeAmount > 0)
        : appAmount > 0,
  }) satisfies Partial<OrderEditKind<InOutOrder<Line>>>;

/*
 * Describes purchase-in orders to the shared order editor: how they open, which lines they have,
 * what they show and how they are saved. Much depends on whether the order is related to a
 * purchase order. A related one gets its lines from requestOrderGoods and has no page for choosing
 * goods, while a free one names a vendor and lets the clerk pick. Changes to the header go through
 * onModifyBasic, which decides whether the lines have to be loaded again.
 */
import { KQLoading } from '@/qelkitplugins_ui';
import { StockAbilityCode } from '@/stock_common_plugin/common/definition/stock_ability_code';
import { MAX_AMOUNT } from '@/stock_common_plugin/common/model/stock_numeric_constraint';
import { PurchaseInOrderDetailModel } from '@/stock_common_plugin/feature/purchase_in/model/purchase_in_order';
import { PurchaseInOrderGoods } from '@/stock_common_plugin/feature/purchase_in/model/purchase_in_order_goods';
import { changedPurchaseLines } from '@/stock_common_plugin/feature/purchase_in/service/purchase_in_changes';
import { GoodsSkuService } from '@/stock_common_plugin/feature/select_goods/service/select_goods_service';
import { StockReceiptOrderEditType } from '../../common/definition/stock_receipt_order_edit_type';
import { openInOutOrder } from '../../common/in_out_edit/in_out_header';
import { commitButton, draftButton } from '../../common/widget/stock_receipt/edit/bottom_bar_state';
import {
  StockReceiptEditBasicInfoBuilder as Builder,
  type OrderEditKind,
} from '../../common/widget/stock_receipt/edit_main';
import { checkGoods, orderItemIsMatchCheck } from './check_goods';
import { purchaseInColumns, skuColumns } from './purchase_in_columns';
import { isRelatedOrder, type PurchaseInOrder, queryPurchaseInShop } from './purchase_in_order';
import { purchaseInSummary } from './purchase_in_price';
import { purchaseInReceipt } from './purchase_in_receipt';
import { requestOrderGoods } from './request_order_goods';
import { savePurchaseIn } from './save_purchase_in';
import { StockScanPresenter } from './stock_scan_presenter';

/** An order of goods that come from a vendor, chosen freely or as a purchase order says. */
export const PurchaseInConvert: OrderEditKind<PurchaseInOrder> = {
  bizType: 'purchaseStorage',
  abilityCode: StockAbilityCode.purchaseIndependentAbility,
  lineModel: PurchaseInOrderGoods,
  scanPresenter: StockScanPresenter,

  initState(args) {
    const opening = openInOutOrder(PurchaseInOrderDetailModel, args);
    // A number already in the detail wins over the one in the arguments. An empty argument becomes
    // null, not empty text.
    opening.detail.sourceOrderNo ??= args.sourceOrderNo ? String(args.sourceOrderNo) : null;
    return opening;
  },
  init: queryPurchaseInShop,
  requestOrderDetail: ({ bizBillNo, detail, shop }) => requestOrderGoods(bizBillNo, detail, shop),

  title: ({ editType }) => `${editType === StockReceiptOrderEditType.edit ? '编辑' : '新建'}采购入库单`,
  buildBasicInfo: ({ detail }) => [
    isRelatedOrder({ detail })
      ? { label: '关联采购订单', value: detail.sourceOrderNo ?? '-' }
      : { label: '供应商', value: detail.vendorName ?? '-' },
    Builder.businessTime('入库日期', detail.businessTime),
    Builder.remark(detail.remark),
    Builder.attachment('入库凭证', detail.attachmentPhotos),
  ],
  initReceiptView: purchaseInReceipt,
  /** Only another purchase order, or its draft, brings other lines. */
  async onModifyBasic(order, detail, anchor) {
    const { bizBillNo, parentOrderNo } = detail;
    // Both numbers count: the same purchase with a draft in place of none has other lines. A new
    // remark or date alone returns an empty change and keeps what the clerk has entered.
    const isSame = bizBillNo === order.detail.bizBillNo && parentOrderNo === order.detail.parentOrderNo;
    if (isSame) return {};
    return KQLoading.reading(anchor, () => requestOrderGoods(bizBillNo, detail, order.shop));
  },

  // The lines of a related order come from its purchase order, so there is nothing to choose
  // freely.
  showSelectPage: (order) => !isRelatedOrder(order),
  picker: () => ({
    unavailableText({ isLotCodeItem, isSerialItem }) {
      if (isLotCodeItem) return '暂不支持批号商品';
      return isSerialItem ? '暂不支持唯一码商品' : null;
    },
  }),
  /** Whoever doesn't say whether the shelf life of goods is watched doesn't tell their units, either. */
  async completeLines(_, lines) {
    // What is counted already keeps the unit and the price that the clerk has seen there.
    for (const line of lines.filter((one) => one.isShelfLifeWarning === null && one.appAmount === 0)) {
      // The goods are completed before the defaults are set, and appStockInfo is read after the
      // wait, so unit and price start from the completed line. Lines are done one after another,
      // and an error leaves the later ones as they were.
      await GoodsSkuService.repairGoodsInfo(line);
      line.setupDefaultMultiUnitValue();
      line.setupPurchasePriceDefaultValue(line.appStockInfo);
    }
  },
  // Goods coming in are not bounded by the stock there is, so the limit is the general one that
  // checkGoods also applies to appAmount.
  getMaxValue: () => MAX_AMOUNT,
  // The second flag marks lines that are being mended, for which the production date moves ahead
  // of the prices.
  initGoodsSegment: (order) => purchaseInColumns(isRelatedOrder(order), !!order.amongOthers),
  convertSkuHeaderItem: () => skuColumns,
  skuSubText: ({ salePriceStr }) => `零售价：${salePriceStr ?? '-'}元`,
  // The shop's need for a check changes the words on the commit button here; saving a draft is
  // offered in both cases.
  bottomBar: ({ goodsList, shop }) => ({
    desc: purchaseInSummary(goodsList),
    buttons: [commitButton(shop.needCheck ? '提交审核' : '确定入库'), draftButton],
  }),

  orderItemIsMatchCheck: (_, line) => orderItemIsMatchCheck(line),
  checkGoods: ({ goodsList }) => checkGoods(goodsList),
  lineChanges: changedPurchaseLines,
  createCommitRequest: savePurchaseIn,
};

/*
 * Describes the return receipt to the shared editor: how its state begins, how it is loaded,
 * drawn, checked and saved. The state starts from the page's arguments alone; the loaded order
 * then fills in the details and lines. Before a commit each line has to be split fully into good
 * and damaged. Changes are worked out against the saved lines.
 */
import { SaleReturnInOrderDiffUtil } from '@/stock_common_plugin/feature/sale_return_in/model/sale_return_in_order_diff';
import { StockReceiptOrderEditType } from '../../common/definition/stock_receipt_order_edit_type';
import { queryInOutShop } from '../../common/in_out_edit/in_out_order';
import { commitButton, draftButton } from '../../common/widget/stock_receipt/edit/bottom_bar_state';
import { countText } from '../../common/widget/stock_receipt/edit/line_texts';
import {
  StockReceiptEditBasicInfoBuilder as Builder,
  type OrderEditKind,
} from '../../common/widget/stock_receipt/edit_main';
import { requestOrderInfo } from './request_order_info';
import { isSplit } from './return_amounts';
import { saleReturnInColumns } from './sale_return_in_columns';
import { basicInfoOfArgs, type SaleReturnInOrder } from './sale_return_in_order';
import { saleReturnInReceipt } from './sale_return_in_receipt';
import { saveSaleReturnIn } from './save_sale_return_in';

const { create, edit } = StockReceiptOrderEditType;

/** Receives what customers have brought back: some of it goes into stock again, and what is damaged is written off. */
export const SaleReturnInConvert: OrderEditKind<SaleReturnInOrder> = {
  bizType: 'saleReturnIn',
  // The edit type is a first guess from the arguments. Loading may still find a receipt that was
  // begun, and then answers with the edit type itself.
  initState(args) {
    const detail = basicInfoOfArgs(args);
    return { detail, editType: detail.isReceivingOrder ? edit : create };
  },
  // Picks the setting for returns out of those of the shop.
  init: () => queryInOutShop(({ returnInCheck }) => returnInCheck),
  requestOrderDetail: requestOrderInfo,

  title: () => '退货入库',
  buildBasicInfo: ({ detail }) => [
    { label: '入库仓库/门店', value: detail.warehouseName ?? '-' },
    { label: '入库日期', value: detail.businessTime ?? '-' },
    Builder.attachment('入库凭证', detail.attachmentPhotos),
    Builder.remark(detail.remark),
  ],
  initReceiptView: saleReturnInReceipt,
  initGoodsSegment: saleReturnInColumns,
  // Where the shop wants a check, the button submits for review instead of confirming the receipt.
  bottomBar: ({ goodsList, shop }) => ({
    desc: countText(goodsList),
    buttons: [commitButton(shop.needCheck ? '提交审核' : '确认入库'), draftButton],
  }),

  // A line with 5 expected, 3 good and 1 damaged does not match; one more of either puts it right.
  orderItemIsMatchCheck: (_, line) => isSplit(line),
  removal: {
    hint: (count) => `以下 ${count} 个商品存在异常，无法提交，请处理后重试`,
    updatesAll: true,
  },
  // The order of the arguments turns round here: the diff takes the current state first, then the
  // saved one.
  lineChanges: (saved, now) => SaleReturnInOrderDiffUtil.buildUpdateSubmitItemsParam(now, saved),
  createCommitRequest: saveSaleReturnIn,
};

/*
 * Puts together the page for receiving a transfer. `receiving` holds what sets this side apart
 * from sending; the converter and the effects are both built from it and then joined into one edit
 * page. On a commit the effects check the right first and then call `commitReceipt` with that same
 * converter.
 */
import type { AllotInGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_in_goods';
import { orderEditPage } from '../../../common/widget/stock_receipt/edit_main';
import { allotInColumns } from './allot_in_columns';
import { allotInOutEffects } from './allot_in_out_effects';
import type { AllotInOutSide } from './allot_in_out_order';
import { AllotInScanPresenter } from './allot_in_scan_presenter';
import { allotInoutOrderEditConvert, checkAllotGoods } from './allot_inout_order_edit_convert';
import { commitReceipt } from './commit_receipt';
import { allGoodsForCommit, receiveTransfer } from './receive_transfer';
import { requestSentGoods } from './request_sent_goods';

const receiving: AllotInOutSide<AllotInGoods> = {
  way: '入库',
  action: 'in',
  trackedBizType: 'allotIn',
  modeKey: 'STOCK_ALLOT_IN_MODE',
  permissions: { new: 'PERM_STOCK_ALLOT_IN_IN', old: 'PERM_STOCK_ALLOT_IN' },
  timeField: 'receivingGoodsTime',
  requestOrderGoods: requestSentGoods,
  scanPresenter: AllotInScanPresenter,
  initGoodsSegment: allotInColumns,
  // The check gets what `allGoodsForCommit` makes of the order, not the order's lines directly.
  checkGoods: (order) => checkAllotGoods(allGoodsForCommit(order)),
  removal: { hint: () => '以下商品存在异常，无法提交，请修改商品状态' },
  createCommitRequest: receiveTransfer,
};

const convert = allotInoutOrderEditConvert(receiving);

/** Takes the goods of a transfer in where they have come. */
export const AllotInOrderEditMainPage = orderEditPage(
  convert,
  allotInOutEffects(receiving, (context) => commitReceipt(convert, context)),
);

/*
 * Fits the application into the shared order editor by supplying the pieces that differ from other
 * kinds of order. The shop is read by init and handed to initState, which sets up the order; the
 * header popup, the columns, the checks and the commit then work on that one order. Leaving a
 * template that has lines behind it is the step that needs a confirmation first.
 */
import { StockAbilityCode } from '@/stock_common_plugin/common/definition/stock_ability_code';
import type { DemandApplyOrderDetail } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_detail';
import { DemandApplyOrderGoods } from '@/stock_common_plugin/feature/demand_apply/model/demand_apply_order_goods';
import { demandApplyChanges } from '@/stock_common_plugin/feature/demand_apply/service/demand_apply_batch_processing';
import { DemandApplyService } from '@/stock_common_plugin/feature/demand_apply/service/demand_apply_service';
import { StockReceiptOrderEditType } from '../../../common/definition/stock_receipt_order_edit_type';
import { commitButton, draftButton } from '../../../common/widget/stock_receipt/edit/bottom_bar_state';
import { salePriceText } from '../../../common/widget/stock_receipt/edit/line_texts';
import {
  StockReceiptEditBasicInfoBuilder as Builder,
  type OrderEditKind,
} from '../../../common/widget/stock_receipt/edit_main';
import { confirmed } from '../../../common/widget/stock_receipt/popup/confirmed';
import { commitDemandApply } from './commit_demand_apply';
import { demandApplyColumns, skuColumns } from './demand_apply_columns';
import { demandApplyReceipt } from './demand_apply_receipt';
import { type DemandApplyOrder, queryDemandApplyShop } from './demand_apply_shop';
import { descText } from './demand_apply_sums';
import { changeTemplate, hasOtherTemplate, openDemandApply, requestDemandApply } from './open_demand_apply';

/** Lines of the template before are lost. */
const confirmTemplate = async (
  { detail: before, editType, isBegun }: DemandApplyOrder,
  detail: DemandApplyOrderDetail,
) => {
  // A copy has lines from the outset, even before it is begun. A new order that isn't begun has
  // none to lose, so its template can change without a question.
  const hasGoods = isBegun || editType === StockReceiptOrderEditType.copy;
  if (!hasGoods || !hasOtherTemplate(before, detail)) return true;
  return confirmed('切换要货模板，未保存的商品数据将不再保留，是否确认切换', '切换');
};

/** An order that asks the store's supplier for goods. */
export const DemandApplyConvert: OrderEditKind<DemandApplyOrder> = {
  bizType: 'demandApply',
  abilityCode: StockAbilityCode.goodsapplyManageAbility,
  lineModel: DemandApplyOrderGoods,
  initState: openDemandApply,
  init: queryDemandApplyShop,
  requestOrderDetail: requestDemandApply,

  // A copy is titled as a new order, in line with the commit, which gives it no earlier number.
  title: ({ editType }) => (editType === StockReceiptOrderEditType.edit ? '编辑要货单' : '新建要货单'),
  buildBasicInfo: ({ detail }) => [
    Builder.businessTime('要货时间', detail.businessTime),
    { label: '期望送达时间', value: detail.estimatedArrivalTime ?? '-' },
    { label: '要货模板', value: detail.templateName ?? '-' },
    Builder.remark(detail.remark),
  ],
  initReceiptView: demandApplyReceipt,
  confirmBasic: confirmTemplate,
  onModifyBasic: changeTemplate,

  initGoodsSegment: demandApplyColumns,
  bottomBar: (order) => ({ desc: descText(order), buttons: [commitButton(), draftButton] }),
  // The order itself isn't needed here: the stock is asked for by SKU alone.
  queryLineStock: (_, skuIds) => DemandApplyService.queryStockInfo(skuIds),
  /** A saved line can lack its stock and prices: a tap asks for them first. */
  getMaxValue: (_, { appStockInfo }) => (appStockInfo ? 999_999_999 : 0),
  convertSkuHeaderItem: skuColumns,
  skuSubText: salePriceText,
  skuDesc: (order) => descText(order, '零售金额合计'),

  // Lines from a template start at amount 0, so a line counts only once something has been
  // entered.
  orderItemIsMatchCheck: (_, { appAmount }) => appAmount > 0,
  // Null means no objection. The arrival date is demanded only when there are goods, so an empty
  // list gets no message from this check.
  checkGoods: ({ detail, goodsList }) =>
    goodsList.length > 0 && !detail.estimatedArrivalTime ? '请填写期望送达时间' : null,
  lineChanges: demandApplyChanges,
  createCommitRequest: commitDemandApply,
};

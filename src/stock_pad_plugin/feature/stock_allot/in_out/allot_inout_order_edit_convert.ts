import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { ServiceError } from '@/qel_net_plugin';
import { QelPersistencePlugin } from '@/qel_persistence_plugin';
import { StockShopConfigService } from '@/stock_common_plugin/common/service/stock_shop_config_service';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { OrderErrorItems } from '@/stock_common_plugin/feature/stock/model/order_error_items';
import { AddGoodsMode } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import type { AllotInOutGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_in_out_goods';
import { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import { AllotService } from '@/stock_common_plugin/feature/stock_allot/service/allot_service';
import type { PageArguments } from '@/toolkit/page_container';
import { copyWith } from '@/toolkit/page_store';
import { checkStockTotalConstraint } from '../../../common/in_out_edit/check_stock_total_constraint';
import { commitButton } from '../../../common/widget/stock_receipt/edit/bottom_bar_state';
import type {
  OrderEditKind,
  OrderOpening,
  StartingOrder,
} from '../../../common/widget/stock_receipt/edit_main';
import { confirmed } from '../../../common/widget/stock_receipt/popup/confirmed';
import { AllotInOutOrderEditMainAction } from './allot_in_out_effects';
import { buildAllotInOutBasicInfo } from './allot_in_out_header';
import {
  type AllotInOutOrder,
  type AllotInOutOrderInfoState,
  type AllotInOutShop,
  type AllotInOutSide,
  isByScan,
} from './allot_in_out_order';
import { allotInOutReceipt } from './allot_in_out_receipt';

/** The number of a transfer. All else is asked for: another clerk may have changed it. */
function openTransfer({ bizBillNo, detail }: PageArguments): OrderOpening<AllotInOutOrderInfoState> {
  const order = detail instanceof AllotOrder ? detail : new AllotOrder();
  const number = bizBillNo ? String(bizBillNo) : order.bizBillNo;
  const { addByList: addMode } = AddGoodsMode;
  return { bizBillNo: number, detail: { orderDetail: order, addMode, attachment: null, savedRemark: null } };
}

async function allotInOutShop(modeKey: string): Promise<AllotInOutShop> {
  const [lotSupport, discrepancyConfig, mode] = await Promise.all([
    StockShopConfigService.queryLotSupport(),
    RetailAccount.getBusinessConfig('SUPPLY', 'allot_discrepancy_config', false),
    QelPersistencePlugin.getInt(modeKey),
  ]);
  const { addByList, addByScan } = AddGoodsMode;
  const lastMode = mode === addByScan ? addByScan : addByList;
  return { lotSupport, discrepancyConfig, lastMode, discrepancyTypeCache: new Map() };
}

/** In scan mode the page begins empty: each goods comes in with its first scan. */
const linesFor = <Line extends AllotInOutGoods>(
  detail: AllotInOutOrderInfoState,
  lines: readonly Line[],
): Line[] => (isByScan(detail) ? [] : lines.map((line) => line.copy()));

async function requestOrder<Line extends AllotInOutGoods>(
  { bizBillNo, detail, shop }: AllotInOutOrder<Line>,
  { timeField, requestOrderGoods }: AllotInOutSide<Line>,
): Promise<StartingOrder<AllotInOutOrderInfoState, Line>> {
  if (!bizBillNo) throw new ServiceError({ message: '单据号不能为空' });
  const header = AllotService.allotOrderDetail(bizBillNo);
  const [found, lines] = await Promise.all([header, requestOrderGoods(bizBillNo, header)]);
  const begun = timeField === 'sendingGoodsTime' ? { logisticsType: 0 } : {};
  const now = {
    ...detail,
    orderDetail: copyWith(found, { [timeField]: Date.now(), ...begun }),
    addMode: shop.lastMode,
    savedRemark: found.remark,
  };
  return { detail: now, originalItems: lines, goodsList: linesFor(now, lines) };
}

/** Another way to add goods begins anew, if the clerk wants that. */
async function onModifyBasic<Line extends AllotInOutGoods>(
  { detail: before, originalItems }: AllotInOutOrder<Line>,
  detail: AllotInOutOrderInfoState,
  way: string,
) {
  if (before.addMode === detail.addMode) return {};
  const question = `切换${way}方式，对商品的操作记录不会保留, 是否确认切换?`;
  return (await confirmed(question, '切换')) ? { goodsList: linesFor(detail, originalItems) } : null;
}

const total = (lines: readonly AllotInOutGoods[]) =>
  StockNumberConvert.decimalText(lines.reduce((sum, { appAmount }) => sum + appAmount, 0));

/** What keeps a transfer from being sent or received as it is. */
export const checkAllotGoods = (lines: readonly AllotInOutGoods[]): string | null =>
  lines.some(({ appAmount }) => appAmount > 0)
    ? checkStockTotalConstraint(lines)
    : '该单据商品出入库总数量不可为0，请调整后重新操作';

/** A refused thing is named by its serial number, too. */
function namingSerialNos(thrown: unknown): never {
  const error = ServiceError.error<OrderErrorItems>(thrown);
  for (const item of error.errorDataInfo?.errorItems ?? [])
    if (item.serialNo) item.errorMsg = `${item.serialNo},${item.errorMsg ?? ''}`;
  throw error;
}

/** Makes the kind of a page on which a transfer is sent, or received. */
export const allotInoutOrderEditConvert = <Line extends AllotInOutGoods>(
  side: AllotInOutSide<Line>,
): OrderEditKind<AllotInOutOrderInfoState, Line, AllotInOutShop> => ({
  bizType: 'stockAllot',
  trackedBizType: side.trackedBizType,
  initState: openTransfer,
  init: () => allotInOutShop(side.modeKey),
  requestOrderDetail: (order) => requestOrder(order, side),
  title: () => `调拨${side.way}`,
  buildBasicInfo: ({ detail }) => buildAllotInOutBasicInfo(detail, side),
  initReceiptView: ({ detail }, change) => allotInOutReceipt(detail, change, side),
  onModifyBasic: (order, detail) => onModifyBasic(order, detail, side.way),
  editActions: ({ detail }) =>
    isByScan(detail)
      ? [{ title: '手动录入商品', action: AllotInOutOrderEditMainAction.onShowInputDialog() }]
      : [],
  emptyTips: ({ detail }) => `请${isByScan(detail) ? '扫码' : ''}添加商品`,
  initGoodsSegment: side.initGoodsSegment,
  bottomBar: ({ goodsList }) => ({
    desc: `共 ${goodsList.length} 种，总数 ${total(goodsList)}`,
    buttons: [commitButton(`确认${side.way}`)],
  }),
  scanPresenter: side.scanPresenter,
  newLinesOnTop: 'scanned',
  orderItemIsMatchCheck: () => true,
  checkGoods: (order) => (order.goodsList.length === 0 ? '单据明细不能为空' : side.checkGoods(order)),
  removal: side.removal,
  async createCommitRequest(order) {
    await side.createCommitRequest(order).catch(namingSerialNos);
    void QelPersistencePlugin.setInt(side.modeKey, order.detail.addMode);
    return '提交成功';
  },
});

/*
 * Opens a transfer for sending or receiving, in steps that build on each other. `openTransfer`
 * supplies a provisional header from the page's arguments, `allotInOutShop` loads the settings,
 * and `requestOrder` then reads the real header and lines and applies the remembered add mode.
 * `linesFor` decides which lines the page starts with.
 */
import { RetailAccount } from '@/common_plugin/service/channel/retail_account';
import { ServiceError } from '@/qel_net_plugin';
import { QelPersistencePlugin, remembered } from '@/qel_persistence_plugin';
import { StockShopConfigService } from '@/stock_common_plugin/common/service/stock_shop_config_service';
import { AddGoodsMode } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import type { AllotInOutGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_in_out_goods';
import { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import { AllotService } from '@/stock_common_plugin/feature/stock_allot/service/allot_service';
import { allOf } from '@/toolkit/all_of';
import type { PageArguments } from '@/toolkit/page_container';
import { copyWith } from '@/toolkit/page_store';
import type { OrderOpening, StartingOrder } from '../../../common/widget/stock_receipt/edit_main';
import {
  type AllotInOutOrder,
  type AllotInOutOrderInfoState,
  type AllotInOutShop,
  type AllotInOutSide,
  isByScan,
  noParcel,
} from './allot_in_out_order';

/** The number of a transfer. All else is asked for: another clerk may have changed it. */
export function openTransfer({ bizBillNo, detail }: PageArguments): OrderOpening<AllotInOutOrderInfoState> {
  // Anything but a real `AllotOrder` is replaced by a blank one. A number among the arguments wins
  // over the order's own and is made text, so 17 becomes "17".
  const order = detail instanceof AllotOrder ? detail : new AllotOrder();
  const number = bizBillNo ? String(bizBillNo) : order.bizBillNo;
  const { addByList: addMode } = AddGoodsMode;
  return { bizBillNo: number, detail: { orderDetail: order, addMode, attachment: null, savedRemark: null } };
}

async function lastModeBy(key: string) {
  // Any stored value other than `addByScan`, or none at all, means list mode.
  const { addByList, addByScan } = AddGoodsMode;
  return (await remembered(QelPersistencePlugin.getInt(key))) === addByScan ? addByScan : addByList;
}

/**
 * Each call makes a new, empty cache, so fetched reasons last no longer than the shop object they
 * belong to.
 */
export const allotInOutShop = (modeKey: string): Promise<AllotInOutShop> =>
  allOf({
    lotSupport: StockShopConfigService.queryLotSupport(),
    discrepancyConfig: RetailAccount.getBusinessConfig('SUPPLY', 'allot_discrepancy_config', false),
    lastMode: lastModeBy(modeKey),
    discrepancyTypeCache: new Map(),
  });

/** In scan mode the page begins empty: each goods comes in with its first scan. */
export const linesFor = <Line extends AllotInOutGoods>(
  detail: AllotInOutOrderInfoState,
  lines: readonly Line[],
): Line[] => (isByScan(detail) ? [] : lines.map((line) => line.copy()));

export async function requestOrder<Line extends AllotInOutGoods>(
  { bizBillNo, detail, shop }: AllotInOutOrder<Line>,
  { timeField, requestOrderGoods }: AllotInOutSide<Line>,
): Promise<StartingOrder<AllotInOutOrder<Line>>> {
  // Without a number nothing is asked of the server.
  if (!bizBillNo) throw new ServiceError({ message: '单据号不能为空' });
  // Not awaited yet: the promise also goes to `requestOrderGoods`, so a side can use the header
  // without a second request. If either request fails, the opening fails as a whole.
  const header = AllotService.allotOrderDetail(bizBillNo);
  const [found, lines] = await Promise.all([header, requestOrderGoods(bizBillNo, header)]);
  // What was sent once and taken back goes with another parcel, if any.
  const begun = timeField === 'sendingGoodsTime' ? noParcel : {};
  // The side's time field is set to the present, over whatever the header held. `savedRemark`
  // keeps the remark as it was read, apart from the one in `orderDetail`.
  const now = {
    ...detail,
    orderDetail: copyWith(found, { [timeField]: Date.now(), ...begun }),
    addMode: shop.lastMode,
    savedRemark: found.remark,
  };
  // The page gets copies, so `originalItems` keeps the sent amounts that a change of mode and the
  // commit go back to.
  return { detail: now, originalItems: lines, goodsList: linesFor(now, lines) };
}

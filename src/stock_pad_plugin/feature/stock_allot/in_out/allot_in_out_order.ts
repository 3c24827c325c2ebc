import type { GoodsColumn } from '@/common_plugin/widget/goods_grid';
import type { Discrepancy } from '@/stock_common_plugin/common/model/discrepancy';
import { AddGoodsMode } from '@/stock_common_plugin/feature/stock_allot/model/allot_enum';
import type { AllotInOutGoods } from '@/stock_common_plugin/feature/stock_allot/model/allot_in_out_goods';
import type { AllotOrder } from '@/stock_common_plugin/feature/stock_allot/model/allot_order';
import type { OrderEditKind, OrderEditState } from '../../../common/widget/stock_receipt/edit_main';

/** The header of a transfer while its goods are sent or received. */
export interface AllotInOutOrderInfoState {
  orderDetail: AllotOrder;
  addMode: AddGoodsMode;
  /** The addresses of the photos of this step. */
  attachment: string[] | null;
  /** The remark as it was loaded. */
  savedRemark: string | null;
}

export interface AllotInOutShop {
  /** The shop keeps lots. */
  lotSupport: boolean;
  /** Another quantity can be received than was sent. */
  discrepancyConfig: boolean;
  /** The shop's reasons for less or more, once they have been asked for. */
  discrepancyTypeCache: Map<number, Discrepancy[]>;
  /** How the last transfer was sent or received. */
  lastMode: AddGoodsMode;
}

export type AllotInOutOrder<Line extends AllotInOutGoods> = OrderEditState<
  AllotInOutOrderInfoState,
  Line,
  AllotInOutShop
>;

/** What differs between sending a transfer and receiving it. */
export interface AllotInOutSide<Line extends AllotInOutGoods>
  extends Pick<OrderEditKind<AllotInOutOrder<Line>>, 'scanPresenter' | 'removal' | 'onRefused'> {
  way: '出库' | '入库';
  /** For the tracking. */
  action: 'out' | 'in';
  trackedBizType: 'allotOut' | 'allotIn';
  /** Under which the host keeps how the last one was done. */
  modeKey: string;
  /** The right to it, with and without the new supply chain. */
  permissions: { new: string; old: string };
  timeField: 'sendingGoodsTime' | 'receivingGoodsTime';
  /** Asks for all lines, beside the header. */
  requestOrderGoods(bizBillNo: string, header: Promise<AllotOrder>): Promise<Line[]>;
  initGoodsSegment(order: AllotInOutOrder<Line>): GoodsColumn<Line>[];
  checkGoods(order: AllotInOutOrder<Line>): string | null;
  /** Gives the number of the order into or out of stock, as far as the server tells it. */
  createCommitRequest(order: AllotInOutOrder<Line>): Promise<string>;
}

/** What no carrier brings. */
export const noParcel = { logisticsType: 0, logisticsCompanyName: null, logisticsOrderNo: null };

export const isByScan = ({ addMode }: AllotInOutOrderInfoState) => addMode === AddGoodsMode.addByScan;

/** What the clerk has changed of the remark; the server has the rest. */
export const changedRemark = ({ orderDetail, savedRemark }: AllotInOutOrderInfoState) =>
  (orderDetail.remark ?? '') === (savedRemark ?? '') ? null : orderDetail.remark;

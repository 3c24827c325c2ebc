/*
 * Gives four kinds of stock order one common shape, so that callers can create, read and change
 * them without knowing which service does it. Two kinds for goods going out share `outBy`; other
 * goods coming in and purchases are written out singly. An update compares lines read from the
 * server with the wanted ones, so `read` comes before `update`. All orders belong to the warehouse
 * HERE.
 */
import { StockOrderBizType } from '@/stock_common_plugin/common/definition/business_order_enum';
import { StockInOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_in_order_goods';
import type { StockInOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_in_out_order_goods';
import { StockOutOrderGoods } from '@/stock_common_plugin/feature/inout/model/stock_out_order_goods';
import { StockInOutOrderService } from '@/stock_common_plugin/feature/inout_order/service/inout_order_service';
import { OtherInBatchDiffManager } from '@/stock_common_plugin/feature/other_in/definition/other_in_batch_diff_manager';
import { StockOtherInService } from '@/stock_common_plugin/feature/other_in/service/other_in_service';
import { OtherOutBatchDiffManager } from '@/stock_common_plugin/feature/other_out/definition/other_out_batch_diff_manager';
import {
  LOSS_OUT_API,
  StockOtherOutService,
} from '@/stock_common_plugin/feature/other_out/service/other_out_service';
import { PurchaseInOrderDetailModel } from '@/stock_common_plugin/feature/purchase_in/model/purchase_in_order';
import { PurchaseInOrderGoods } from '@/stock_common_plugin/feature/purchase_in/model/purchase_in_order_goods';
import { PurchaseInService } from '@/stock_common_plugin/feature/purchase_in/service/purchase_in_service';
import { withLotsAndSerialNos } from '@/stock_pad_plugin/common/in_out_edit/in_out_order';
import type { Id } from '../shop/shop';
import { HERE } from './books';

/** How an order is handed in: as a draft, to a manager, or to be booked at once. */
export interface Handing {
  /**
   * A draft goes up with commit status 0 and books nothing yet.
   */
  isDraft: boolean;
  /**
   * Whether a manager must approve before the stock is booked; this matters for orders that are
   * not drafts.
   */
  check: boolean;
}

/** How the app makes one kind of order, reads its lines again, and sends what has changed in them. */
export interface OrderKind<Line extends StockInOutOrderGoods = StockInOutOrderGoods> {
  business: StockOrderBizType;
  /** 1 for what comes into stock, -1 for what leaves it. */
  sign: 1 | -1;
  /**
   * Callers name this path to `send` beside the call to `create`, and `updatePath` beside
   * `update`, so each must match the request that its method makes.
   */
  createPath: string;
  updatePath: string;
  /**
   * False for purchases alone, whose lines are also read without adding lots and serial numbers.
   */
  takesLots: boolean;
  lineOf(skuId: Id): Line;
  create(items: Line[], handing: Handing): Promise<string | null>;
  read(billNo: string): Promise<Line[]>;
  /**
   * `saved` must be the lines as `read` returned them, and `now` the lines wanted after the
   * change. Swapping the two would turn the difference round.
   */
  update(billNo: string, saved: Line[], now: Line[], handing: Handing): Promise<unknown>;
}

const { overFlowIn, goodsOut, lossOut, purchaseIn } = StockOrderBizType;
const UPDATE = 'korvex.retail.scm.update.inoutorder/1.0.0';

/**
 * A draft gives commit status 0, anything else 1, and `check` is passed on as it is: an order for
 * a manager has status 1 with `check` true. The const assertion keeps the status typed as 0 or 1
 * instead of any number.
 */
const commitOf = ({ isDraft, check }: Handing) => ({ check, commitStatus: isDraft ? 0 : 1 }) as const;

const headerOf = (bizBillNo: string, businessDetailType: StockOrderBizType, handing: Handing) => ({
  ...{ bizBillNo, businessDetailType, warehouseId: HERE },
  ...commitOf(handing),
});

/**
 * One `api` serves both as the path named to callers and as the one `createOrder` is told to use,
 * so the two cannot drift apart. Changes to either kind go to the shared UPDATE path, where the
 * business type in the header tells them apart.
 */
const outBy = (business: StockOrderBizType, api: string): OrderKind<StockOutOrderGoods> => ({
  ...{ business, sign: -1, takesLots: true, createPath: api, updatePath: UPDATE },
  lineOf: (skuId) => new StockOutOrderGoods({ skuId }),
  create: (items, handing) => StockOtherOutService.createOrder({ ...commitOf(handing), items }, { api }),
  // The list of goods is completed with lots and serial numbers before use, so that the later
  // comparison starts from full lines. `isStockIn` has to agree with the kind's sign.
  read: async (billNo) =>
    withLotsAndSerialNos(await StockInOutOrderService.queryAllOutOrderGoodsList(billNo, HERE), {
      ...{ bizBillNo: billNo, isStockIn: false, warehouseId: HERE },
    }),
  // The comparison takes the new lines first and the saved ones second, the reverse of this
  // method's own order.
  update: (billNo, saved, now, handing) =>
    StockInOutOrderService.updateInoutOrder(
      headerOf(billNo, business, handing),
      OtherOutBatchDiffManager.diffOrderItemsForSubmit(now, saved),
    ),
});

/**
 * Mirrors `outBy` for goods coming in, with its own line class, list query and comparison; lines
 * made for one direction do not belong in the other.
 */
const bringing: OrderKind<StockInOrderGoods> = {
  ...{ business: overFlowIn, sign: 1, takesLots: true, updatePath: UPDATE },
  lineOf: (skuId) => new StockInOrderGoods({ skuId }),
  createPath: 'korvex.retail.stock.create.otherin/1.0.0',
  create: (items, handing) => StockOtherInService.createOrder({ ...commitOf(handing), items }),
  read: async (billNo) =>
    withLotsAndSerialNos(await StockInOutOrderService.queryAllInOrderGoodsList(billNo, HERE), {
      ...{ bizBillNo: billNo, isStockIn: true, warehouseId: HERE },
    }),
  update: (billNo, saved, now, handing) =>
    StockInOutOrderService.updateInoutOrder(
      headerOf(billNo, overFlowIn, handing),
      OtherInBatchDiffManager.diffOrderItemsForSubmit(now, saved),
    ),
};

/**
 * Without a number this is the header of a new purchase; with one, that of the purchase to be
 * updated. The vendor is the same in both cases, so an update does not change it.
 */
const purchase = (bizBillNo: string | null = null) =>
  new PurchaseInOrderDetailModel({ bizBillNo, lpnId: HERE, vendorId: 52001 });

const buying: OrderKind<PurchaseInOrderGoods> = {
  ...{ business: purchaseIn, sign: 1, takesLots: false },
  // Lines that know no price may not replace others of the same goods.
  lineOf: (skuId) => new PurchaseInOrderGoods({ skuId, appPurchasePrice: 500 }),
  createPath: 'korvex.retail.stock.create.syncpurchasein/1.0.0',
  updatePath: 'korvex.retail.stock.update.syncpurchasein/1.0.0',
  create: (items, { isDraft, check }) =>
    PurchaseInService.syncCreatePurchaseIn(purchase(), items, isDraft, check),
  read: (billNo) => PurchaseInService.batchQueryPurchaseInItems(billNo, HERE),
  // The purchase service takes the saved lines before the new ones and is given both lists whole,
  // unlike the other kinds, which send a difference worked out beforehand.
  update: (billNo, saved, now, { isDraft, check }) =>
    PurchaseInService.syncUpdatePurchaseIn(purchase(billNo), saved, now, isDraft, check),
};

/**
 * The keys become the names of the steps in `allInOutOrders`. The cast hides each kind's own line
 * class, so a kind must be given lines from its own `lineOf` or `read`.
 */
export const ORDER_KINDS = {
  use: outBy(goodsOut, 'korvex.retail.stock.create.otherout/1.0.0'),
  lose: outBy(lossOut, LOSS_OUT_API),
  bring: bringing,
  buy: buying,
} as unknown as Record<string, OrderKind>;

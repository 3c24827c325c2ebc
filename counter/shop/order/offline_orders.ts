/*
 * Keeps the sales that the till made without network and hands them over to the ordinary orders
 * when they are uploaded. The records start with two sample sales, timed to follow the orders that
 * exist by then. Uploading takes the goods out of stock, adds the order under a new id with its
 * old number, and then removes the offline record, one sale after the other. For the host, an
 * order is also turned into JSON with its prices before and after a reduction.
 */
import { records } from '../shop';
import { payWays } from '../staff/pay_ways';
import { clerkOf, openShift, shifts } from '../staff/shifts';
import { BUSINESS } from '../stock/business';
import { goods, nameOf, specText } from '../stock/goods';
import { moveStock } from '../stock/move_stock';
import { type MadeOrder, numbered } from './numbered';
import { orders } from './orders';
import { soldLine } from './sold_line';

/** What the till has sold without network. */
interface OfflineOrder extends MadeOrder {
  id: number;
  orderNo: string;
}

const MINUTE = 60_000;

function soldOffline(
  minutesAgo: number,
  lines: MadeOrder['lines'],
  more: Partial<MadeOrder> = {},
): MadeOrder {
  const shift = shifts.rows.at(-1);
  // After all that was sold with network, also when the day is only minutes old.
  const latest = Math.max(shift?.openedAt ?? 0, ...orders.rows.map((order) => order.at));
  // Real minutes count unless they fall too early for the latest order or shift. Then 5 and 8
  // minutes ago become latest + 5 and latest + 2 milliseconds, still after latest and in the right
  // order; this needs minutesAgo below 10.
  const at = Math.max(latest + 10 - minutesAgo, Date.now() - minutesAgo * MINUTE);
  const amount = lines.reduce((sum, line) => sum + line.amount, 0);
  return {
    at,
    storeId: 41001,
    clerkId: shift?.clerkId ?? 5001,
    memberId: null,
    lines,
    amount,
    payments: [{ kind: 'sale', at, shiftId: shift?.id ?? null, way: 'cash', amount }],
    fulfilments: [{ way: 'counter', doneAt: at }],
    ...more,
  };
}

/** The latest first. They stay with the host until it has uploaded them. */
export const offlineOrders = records<OfflineOrder>('offline_orders', () =>
  [
    soldOffline(5, [soldLine('黑巧克力 100g', 2000, 2064)]),
    soldOffline(8, [soldLine('红富士苹果', 1500), soldLine('鲜牛奶 950ml', 1000)], {
      remark: '断网时收的现金',
    }),
  ].map((order, index) => ({
    id: index + 1,
    orderNo: `LX41001${String(index + 1).padStart(6, '0')}`,
    ...order,
  })),
);

export function uploadOfflineOrders() {
  // A copy, because the loop removes rows while it runs.
  const waiting = [...offlineOrders.rows];
  // The id must be split off: numbered spreads the order after the new id, so an old one left in
  // it would win.
  for (const { id, orderNo, ...order } of waiting) {
    const stock = order.lines.map(({ skuId, quantity }) => ({
      warehouseId: order.storeId,
      skuId,
      quantity: -quantity,
    }));
    moveStock({ billNo: orderNo, business: BUSINESS.sale }, stock);
    orders.add(numbered(order, orders.nextId(), orderNo));
    offlineOrders.remove(id);
  }
}

/**
 * Weighed goods keep thousandths in weight, others count units in amount, 1000 being 1. With a
 * former price of 1000, a quantity of 1500 and an amount of 1350, originAmount is 1500 and
 * promotionAmount 150.
 */
function itemJson({ skuId, quantity, price, formerPrice, amount }: MadeOrder['lines'][number]) {
  const good = goods.get(skuId);
  return {
    productSkuId: skuId,
    productName: nameOf(good),
    skuNo: good.skuNo,
    specifications: specText(good),
    originPrice: formerPrice ?? price,
    salePrice: price,
    pricingStrategy: good.isWeighed ? 10 : 0,
    unit: good.unit,
    ...(good.isWeighed ? { weight: quantity } : { amount: quantity / 1000 }),
    ...(formerPrice && { promotionType: 11 }),
    originAmount: Math.round(((formerPrice ?? price) * quantity) / 1000),
    promotionAmount: Math.round(((formerPrice ?? price) * quantity) / 1000) - amount,
  };
}

/** An order as the host keeps it. */
export function offlineOrderJson({ orderNo, at, lines, payments, amount, remark, storeId }: OfflineOrder) {
  const [paid] = payments;
  return {
    status: 20,
    lpnId: storeId,
    orderNo,
    lxOrderNo: orderNo,
    payWayName: paid && payWays[paid.way].name,
    payment: amount,
    realAmount: amount,
    changedOriginalPrice: lines.reduce(
      (sum, { formerPrice, price, quantity }) => sum + Math.round(((formerPrice ?? price) * quantity) / 1000),
      0,
    ),
    createTime: at,
    payTime: paid?.at,
    isPayCompleted: true,
    cashierName: clerkOf(openShift()).name,
    remark: remark ?? '',
    orderItemInfos: lines.map(itemJson),
  };
}

import { ManufactureOrderStatus } from '@/stock_common_plugin/feature/manufacture/model/manufacture_enum';
import type { ManufactureOrderDetail } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_detail';
import type { ManufactureOrderGoods } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_goods';
import type { ManufacturedGoods } from '@/stock_common_plugin/feature/manufacture/model/manufacture_request';

type Amounts = Omit<ManufacturedGoods, 'skuId'>;

const { exception, processing } = ManufactureOrderStatus;

export const isEditable = ({ status }: ManufactureOrderGoods) =>
  status === processing || status === exception;

/** Until a product is finished, all of it counts as good. */
function amountsOf(line: ManufactureOrderGoods): Amounts {
  const good = line.goodAmountStr || '0';
  const amountStr = isEditable(line) && good === '0' ? line.planInStockStr || good : good;
  return { amountStr, lossAmountStr: line.lossAmountStr || '0' };
}

/**
 * How much of each product has been made. What is typed stays until it is sent, also when the order is loaded anew, but not
 * when something else is planned by then.
 */
export class ManufacturedAmounts {
  private readonly _typed = new Map<string, Partial<Amounts>>();
  /** What has been booked since it was loaded: only the order as it is then says what is left. */
  private readonly _booked = new WeakSet<ManufactureOrderGoods>();

  private _keyOf = ({ bizBillNo }: ManufactureOrderDetail, line: ManufactureOrderGoods) =>
    `${bizBillNo}/${line.skuId}/${line.planInStockStr}`;

  of(order: ManufactureOrderDetail, line: ManufactureOrderGoods): ManufacturedGoods {
    const typed = isEditable(line) ? this._typed.get(this._keyOf(order, line)) : {};
    return { skuId: line.skuId, ...amountsOf(line), ...typed };
  }

  type(order: ManufactureOrderDetail, line: ManufactureOrderGoods, changes: Partial<Amounts>) {
    const key = this._keyOf(order, line);
    this._typed.set(key, { ...this._typed.get(key), ...changes });
  }

  isBooked(line: ManufactureOrderGoods) {
    return this._booked.has(line);
  }

  /** After these have been booked. `open` is the order that is shown by then, perhaps the same one loaded anew. */
  book(
    order: ManufactureOrderDetail,
    lines: readonly ManufactureOrderGoods[],
    open: ManufactureOrderDetail | null,
  ) {
    for (const line of lines) this._typed.delete(this._keyOf(order, line));
    if (open?.bizBillNo !== order.bizBillNo) return;
    const booked = new Set(lines.map(({ skuId }) => skuId));
    for (const line of open.products ?? []) if (booked.has(line.skuId)) this._booked.add(line);
  }
}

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

  isTyped(order: ManufactureOrderDetail, line: ManufactureOrderGoods) {
    return this._typed.has(this._keyOf(order, line));
  }

  /** After these have been sent. */
  forget(order: ManufactureOrderDetail, lines: readonly ManufactureOrderGoods[]) {
    for (const line of lines) this._typed.delete(this._keyOf(order, line));
  }
}

import { eitherKeys, list, listOf, model, text } from '@/toolkit/model';
import { InOutLotCode } from '../../inout/model/in_out_lot_code';
import { thousandthsOf } from '../../inout/model/stock_in_out_order_goods';
import type { GoodsUnit } from '../../multi_unit/model/goods_unit';
import { newLineId, type OrderGoods } from '../../product/model/order_goods';
import { AllotOrderGoods } from './allot_order_goods';

/** A line of a transfer while its goods are sent or received: its quantity is one of its current unit. */
export abstract class AllotInOutGoods
  extends model(
    'AllotInOutGoods',
    eitherKeys({
      appSerialNos: list(text.required).or([]),
      /** How much of each is in the line is in its current unit, too. */
      appLotCodes: listOf(() => InOutLotCode).or([]),
    }),
    AllotOrderGoods,
  )
  implements OrderGoods
{
  readonly uniqueId = newLineId();
  /** What was entered for goods without lots and serial numbers. */
  protected abstract entered: number;

  /** How much there is of each lot, or of the whole line. */
  private get _amounts(): number[] {
    if (this.isSerialItem) return [(this.appSerialNos.length * 1000) / this.unitTimes];
    if (!this.isLotCodeItem) return [this.entered];
    return this.appLotCodes.map(({ lotCode, stockNumStr }) => (lotCode ? thousandthsOf(stockNumStr) : 0));
  }

  get appAmount(): number {
    return this._amounts.reduce((sum, amount) => sum + amount, 0);
  }
  set appAmount(amount: number) {
    this.entered = amount;
  }

  /** In thousandths of the stock unit. */
  stockAmountOf(amount: number): number {
    return Math.round(amount * this.unitTimes);
  }
  get stockAmount(): number {
    return this._amounts.reduce((sum, amount) => sum + this.stockAmountOf(amount), 0);
  }

  /** The same goods in another unit. Nothing is rounded, or what nobody touched would be another quantity later on. */
  changeUnitAmount(unit: GoodsUnit) {
    const before = this.unitTimes;
    this.appCurrentOrderUnit = unit;
    const ratio = before / this.unitTimes;
    if (ratio === 1) return;
    this.entered *= ratio;
    for (const lot of this.appLotCodes) lot.stockNumStr = String(lot.appLotCodeAmount * ratio);
  }

  /** Goods that have both lots and serial numbers go by their numbers, which tell the lots, too. */
  override afterRead() {
    if (this.isSerialItem) this.isLotCodeItem = false;
  }
}

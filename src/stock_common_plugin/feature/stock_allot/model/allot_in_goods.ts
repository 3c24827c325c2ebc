import { thousandthsOf } from '../../inout/model/stock_in_out_order_goods';
import { AllotInOutGoods } from './allot_in_out_goods';

/** Whether less has come than was sent, or more; the server numbers its reasons by it. */
export enum AllotInDiffType {
  none = 0,
  less = 1,
  more = 2,
}

/** A line while the receiver takes it in. Its lots have in `surplusNumStr` how much of them was sent. */
export class AllotInGoods extends AllotInOutGoods {
  protected get entered(): number {
    return this.actualInNum;
  }
  protected set entered(amount: number) {
    this.actualInNum = amount;
  }

  /** The most that can be received, in thousandths of the current unit: what was sent. */
  appMaxInAmount(sent = this.actualOutNum): number {
    return sent / this.unitTimes;
  }

  /** What is missing, in thousandths of the stock unit. */
  get difference(): number {
    return this.actualOutNum - this.stockAmount;
  }
  get diffType(): AllotInDiffType {
    if (this.difference === 0) return AllotInDiffType.none;
    return this.difference > 0 ? AllotInDiffType.less : AllotInDiffType.more;
  }
  get isExplained(): boolean {
    return this.difference === 0 || this.discrepancyType !== null;
  }

  /** A reason goes with the difference that it was for. */
  forgetReason(): this {
    if (this.difference === 0) Object.assign(this, { discrepancyType: null, discrepancyName: null });
    return this;
  }

  /** All that was sent. */
  receiveAll(): this {
    this.actualInNum = this.appMaxInAmount();
    for (const lot of this.appLotCodes)
      lot.stockNumStr = String(this.appMaxInAmount(thousandthsOf(lot.surplusNumStr)) / 1000);
    return this;
  }

  /** Nothing of it. */
  receiveNone(): this {
    return Object.assign(this, { actualInNum: 0, appLotCodes: [], appSerialNos: [] });
  }
}

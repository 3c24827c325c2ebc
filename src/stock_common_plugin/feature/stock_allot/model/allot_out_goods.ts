import { AllotInOutGoods } from './allot_in_out_goods';

/** A line while the sender takes it from the shelf. */
export class AllotOutGoods extends AllotInOutGoods {
  protected get entered(): number {
    return this.actualOutNum;
  }
  protected set entered(amount: number) {
    this.actualOutNum = amount;
  }

  /** The most that can be sent of what there is in stock. */
  appMaxOutAmount(stock = this.sellStockCount ?? 0): number {
    return Math.max(0, stock) / this.unitTimes;
  }

  /** Proposes what was asked for, as far as it is there. Lots and serial numbers are chosen by the sender. */
  initData(): this {
    const isChosen = this.isLotCodeItem || this.isSerialItem;
    this.actualOutNum = isChosen ? 0 : Math.min(this.appMaxOutAmount(), this.applyNum / this.unitTimes);
    return this;
  }
}

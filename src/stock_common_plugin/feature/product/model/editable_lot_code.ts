import { eitherKeys, model, number, type WriteOptions } from '@/toolkit/model';
import { lotCodeFields, StockLotCodeInfo } from './lot_code';

/** A lot in a line that is being edited, with how much of it was counted, in units. */
export class EditableLotCode extends model(
  'EditableLotCode',
  eitherKeys({ ...lotCodeFields, appLotCodeAmount: number }),
  StockLotCodeInfo,
) {
  declare private _amount?: number | null;

  /** 0 is an answer, too. */
  get isCounted(): boolean {
    return (this._amount ?? null) !== null;
  }
  override get appLotCodeAmount(): number {
    return this._amount ?? 0;
  }
  /** Null takes the count back. */
  override set appLotCodeAmount(units: number | null) {
    this._amount = units;
  }
  override toJson(options?: WriteOptions) {
    const { appLotCodeAmount, ...json } = super.toJson(options);
    return this.isCounted ? { ...json, appLotCodeAmount } : json;
  }
}

/** A lot from the stock, newly picked: nobody has counted it yet. */
export const toEditableLotCode = (lot: StockLotCodeInfo) => EditableLotCode.fromJson(lot.toJson());

import { eitherKeys, model, number } from '@/toolkit/model';
import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import type { InOutLotCode } from './in_out_lot_code';
import { areDatesInvalid, isDateMissing, setExpiryDate, setProductionDate } from './shelf_life';
import { StockInOutOrderGoods } from './stock_in_out_order_goods';

/** A line of an order into stock. */
export class StockInOrderGoods extends model(
  'StockInOrderGoods',
  eitherKeys({ appStockInAmount: number }),
  StockInOutOrderGoods,
) {
  override get appStockInAmount(): number {
    return this.appAmount;
  }
  override set appStockInAmount(amount: number | null) {
    this.appAmount = amount;
  }

  get appStockInAmountStr() {
    return StockNumberConvert.toAmountStr(this.appAmount);
  }

  get isShelfLifeDateOrderInvalid(): boolean {
    return this.isShelfLifeWarning === 1 && this._dated.some(areDatesInvalid);
  }

  get isShelfLifeDateMissing(): boolean {
    return this.isShelfLifeWarning === 1 && (!this._dated.length || this._dated.some(isDateMissing));
  }

  /** What needs dates: the line itself, or those of its lots that come in. A lot without dates has those of the line. */
  private get _dated() {
    if (!this.isLotCodeItem) return [this];
    const { produceDateStr, expiryDateStr } = this;
    return this.appLotCodes
      .filter(({ lotCode, appLotCodeAmount }) => lotCode && appLotCodeAmount > 0)
      .map((lot) => ({
        produceDateStr: lot.produceDateStr ?? produceDateStr,
        expiryDateStr: lot.expiryDateStr ?? expiryDateStr,
      }));
  }

  /** Of the line, or of one of its lots. */
  updateShelfLifeProductionDate(date: Date, { lotCode }: { lotCode?: InOutLotCode } = {}) {
    setProductionDate(lotCode ?? this, date, this.shelfLifeDays ?? 0);
  }

  updateShelfLifeExpiryDate(date: Date, { lotCode }: { lotCode?: InOutLotCode } = {}) {
    setExpiryDate(lotCode ?? this, date, this.shelfLifeDays ?? 0);
  }
}

import { eitherKeys, model, text } from '@/toolkit/model';
import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import { lotCodeFields, StockLotCodeInfo } from '../../product/model/lot_code';

/** A lot in an order line: `stockNumStr` is how much of it is in the line, `surplusNumStr` how much there is. */
export class InOutLotCode extends model(
  'InOutLotCode',
  eitherKeys({ ...lotCodeFields, surplusNumStr: text }),
  StockLotCodeInfo,
) {
  /** Tells the lots of an order apart. */
  get unqiueKey() {
    return `${this.skuId}:${this.lotCode}`;
  }

  get appLotCodeAmount(): number {
    return StockNumberConvert.valueOrZero(this.stockNumStr ?? '');
  }
  set appLotCodeAmount(units: number) {
    this.stockNumStr = StockNumberConvert.scaleAmount(units);
  }
}

/** A lot from the stock, newly picked: nothing of it is in the line yet. */
export const toInOutLotCode = (lot: StockLotCodeInfo) =>
  new InOutLotCode({
    skuId: lot.skuId,
    lotCode: lot.lotCode,
    produceDateStr: lot.produceDateStr,
    expiryDateStr: lot.expiryDateStr,
    stockNumStr: '0',
    surplusNumStr: lot.stockNumStr,
  });

/*
 * Gives an outgoing line its amount to take out, the text of it and the stock that limits it. The
 * amount lives in the inherited `appAmount`, so where serial numbers or lots are counted, setting
 * it here doesn't change what is read back.
 */
import { eitherKeys, model, number, text } from '@/toolkit/model';
import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import { StockInOutOrderGoods, thousandthsOf } from './stock_in_out_order_goods';

/** A line of an order out of stock. */
export class StockOutOrderGoods extends model(
  'StockOutOrderGoods',
  eitherKeys({
    currentUnit: text,
    currentTransform: number,
    currentUnitNum: number,
    appStockOutAmount: number,
  }),
  StockInOutOrderGoods,
) {
  override get appStockOutAmount(): number {
    return this.appAmount;
  }
  override set appStockOutAmount(amount: number | null) {
    this.appAmount = amount;
  }

  get appStockOutAmountStr() {
    return StockNumberConvert.toAmountStr(this.appAmount);
  }

  /** How much there is to take, in thousandths. */
  get appCanOutAmount() {
    // Without stock info this is 0.
    return thousandthsOf(this.appStockInfo?.inSaleStockStr ?? null);
  }

  override afterRead() {
    this.name ??= this.productName;
    this.photoUrl ??= this.pictureUrl;
  }
}

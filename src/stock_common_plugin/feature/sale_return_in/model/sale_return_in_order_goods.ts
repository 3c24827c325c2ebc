import { eitherKeys, idOrText, listOf, model, number, text } from '@/toolkit/model';
import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import { thousandthsOf } from '../../inout/model/stock_in_out_order_goods';
import { Goods } from '../../product/model/goods';
import { StockLotCodeInfo } from '../../product/model/lot_code';
import { newLineId, type OrderGoods } from '../../product/model/order_goods';

const { toAmountStr } = StockNumberConvert;

/** A lot that comes back, with how much of it is good, and how much is damaged. */
export class ReturnedLotCode extends StockLotCodeInfo {
  /** In thousandths. */
  get appAmount(): number {
    return thousandthsOf(this.goodStockNumStr) + thousandthsOf(this.lossStockNumStr);
  }
  get appLotCodeAmount(): number {
    return this.appAmount / 1000;
  }
}

/** A line of goods that customers have brought back. */
export class SaleReturnInOrderGoods
  extends model(
    'SaleReturnInOrderGoods',
    eitherKeys({
      skuId: idOrText.or(0).required,
      productName: text,
      /** In thousandths: what goes back into stock, and what is written off. */
      goodAmount: number.or(0),
      lossAmount: number.or(0),
      /** The same in units. Where a line comes with both, the texts count. */
      goodAmountStr: text.or('0'),
      lossAmountStr: text.or('0'),
      /** How much was brought back. */
      estimateNumStr: text,
      lotCodeInfos: listOf(() => ReturnedLotCode),
    }),
    Goods,
  )
  implements OrderGoods
{
  readonly uniqueId = newLineId();
  readonly appSerialNos: string[] = [];

  override get goodAmountStr(): string {
    return toAmountStr(this.goodAmount);
  }
  override set goodAmountStr(units: string) {
    this.goodAmount = thousandthsOf(units);
  }
  override get lossAmountStr(): string {
    return toAmountStr(this.lossAmount);
  }
  override set lossAmountStr(units: string) {
    this.lossAmount = thousandthsOf(units);
  }

  /** Good and damaged together, of all lots where the line has them. */
  get appAmount(): number {
    if (!this.isLotCodeItem) return this.goodAmount + this.lossAmount;
    return this.appLotCodes.reduce((sum, lot) => sum + (lot.lotCode ? lot.appAmount : 0), 0);
  }

  get appLotCodes(): ReturnedLotCode[] {
    return this.lotCodeInfos ?? [];
  }
  set appLotCodes(lots: ReturnedLotCode[]) {
    this.lotCodeInfos = lots;
  }
}

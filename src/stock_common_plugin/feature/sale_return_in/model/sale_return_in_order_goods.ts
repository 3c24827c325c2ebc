import { eitherKeys, idOrText, listOf, model, number, text } from '@/toolkit/model';
import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import { Goods } from '../../product/model/goods';
import { StockLotCodeInfo } from '../../product/model/lot_code';
import { newLineId, type OrderGoods } from '../../product/model/order_goods';

const { valueOrZero } = StockNumberConvert;

/** A lot that comes back, with how much of it is good, and how much is damaged. */
export class ReturnedLotCode extends StockLotCodeInfo {
  get appLotCodeAmount(): number {
    return valueOrZero(this.goodStockNumStr ?? '') + valueOrZero(this.lossStockNumStr ?? '');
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
      goodAmountStr: text.or('0'),
      lossAmountStr: text.or('0'),
      /** How much was brought back. */
      estimateNumStr: text,
      lotCodeInfos: listOf(() => ReturnedLotCode),
      /** The lots as they were loaded. */
      origLotCodeInfos: listOf(() => ReturnedLotCode),
    }),
    Goods,
  )
  implements OrderGoods
{
  readonly uniqueId = newLineId();
  readonly appSerialNos: string[] = [];

  get appAmount(): number {
    return this.goodAmount + this.lossAmount;
  }

  get appLotCodes(): ReturnedLotCode[] {
    return this.lotCodeInfos ?? [];
  }
}

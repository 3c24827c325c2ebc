import { decimalOf } from '@/toolkit/decimal';
import { eitherKeys, idOrText, int, list, listOf, model, modelOf, text } from '@/toolkit/model';
import { SupplyCustomField } from '../../../common/model/supply_custom_field';
import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import { MultiUnitGoods } from '../../multi_unit/model/multi_unit_goods';
import type { Goods } from '../../product/model/goods';
import type { StockLotCodeInfo } from '../../product/model/lot_code';
import { newLineId, type OrderGoods } from '../../product/model/order_goods';
import { convertFromSpuModel, type PickedSku, type PickedSpu } from '../../product/model/picked_goods';
import { StockInfo } from '../../stock/model/stock_info';
import { InOutLotCode } from './in_out_lot_code';

const { toAmountStr, toStockAmount, toStockPrice, valueOrZero } = StockNumberConvert;

/** Units as thousandths; what cannot be read counts as 0. */
export const thousandthsOf = (units: string | null) => toStockAmount(String(valueOrZero(units ?? '')));

/** Goods that have both lots and serial numbers are edited by their lots alone. */
export function countedByLots<Line extends Goods>(line: Line): Line {
  if (line.isLotCodeItem) line.isSerialItem = false;
  return line;
}

/** A line of an order into or out of stock: one SKU with its quantity, lots or serial numbers. */
export class StockInOutOrderGoods
  extends model(
    'StockInOutOrderGoods',
    eitherKeys({
      skuId: idOrText.or(0).required,
      ...SupplyCustomField.ofGoods,
      bizBillNo: text,
      productName: text,
      remark: text,
      produceDateStr: text,
      expiryDateStr: text,
      shelfLifeDays: int,
      /** Stock and prices when the goods was picked. */
      appStockInfo: modelOf(() => StockInfo),
      withTaxAmountStr: text,
      appSerialNos: list(text.required).or([]),
      appLotCodes: listOf(() => InOutLotCode).or([]),
      salePriceStr: text,
    }),
    MultiUnitGoods,
  )
  implements OrderGoods
{
  readonly uniqueId = newLineId();
  /** Serial numbers and lots of the line in its saved order, for those who show that. */
  orderSerialNos: string[] | null = null;
  orderLotCodeInfos: StockLotCodeInfo[] | null = null;
  declare private _amount?: number | null;
  declare protected _salePriceStr?: string | null;

  /** What the saved order has, in thousandths of the stock unit. */
  protected get savedAmount(): number | null {
    return this.amountStr === null ? this.amount : thousandthsOf(this.amountStr);
  }

  /** In thousandths. Serial numbers and lots are counted; for other goods it is what was entered. */
  get appAmount(): number {
    if (this.isSerialItem) return this.appSerialNos.length * 1000;
    if (this.isLotCodeItem) {
      const named = this.appLotCodes.filter(({ lotCode }) => lotCode);
      return named.reduce((sum, lot) => sum + thousandthsOf(lot.stockNumStr), 0);
    }
    this._amount ??= this.savedAmount ?? 0;
    return this._amount;
  }
  set appAmount(amount: number | null) {
    this._amount = amount;
  }

  /** The price when the goods was picked stays, also when new stock figures come. */
  override get salePriceStr(): string | null {
    this._salePriceStr ??= this.appStockInfo?.salePriceStr ?? null;
    return this._salePriceStr && this.saleUnitPriceOf(this._salePriceStr);
  }
  override set salePriceStr(price: string | null) {
    this._salePriceStr = price;
  }
  /** For lines that show the price of another unit than the stock unit, which is what is kept. */
  protected saleUnitPriceOf(price: string): string {
    return price;
  }

  /** In fen; null when it is no number, as when the clerk may not see it. */
  get salePrice(): number | null {
    const price = this.salePriceStr || '0';
    return decimalOf(price) && toStockPrice(price);
  }

  /** A line for a SKU that the clerk has picked. Goods that go out bring the price that was asked for. */
  static convertFromSpuModel<Line>(
    this: new () => Line,
    spu: PickedSpu,
    sku: PickedSku,
    appStockInfo: StockInfo,
    price: { salePriceStr: string | null } | null = null,
  ): Line {
    const line = Object.assign(new this() as Line & StockInOutOrderGoods, {
      ...convertFromSpuModel(spu, sku),
      appStockInfo,
      isShelfLifeWarning: appStockInfo.isShelfLifeWarning ?? spu.isShelfLifeWarning,
      shelfLifeDays: appStockInfo.shelfLifeDays,
      salePriceStr: price?.salePriceStr ?? null,
      appAmount: 0,
    });
    return countedByLots(line);
  }

  /** A line for a goods that was scanned. */
  static fromSkuInfo<Line>(this: new (values: never) => Line, goods: Goods): Line {
    const line = new this(goods.copy() as never) as Line & StockInOutOrderGoods;
    line.productName = goods.name;
    line.appStockInfo = new StockInfo({ inSaleStockStr: toAmountStr(goods.sellStockCount) });
    line.afterRead();
    return line;
  }
}

import { decimalOf } from '@/toolkit/decimal';
import { eitherKeys, idOrText, list, listOf, model, number, text } from '@/toolkit/model';
import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import { BusinessEditOrderType } from '../../product/model/business_edit_order_type';
import { EditableLotCode } from '../../product/model/editable_lot_code';
import { Goods } from '../../product/model/goods';
import { newLineId, type OrderGoods } from '../../product/model/order_goods';
import { convertFromSpuModel, unitsOfPicked } from '../../product/model/picked_goods';
import type { GoodsSpuModel, Skus } from '../../select_goods/model/goods_spu_model';
import { GoodsDiffStatus } from './check_enum';

const { toAmountStr, toStockAmount, scaleAmount, scaleAmountDouble, valueOrZero } = StockNumberConvert;

/** A line of a stock check. Unlike those of other orders it counts in units, not in thousandths. */
export class CheckOrderGoods
  extends model(
    'CheckOrderGoods',
    eitherKeys({
      skuId: idOrText.or(0).required,
      bizBillNo: text,
      /** What the books said when the check began. */
      snapshotNumStr: text,
      /** What the books say. */
      oldAmountStr: text,
      /** What was counted, as a number: 0 also where nobody has. Read first, as the text knows that. */
      appCheckAmount: number,
      /** The same as a text in units; empty as long as nobody has counted. */
      realAmountStr: text.or(''),
      productName: text,
      serialNos: list(text.required),
      remark: text,
      lotCode: text,
      checkDiffNumStr: text,
      salePriceStr: text,
      salePriceAmountStr: text,
      lotCodeInfos: listOf(() => EditableLotCode),
      origLotCodeInfos: listOf(() => EditableLotCode),
    }),
    Goods,
  )
  implements OrderGoods
{
  readonly uniqueId = newLineId();
  declare private _counted?: string;

  /** For each new line, whatever it is made of. */
  override afterRead() {
    // Goods that have both lots and serial numbers go by their numbers, which tell the lots, too.
    if (this.isSerialItem) this.isLotCodeItem = false;
    // The server has a line for each lot: an empty list in it doesn't mean that nothing was counted.
    if (this.lotCodeInfos?.length === 0) this.lotCodeInfos = null;
  }

  /** The total of serial numbers or lots, where the line has them; else what was entered. */
  override get realAmountStr(): string {
    if (this.isSerialItem) return this.serialNos ? String(this.serialNos.length) : this._counted || '0';
    if (!this.isLotCodeItem || !this.lotCodeInfos) return this._counted ?? '';
    return this.lotCodeInfos.some(({ isCounted }) => isCounted) ? scaleAmount(this.allLotCodeAmount) : '';
  }
  override set realAmountStr(units: string) {
    this._counted = decimalOf(units) ? scaleAmount(Number(units)) : '';
  }

  /** Whether somebody has counted all of the line. Without serial numbers there is nothing of it, which is a count. */
  get isCounted(): boolean {
    const lots = this.editableLotCodes;
    if (this.isSerialItem || !this.isLotCodeItem) return this.realAmountStr !== '';
    return lots.length > 0 && lots.every((lot) => lot.isCounted);
  }

  override get appCheckAmount(): number {
    return Number(this.realAmountStr);
  }
  /** Null takes the count back. */
  override set appCheckAmount(units: number | null) {
    this.realAmountStr = units === null ? '' : scaleAmount(units);
  }

  get appAmount(): number {
    return toStockAmount(this.realAmountStr || '0');
  }
  set appAmount(thousandths: number | null) {
    this.realAmountStr = thousandths === null ? '' : toAmountStr(thousandths);
  }

  get appSerialNos(): string[] {
    this.serialNos ??= [];
    return this.serialNos;
  }
  set appSerialNos(serialNos: string[]) {
    this.serialNos = serialNos;
  }

  get appLotCodes(): EditableLotCode[] {
    return this.editableLotCodes;
  }
  set appLotCodes(lots: EditableLotCode[]) {
    this.lotCodeInfos = lots;
  }

  /** The lots with what was counted of each. */
  get editableLotCodes(): EditableLotCode[] {
    return (this.isLotCodeItem && this.lotCodeInfos) || [];
  }

  get allLotCodeAmount(): number {
    const amounts = this.editableLotCodes.map((lot) => scaleAmountDouble(lot.appLotCodeAmount));
    return scaleAmountDouble(amounts.reduce((sum, amount) => sum + amount, 0));
  }

  get goodsDiffStatus(): GoodsDiffStatus {
    const difference = valueOrZero(this.checkDiffNumStr ?? '');
    if (difference === 0) return GoodsDiffStatus.equal;
    return difference > 0 ? GoodsDiffStatus.gain : GoodsDiffStatus.loss;
  }

  /** A line for a goods that was scanned. */
  static convertFromSku(goods: Goods): CheckOrderGoods {
    const line = new CheckOrderGoods(goods.copy());
    line.afterRead();
    return Object.assign(line, {
      productName: goods.name,
      oldAmountStr: toAmountStr(goods.stockNum),
      serialNos: [],
      lotCodeInfos: [],
    });
  }

  /** A line for a SKU that the clerk has picked. */
  static convertFromSpuModel<Line>(this: new () => Line, spu: GoodsSpuModel, sku: Skus): Line {
    const stockNumStr = toAmountStr(sku.stockNum);
    const line = Object.assign(new this() as Line & CheckOrderGoods, {
      ...convertFromSpuModel(spu, sku),
      ...unitsOfPicked(spu),
      photoUrl: spu.photoUrl,
      retailPrice: sku.retailPrice,
      retailPriceStr: sku.retailPriceStr ?? '-',
      stockNumStr,
      oldAmountStr: stockNumStr,
      stockContentType: BusinessEditOrderType.stockCheck,
    });
    line.afterRead();
    return line;
  }
}

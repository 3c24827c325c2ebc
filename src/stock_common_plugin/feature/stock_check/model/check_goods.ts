import { eitherKeys, idOrText, list, listOf, model, number, text } from '@/toolkit/model';
import { StockNumberConvert } from '../../../common/utils/convert/stock_number_convert';
import { BusinessEditOrderType } from '../../product/model/business_edit_order_type';
import { EditableLotCode } from '../../product/model/editable_lot_code';
import { Goods } from '../../product/model/goods';
import { newLineId, type OrderGoods } from '../../product/model/order_goods';
import { convertFromSpuModel, unitsOfPicked } from '../../product/model/picked_goods';
import type { GoodsSpuModel, Skus } from '../../select_goods/model/goods_spu_model';
import { GoodsDiffStatus } from './check_enum';

const { toAmountStr, scaleAmountDouble, valueOrZero } = StockNumberConvert;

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
      /** What was counted; empty as long as nobody has. */
      realAmountStr: text,
      productName: text,
      serialNos: list(text.required),
      remark: text,
      lotCode: text,
      checkDiffNumStr: text,
      salePriceStr: text,
      salePriceAmountStr: text,
      /** What is counted now, in units. */
      appCheckAmount: number.or(0),
      lotCodeInfos: listOf(() => EditableLotCode),
      origLotCodeInfos: listOf(() => EditableLotCode),
    }),
    Goods,
  )
  implements OrderGoods
{
  readonly uniqueId = newLineId();

  get appAmount(): number {
    return this.appCheckAmount * 1000;
  }
  set appAmount(thousandths: number) {
    this.appCheckAmount = thousandths / 1000;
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
    return Object.assign(new CheckOrderGoods(goods.copy()), {
      productName: goods.name,
      oldAmountStr: toAmountStr(goods.stockNum),
      serialNos: [],
      lotCodeInfos: [],
    });
  }

  /** A line for a SKU that the clerk has picked. */
  static convertFromSpuModel<Line>(this: new () => Line, spu: GoodsSpuModel, sku: Skus): Line {
    const stockNumStr = toAmountStr(sku.stockNum);
    return Object.assign(new this() as Line & CheckOrderGoods, {
      ...convertFromSpuModel(spu, sku),
      ...unitsOfPicked(spu),
      photoUrl: spu.photoUrl,
      retailPrice: sku.retailPrice,
      retailPriceStr: sku.retailPriceStr ?? '-',
      stockNumStr,
      oldAmountStr: stockNumStr,
      stockContentType: BusinessEditOrderType.stockCheck,
    });
  }
}

import { eitherKeys, model, modelOf } from '@/toolkit/model';
import { Goods } from '../../product/model/goods';
import { GoodsUnit } from './goods_unit';

/** Goods that can be counted in other units than that of the stock. */
export class MultiUnitGoods extends model(
  'MultiUnitGoods',
  eitherKeys({
    /** The unit in which the quantity is entered and shown. */
    appCurrentOrderUnit: modelOf(() => GoodsUnit),
  }),
  Goods,
) {
  get unitName(): string | null {
    return (this.isMultiUnit ? this.appCurrentOrderUnit?.name : null) ?? this.unit;
  }
  /** How many of the stock unit one of that unit holds. */
  get unitTimes(): number {
    return this.isMultiUnit ? (this.appCurrentOrderUnit?.conversionRule || 1000) / 1000 : 1;
  }
}

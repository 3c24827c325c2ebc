import { bool, id, int, listOf, model, snakeKeys, text } from '@/toolkit/model';

/** A value of an attribute, such as "少冰". */
export class TextModels extends model(
  'TextModels',
  snakeKeys({
    orderNo: int,
    /** 1 when customers can choose it. */
    textStatus: int,
    price: int,
    textName: text,
    id,
  }),
) {}

/** An attribute that goods are ordered with, such as "温度". */
export class GoodsProperty extends model(
  'GoodsProperty',
  snakeKeys({
    propName: text,
    lpnId: id,
    updatedAt: int,
    /** The shop whose values are turned on and off. */
    targetLpnId: id,
    isEdit: bool,
    id,
    isUmp: bool,
    isMultiple: bool,
    textModels: listOf(() => TextModels),
    isDelete: bool,
    isNecessary: bool,
  }),
) {
  /** All values of a name: an attribute can have several of one. */
  filterTextName(name: string | null): TextModels[] | null {
    return this.textModels?.filter(({ textName }) => textName === name) ?? null;
  }
}

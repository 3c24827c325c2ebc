import { eitherKeys, idOrText, int, listOf, model, text } from '@/toolkit/model';
import type { Goods } from '../../product/model/goods';

/** A line that the server refused, and why. */
export class ErrorItems extends model(
  'ErrorItems',
  eitherKeys({
    unit: text,
    errorType: text,
    pictureUrl: text,
    /** The line's number in the upload of a long order. */
    tempItemId: idOrText,
    skuNo: text,
    errorMsgWithOutSerial: text,
    specifications: text,
    productName: text,
    skuName: text,
    skuId: idOrText,
    skuCode: text,
    errorMsg: text,
    serialNo: text,
    lotCode: text,
  }),
) {
  /** Takes from the clerk's own line, if there is one, what the server left out. */
  fillErrorItemsData<Line extends Goods>(line: Line | null, nameOf: (line: Line) => string | null): this {
    this.productName ??= (line && nameOf(line)) ?? line?.name ?? null;
    this.specifications ??= line?.specifications ?? null;
    this.unit ??= line?.unit ?? null;
    this.skuNo ??= line?.skuNo ?? null;
    return this;
  }
}

/** All lines that the server refused of one order. */
export class OrderErrorItems extends model(
  'OrderErrorItems',
  eitherKeys({ totalSize: int, errorItems: listOf(() => ErrorItems) }),
) {}

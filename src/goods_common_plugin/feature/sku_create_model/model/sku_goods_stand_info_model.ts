import { list, model, snakeKeys, text } from '@/toolkit/model';

/** What is known of a barcode, whether the shop sells it or not. */
export class StandSkuGoodsInfoModel extends model(
  'StandSkuGoodsInfoModel',
  snakeKeys({ skuNo: text, name: text, photoUrlList: list(text.required) }),
) {}

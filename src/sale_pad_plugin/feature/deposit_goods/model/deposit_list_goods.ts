import { id, model, modelOf, number, shownListOf, snakeKeys, text } from '@/toolkit/model';

/** A good of which customers have left something in the store; its quantities come as texts. */
export class DepositGoodsItems extends model(
  'DepositGoodsItems',
  snakeKeys({
    goodsId: id,
    skuId: id,
    productName: text,
    goodsImageUrl: text,
    skuNo: text,
    specifications: text,
    unit: text,
    /** What can be taken out. */
    surplusQuantity: text,
    /** What is for sale, where the shop tells it. */
    availableStockQuantity: text,
  }),
) {}

export class ExtraData extends model('ExtraData', { totalBalance: number }) {}

export class DepositListGoods extends model(
  'DepositListGoods',
  snakeKeys({ extraData: modelOf(() => ExtraData), items: shownListOf(() => DepositGoodsItems) }),
) {}

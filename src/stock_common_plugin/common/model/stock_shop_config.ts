import { eitherKeys, model, snakeKeys, toBool } from '@/toolkit/model';

/** Which orders of the shop a manager reviews (`…Check`), or the other side confirms. */
export class StockShopConfig extends model(
  'StockShopConfig',
  eitherKeys(
    snakeKeys({
      purchaseInCheck: toBool,
      purchaseInIfRelated: toBool,
      returnInCheck: toBool,
      negativeStockSwitch: toBool,
      consumerInCheck: toBool,
      consumerOutCheck: toBool,
      lossOutCheck: toBool,
      goodsApplyInNeedConfirm: toBool,
      transferInNeedConfirm: toBool,
      distributionOutNeedConfirm: toBool,
      goodsApplyAutoAllocate: toBool,
      transferOutNeedConfirm: toBool,
      distributionInNeedConfirm: toBool,
      goodsApplyOutNeedConfirm: toBool,
    }),
  ),
) {}

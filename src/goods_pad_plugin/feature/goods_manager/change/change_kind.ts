import { fixedText } from '@/common_plugin/utils/number_text';
import { GoodsManageService } from '@/goods_common_plugin/common/service/goods_manage_service';
import type { GoodsSkuModel } from '@/goods_common_plugin/feature/goods_manager/model/goods_sku_model';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import { copyWith } from '@/toolkit/page_store';
import { MAX_PRICE, MAX_STOCK, priceProblem } from '../home/quick_change';

/** What of many SKUs is changed at once, each to a value of its own. */
export interface ChangeKind {
  title: string;
  /** The heading of the column. */
  column: string;
  maxValue: number;
  precision: number;
  /** Empty where the server doesn't say. */
  textOf: (sku: GoodsSkuModel) => string;
  /** What has been typed, as the server stores it. */
  read: (typed: string) => number;
  problemOf: (value: number) => string | null;
  /** The SKU with another value; the same one where there is nothing to change. */
  write: (sku: GoodsSkuModel, value: number) => GoodsSkuModel;
  /** Gives the number of goods that have changed. */
  save: (skus: GoodsSkuModel[]) => Promise<number>;
  /** What "全部置满" gives to all. */
  full?: number;
}

export const priceKind: ChangeKind = {
  title: '改价格',
  column: '价格(元)',
  maxValue: MAX_PRICE,
  precision: 2,
  textOf: ({ price }) => (price === null ? '' : StockNumberConvert.toPriceStrForShow(price, 2)),
  read: (typed) => StockNumberConvert.stockPrice(typed),
  problemOf: priceProblem,
  write: (sku, price) => (price === sku.price ? sku : copyWith(sku, { price })),
  save: GoodsManageService.goodsBatchUpdatePrice,
};

export const stockKind: ChangeKind = {
  title: '改库存',
  column: '库存',
  maxValue: MAX_STOCK,
  precision: 0,
  textOf: ({ stockNum }) => (stockNum === null ? '' : fixedText(stockNum / 1000, 0)),
  read: StockNumberConvert.toStockAmount,
  problemOf: () => null,
  // Also where it is the same: there may be less by now.
  write: (sku, stockNum) => copyWith(sku, { stockNum }),
  save: GoodsManageService.goodsBatchUpdateStock,
  full: MAX_STOCK * 1000,
};

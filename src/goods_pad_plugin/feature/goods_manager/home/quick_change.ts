import { mayBeSaved, orShowAnew } from '@/common_plugin/service/unanswered';
import { QuickUpdateGoodsType } from '@/goods_common_plugin/common/service/goods_list_service';
import { GoodsManageService } from '@/goods_common_plugin/common/service/goods_manage_service';
import { type GoodsModel, StockSummary } from '@/goods_common_plugin/feature/goods_manager/model/goods_model';
import { KQLoading, KQToast } from '@/qelkitplugins_ui';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { Id } from '@/toolkit/model';
import { copyWith, type EffectContext } from '@/toolkit/page_store';
import { type GoodsManagerHomeState, goods } from './goods_manager_home_state';

/** A figure that is changed in its row. */
interface QuickChange {
  type: QuickUpdateGoodsType;
  /** The number that the server takes for it. */
  idOf: (of: GoodsModel) => Id | null;
  /** What has been typed, as the server stores it. */
  read: (typed: string) => number;
  /** What is wrong with a new figure, or null. */
  problemOf: (value: number) => string | null;
  write: (of: GoodsModel, value: number) => GoodsModel;
}

/** The greatest price, in yuan, and the greatest stock, in units. */
export const MAX_PRICE = 9_999_999;
export const MAX_STOCK = 99_999;

export const priceProblem = (fen: number) => {
  if (fen < 1) return '价格最小为0.01';
  return fen > MAX_PRICE * 100 ? `价格最大为${MAX_PRICE}` : null;
};

export const quickChanges = {
  price: {
    type: QuickUpdateGoodsType.price,
    idOf: ({ itemId }) => itemId,
    read: (typed) => StockNumberConvert.stockPrice(typed),
    problemOf: priceProblem,
    write: (of, price) => copyWith(of, { price }),
  },
  stock: {
    type: QuickUpdateGoodsType.stock,
    idOf: ({ idSummary }) => idSummary.offlineItemId,
    read: StockNumberConvert.toStockAmount,
    problemOf: (stock) => (stock > MAX_STOCK * 1000 ? `库存最大为${MAX_STOCK}` : null),
    write: (of, offlineStock) =>
      copyWith(of, { stockSummary: copyWith(of.stockSummary ?? new StockSummary(), { offlineStock }) }),
  },
} satisfies Record<string, QuickChange>;

/** Sends a new figure. Until the server has taken it, the row shows the old one. */
export async function quickChange(
  { anchor, dispatch }: EffectContext<GoodsManagerHomeState>,
  { type, idOf, read, problemOf, write }: QuickChange,
  { goods: of, typed }: { goods: GoodsModel; typed: string },
) {
  const id = idOf(of);
  if (of.isAbnormal || id === null) return KQToast.showError(anchor, '当前商品异常，不支持修改库存');
  const value = read(typed);
  const problem = problemOf(value);
  if (problem) return KQToast.showError(anchor, problem);
  const save = () => mayBeSaved(GoodsManageService.goodsBatchQuickUpdate(type, id, value));
  await orShowAnew(KQLoading.during(anchor, save), () => dispatch(goods.renew([of.itemId])));
  KQToast.showSuccess(anchor, '修改成功');
  return dispatch(
    goods.update((rows) => rows.map((row) => (goods.isSame(row, of) ? write(row, value) : row))),
  );
}
